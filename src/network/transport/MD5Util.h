#pragma once
#include <string>
#include <string_view>

namespace MD5Util {
std::string md5(std::string_view data);     // 16 bytes
std::string md5Hex(std::string_view data);  // 32 lower-case digits
}
