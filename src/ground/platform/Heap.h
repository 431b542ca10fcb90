#pragma once

#include <cstddef>

// A new process gets its memory from the system page by page, when it first touches each. For a decoder that
// takes longer than its first pictures. These are for short-lived processes: what they free, they keep.

/// Before there are threads.
void takeMemoryInLargePages();

/// For one that has time now and will be in a hurry.
void takeMemoryAhead(size_t size);
