/*
 * Opens a page on arrival in town, chosen by the kind of the last fight: a tab of the formation
 * page for growth, or the recruit page while its switch is on.
 */
#include "scene/kinds/SceneTown.h"

#include "features/heroes/UIFormationPageParam.h"
#include "framework/switches/SwitchManager.h"
#include "scene/NetSceneReference.h"
#include "scene/SceneFactory.h"
#include "ui/pages/PageManager.h"

static const SceneClass<SceneTown> sceneTownEntry{msg::SceneMapTypeEnum::MAP_TYPE_CITY};
// Derives from SceneTown and so opens these pages too, which the prison does not.
static const SceneClass<SceneWild> sceneWildEntry{msg::SceneMapTypeEnum::MAP_TYPE_WILD};
static const SceneClass<ScenePrison> scenePrisonEntry{msg::SceneMapTypeEnum::MAP_TYPE_PRISON};

void SceneTown::OnStart() {
  using enum BattleSkipType;
  SceneBase::OnStart();
  // Reading also resets the value to Town, which matches no page below, so a later arrival doesn't
  // open the same page again.
  const BattleSkipType wanted = std::exchange(NetSceneReference::Instance().lastFightType, Town);
  static const std::map<BattleSkipType, FormationType> growthTabs{{LevelUpHero, FormationType::LevelUp},
                                                                  {LevelUpSkill, FormationType::Skill},
                                                                  {LevelUpEquip, FormationType::Equipt}};
  if (const auto tab = growthTabs.find(wanted); tab != growthTabs.end()) {
    OpenPage("UIFormationPage", UIFormationPageParam{.style = FormationStyle::SELF, .type = tab->second});
  } else if (wanted == GetHero &&
             SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_Recruit)) {
    OpenPage("RecruitPage");
  }
}
