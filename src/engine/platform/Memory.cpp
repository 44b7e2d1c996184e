#include "platform/Memory.h"

#include <cstdlib> // tells which C library it is

#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace quorvan {

void Memory::ReturnLargeBlocks() {
#ifdef __GLIBC__
    constexpr int Large = 1 << 20; // bytes
    mallopt(M_MMAP_THRESHOLD, Large);
    // Without this, what each frame frees would go back too, and be asked for again in the next one.
    mallopt(M_TRIM_THRESHOLD, 16 * Large);
#endif
}

void Memory::ReturnFreeBlocks() {
#ifdef __GLIBC__
    malloc_trim(0);
#endif
}

} // namespace quorvan
