#pragma once
#include <string>
#include <string_view>

#include "base/maths/Color.h"

class Animator;

// What texts of tables and dialogs may hold beside words.
namespace CommonMethod {
constexpr std::string_view MACRO_PLAYER_NAME = "[$player$]", MACRO_HERO_NAME = "[$hero_name$]",
                           MACRO_SCENE_NAME = "[$scene_name$]";
std::string ConvertSpecialName(std::string_view name);  // the names in place of these macros
std::string GetPlayerName();
std::string GetCurrentHeroName();  // of the captain
std::string GetCurrentSceneName();
int GetCurrentSceneId();  // 0 between scenes

std::string ConvertEscapeChars(std::string_view text);  // "\n", "\r" and "\t" that are written as two characters
int GetStrBytesLength(std::string_view text);           // Latin letters 1, others 2
std::string UrlEncode(std::string_view text);           // leaves "&", "=" and "%": only for whole addresses
std::string_view GetAssetNameFromAssetBundleName(std::string_view path);

Color HexToColor(std::string_view hex);  // "RRGGBBAA"; what is none is logged, and white
Color uIntToColor(uint32_t value);

// "trigger,Jump,0;int,State,3,0": kind, name, value; the last field is not read. Wrong entries are left out.
void SetAnimatorParaments(Animator& animator, std::string_view args);
}
