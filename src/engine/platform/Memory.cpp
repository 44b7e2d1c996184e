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
#endif
}

void Memory::ReturnFreeBlocks() {
#ifdef __GLIBC__
    malloc_trim(0);
#endif
}

} // namespace quorvan
