#pragma once

namespace quorvan {

class Memory {
public:
    // Large blocks go back to the system as soon as they are freed, instead of staying with the program.
    static void ReturnLargeBlocks();
    // The same for small blocks, now.
    static void ReturnFreeBlocks();
};

} // namespace quorvan
