#pragma once
#include <filesystem>

#include "base/Result.h"

// Plain functions for any thread. Only regular files are read.
Result<std::string> ReadFile(const std::filesystem::path& path, size_t limit = size_t{1} << 30);

enum class ReadableBy { Everybody, User };

// Makes the folders that are missing. The file is either the old one or the new one, whenever the machine stops.
Result<> WriteFile(const std::filesystem::path& path, std::string_view bytes, ReadableBy whom = ReadableBy::Everybody);
