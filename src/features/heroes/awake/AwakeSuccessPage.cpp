/*
 * Shows the level reached beside the one before it, the skill learned and the gain in each raised
 * property. The level in the parameter is the new one, and the table row for it supplies both
 * skill and gains. The time of opening is kept so that Dismiss can ignore early presses.
 */
#include "features/heroes/awake/AwakeSuccessPage.h"

#include "base/Clock.h"
#include "data/player/PlayerRoleData.h"
#include "features/heroes/awake/AwakePropCell.h"
#include "queries/HeroAwakeBlo.h"
#include "queries/TableHeroSkillBlo.h"

static PageClass<AwakeSuccessPage> awakeSuccessPageEntry{"AwakeSuccessPage", PopUp};

void AwakeSuccessPage::DoOpen() {
  QXPage::DoOpen();
  openedAt = TheClock().time;
  const auto param = Param<AwakeSuccessPageParam>();
  const auto hero = Role().GetHeroData(param.heroId);
  const auto* row = HeroAwakeBlo::GetHeroAwakeOnLevel(param.heroId, param.awakeLevel);
  // For a new level of 3, the left text gets 2 and the right one 3.
  leftLevel = T("Awake_Level", param.awakeLevel - 1);
  rightLevel = T("Awake_Level", param.awakeLevel);
  levelIcon = FieldOr(HeroAwakeBlo::GetHeroAwakeLevelById(param.awakeLevel), &TableHeroAwakeLevel::icon, "");
  const auto* learned = row ? TableHeroSkillBlo::GetTableSkill(row->skillId) : nullptr;
  skill.SetActive(learned);
  if (learned) skill->Show(*learned);
  // The levels, the icon and the skill card are set by now. Only the property rows need both hero
  // and row.
  if (!hero || !row) return;
  propCell.Show(AwakePropCell::Raised, [&](HeroPropertyRow& cell, int property) {
    cell.Show(property, hero->GetPropertyNum(property), AwakePropCell::GainOf(row->propNum, property));
  });
}

void AwakeSuccessPage::Dismiss() {
  constexpr double secondsToSee = 0.3;
  if (TheClock().time - openedAt >= secondsToSee) Close();
}
