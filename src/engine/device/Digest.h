#pragma once
#include <string>
#include <string_view>

// Plain functions for any thread. Digests are raw bytes; `Hex` writes bytes as lower-case digits.
std::string Md5(std::string_view bytes);
std::string Sha256(std::string_view bytes);
std::string Hex(std::string_view bytes);
