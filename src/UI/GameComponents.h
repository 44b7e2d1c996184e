#pragma once

namespace quorvan {

// Makes the components of rules and screens known to scene files. Call it once before the first scene.
void RegisterGameComponents();

} // namespace quorvan
