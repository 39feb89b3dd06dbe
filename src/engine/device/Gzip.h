#pragma once
#include "base/Result.h"

// Plain functions for any thread.
std::string Gzip(std::string_view bytes);

// Refuses what is cut, damaged, or would unpack to more than `limit` bytes.
Result<std::string> Gunzip(std::string_view file, size_t limit = size_t{256} << 20);
