#pragma once
#include <string>
#include <string_view>

// Where the player is and who is there, in words; and what texts of tables and dialogs hold in place of them.
namespace CommonMethod {
constexpr std::string_view MACRO_PLAYER_NAME = "[$player$]", MACRO_HERO_NAME = "[$hero_name$]",
                           MACRO_SCENE_NAME = "[$scene_name$]";
std::string ConvertSpecialName(std::string_view name);  // the names in place of these macros
std::string GetPlayerName();
std::string GetCurrentHeroName();  // of the captain
std::string GetCurrentSceneName();
int GetCurrentSceneId();  // 0 between scenes
}
