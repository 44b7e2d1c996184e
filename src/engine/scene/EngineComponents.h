#pragma once

namespace quorvan {

// Makes the engine's own components known to scene files. Call it once before the first scene.
void RegisterEngineComponents();

} // namespace quorvan
