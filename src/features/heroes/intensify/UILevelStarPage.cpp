/*
 * Fills the celebration from its parameter: the star before and after, the properties with their
 * gains, and the skills of the step reached. DoOpen also notes the time, by which Dismiss tells an
 * early press from a later one.
 */
#include "features/heroes/intensify/UILevelStarPage.h"

#include "base/Clock.h"
#include "data/player/PlayerRoleData.h"
#include "queries/URHeroIntensifyBlo.h"

static PageClass<UILevelStarPage> uiLevelStarPageEntry{"UILevelStarPage", PopUp};

URHeroIntensifyInfo UILevelStarPage::Sample() {
  using enum msg::HeroPropEnum;
  return {.heroID = 112001, .star = 4, .phase = 1, .heroProps = {{maxHp, 240}, {atk, 32}, {def, 18}, {speed, 2}}};
}

void UILevelStarPage::DoOpen() {
  QXPage::DoOpen();
  openedAt = TheClock().time;
  const auto info = Param<URHeroIntensifyInfo>();
  CurStarNumText = info.star;
  // info.star is the star already reached, so 4 shows as 3 before and 4 after.
  beforeStarText = fmt::format("{}{}", info.star - 1, T("UR_Intensify_Text_1"));
  afterStarText = fmt::format("{}{}", info.star, T("UR_Intensify_Text_1"));
  const auto hero = Role().GetHeroData(info.heroID);
  prop.Show(info.heroProps, [&](URActivePropItem& row, const URHeroPropData& gain) {
    // If the role data has no such hero, the gain stands beside a value of 0.
    row.Init(gain.heroProp, hero ? ToInt(hero->GetPropertyNum(gain.heroProp)) : 0, gain.propNum);
  });
  const auto* step = URHeroIntensifyBlo::GetURHeroIntensify(info.heroID, info.star, info.phase);
  const auto skills = FieldOr(step, &TableURHeroIntensify::skillID, "");
  SkillItem.Show(URHeroIntensifyBlo::GetURHeroShowSkillData(skills, info.heroID),
                 [](URStarPageSkillItem& item, const URHeroShowSkillData& skill) {
                   item.Init(skill.heroSkillData, skill.SkillType);
                 });
}

void UILevelStarPage::Dismiss() {
  constexpr double secondsToSee = 0.3;
  // A press 0.2 seconds after opening does nothing; from 0.3 seconds on it closes the page.
  if (TheClock().time - openedAt >= secondsToSee) Close();
}
