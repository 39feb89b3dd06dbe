/*
 * Declares the lookup that turns a key into common text.
 */
#pragma once
#include <string>

struct CommonTextBlo {
  static std::string GetCommonText(std::string_view key);
};
