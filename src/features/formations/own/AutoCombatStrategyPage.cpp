/*
 * Offers the ways of using skills for one formation, sends the chosen one and closes when the
 * server answers. A toggle's index in options is the type itself.
 */
#include "features/formations/own/AutoCombatStrategyPage.h"

#include "data/player/PlayerRoleData.h"

static PageClass<AutoCombatStrategyPage> autoCombatStrategyPageEntry{"AutoCombatStrategyPage", PopUp};

void AutoCombatStrategyPage::DoOpen() {
  QXPage::DoOpen();
  On([this](const msg::SCSetFormationAutoSkillReleaseType&) { Close(); });
  const auto formation = Role().GetFormationDataById(Param<Parameter>().formationIndex);
  const int type = formation ? formation->autoSkillType : 0;
  // A type outside the list falls back to the first option: of 5 toggles, 4 is kept, while 5
  // becomes 0.
  options[type > 0 && type < options.Count() ? type : 0].SetOn(true);
}

void AutoCombatStrategyPage::OnConfirmBtnClick() {
  const auto chosen = std::ranges::find_if(options, [](const auto& option) { return option->On(); });
  const int type = chosen == options.end() ? 0 : static_cast<int>(chosen - options.begin());
  Tell(msg::CSSetFormationAutoSkillReleaseType{.autoSkillReleaseType = type,
                                               .formationInfoIndex = Param<Parameter>().formationIndex});
}
