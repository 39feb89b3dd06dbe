/*
 * Looks up the names of the player, the captain hero and the scene, and fills them into texts that
 * hold macros. Nothing is cached: each call asks the managers again, and falls back to an empty
 * text or 0 when there is nobody or no scene.
 */
#include "scene/SceneNames.h"

#include "base/Text.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "scene/objects/GameObjManager.h"
#include "scene/SceneManager.h"

std::string CommonMethod::GetPlayerName() {
  const GameObj* player = GameObjManager::GetHostPlayer();
  return player ? player->ObjName : "";
}
std::string CommonMethod::GetCurrentHeroName() {
  const auto hero = Role().GetCaptainHero();
  return hero ? hero->GetHeroName() : "";
}
std::string CommonMethod::GetCurrentSceneName() { return SceneManager::CurrentSceneName(); }
int CommonMethod::GetCurrentSceneId() {
  const auto& scene = SceneManager::Instance().currentScene;
  return scene ? scene->SceneID : 0;
}

std::string CommonMethod::ConvertSpecialName(std::string_view name) {
  static constexpr std::pair<std::string_view, std::string (*)()> macros[] = {{MACRO_PLAYER_NAME, GetPlayerName},
                                                                              {MACRO_HERO_NAME, GetCurrentHeroName},
                                                                              {MACRO_SCENE_NAME, GetCurrentSceneName}};
  std::string text(name);
  // A getter runs only for a macro that the text holds, so a text without macros costs three
  // searches and no lookup.
  for (const auto& [macro, value] : macros) {
    if (text.contains(macro)) text = text::Replace(text, macro, value());
  }
  return text;
}
