#pragma once
#include <string>
#include <string_view>

#include "base/maths/Color.h"

class Animator;

// What texts of tables and dialogs may hold beside words.
namespace CommonMethod {
std::string ConvertEscapeChars(std::string_view text);  // "\n", "\r" and "\t" that are written as two characters
int GetStrBytesLength(std::string_view text);           // Latin letters 1, others 2
std::string UrlEncode(std::string_view text);           // leaves "&", "=" and "%": only for whole addresses
std::string_view GetAssetNameFromAssetBundleName(std::string_view path);

Color HexToColor(std::string_view hex);  // "RRGGBBAA"; what is none is logged, and white
Color uIntToColor(uint32_t value);

// "trigger,Jump,0;int,State,3,0": kind, name, value; the last field is not read. Wrong entries are left out.
void SetAnimatorParaments(Animator& animator, std::string_view args);
}
