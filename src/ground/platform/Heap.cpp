#include "platform/Heap.h"

#include <climits>
#include <cstdlib>
#include <cstring>
#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

void takeMemoryInLargePages()
{
    // One heap for all threads and sizes, which never shrinks.
    mallopt(M_ARENA_MAX, 1);
    mallopt(M_MMAP_MAX, 0);
    mallopt(M_TRIM_THRESHOLD, INT_MAX);
    constexpr size_t room = 256 << 20; // only addresses, until it is touched
    void *heap = std::aligned_alloc(getpagesize(), room);
    madvise(heap, room, MADV_HUGEPAGE);
    std::free(heap);
}

void takeMemoryAhead(size_t size)
{
    if (void *memory = std::malloc(size)) {
        explicit_bzero(memory, size);
        std::free(memory);
    }
}
