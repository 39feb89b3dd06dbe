/*
 * Feeds Gunzip arbitrary bytes, starting from a short archive and a highly repetitive one.
 */
#include "engine/device/Gzip.h"
#include "fuzz/FuzzedReader.h"

static FuzzedReader archives([](std::string_view bytes) { (void)Gunzip(bytes, 1 << 20); },
                             [] { return Samples{Gzip("recorded"), Gzip(std::string(5000, 'a'))}; });
