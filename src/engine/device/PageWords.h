#pragma once
#include <string>
#include <string_view>

// What there is to read on a web page: its text without the markup, a line for each block. Plain text stays as it is.
std::string PageWords(std::string_view page);
