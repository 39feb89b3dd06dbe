/*
 * Keeps the experience bar and the row of morale, life skills and fight mode up to date. Both
 * components subscribe to events when enabled and also read the current values at once, because an
 * event only tells of a later change. Presses are passed on to TownAction or to the pickFightMode
 * callback.
 */
#include "features/town/hud/TownValues.h"

#include "data/Events.h"
#include "data/player/MoraleData.h"
#include "data/player/PlayerData.h"
#include "features/equipment/Events.h"
#include "features/town/buttons/TownAction.h"
#include "framework/events/EventManager.h"
#include "protocol/crafting.h"
#include "scene/Events.h"
#include "scene/objects/GamePlayerManager.h"
#include "tables/TablePlayerLevelExp.h"

static Class<TownExperience> townExperienceEntry{"TownExperience"};
static Class<TownValues> townValuesEntry{"TownValues"};

void TownExperience::OnEnable() {
  On(CommonEvent::ChangeExperienceData, [this](PlayerData* player) { OnExperienceChange(player); });
  OnExperienceChange(&Me());
}

void TownExperience::OnExperienceChange(const PlayerData* player) {
  constexpr float topLevel = 2;
  if (!player) return;
  // At the top level the row of the level before is looked up, so level 60 at the top reads row
  // 59. A missing row, or one that asks for no experience, gives the full-level text.
  const bool isAtTop = PlayerData::GetLevelPercent(player->level, player->exp) == topLevel;
  const auto* row = tablePlayerLevelExpDao.GetById(isAtTop ? player->level - 1 : player->level);
  if (!row || row->upGradeExp <= 0) {
    Percentage = T("FullLevel");
    return;
  }
  // 64 bits keep exp * 100 from overflowing. With 150 + 50 of 400 the text is 50% and the slider
  // 0.5; the text rounds down, so 199 of 200 reads 99%.
  const int64_t exp = int64_t{player->exp} + player->extraExp;
  Percentage = fmt::format("{}%", exp * 100 / row->upGradeExp);
  expSlider = static_cast<float>(exp) / static_cast<float>(row->upGradeExp);
}

void TownValues::OnEnable() {
  On(CommonEvent::UPDATE_MORALE_VALUE, &TownValues::SetMoraleValue);
  On(CommonEvent::ON_CoinDataChange, &TownValues::SetEnergyValue);
  On(CommonEvent::ON_LIFESKILL_LEVELUP, &TownValues::SetEnergyValue);
  On(CommonEvent::On_ScenePlayerModeChange, &TownValues::OnPlayerModeChange);
  On(CommonEvent::On_MainPlayerCreate, &TownValues::OnPlayerModeChange);
  SetMoraleValue(MoraleData::Instance().curMorale);
  SetEnergyValue();
  OnPlayerModeChange();
}

void TownValues::SetEnergyValue() {
  constexpr int mostShown = 4;
  // This is a copy, so dropping and sorting entries leaves the player's own list as it is. Texts
  // are filled by rank and not by type: with types 1, 3 and 4, type 3 lands in the second text.
  auto skills = Me().lifeSkillData.lifeSkills;
  std::erase_if(skills, [](const auto& skill) { return !skill || skill->skillType > mostShown; });
  std::ranges::sort(skills, {}, [](const auto& skill) { return skill->skillType; });
  for (size_t i = 0; i < std::min(skills.size(), text.size()); ++i) text[i].SetMain(skills[i]->level);
}

void TownValues::OnPlayerModeChange() {
  const Player* host = GamePlayerManager::Instance().PlayerObj;
  playerMode.SetActive(host);
  if (host) playerModeText = T(host->AttackMode == msg::AttackMode::PEACE ? "pice" : "notPice");
}

void TownValues::OnClickMorale() { TownAction::Press("Morale"); }
void TownValues::OnClickLifeSkill() { TownAction::Press("LifeSkill"); }
