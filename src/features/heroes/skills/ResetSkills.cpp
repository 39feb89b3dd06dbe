/*
 * Runs the whole dialogue for resetting a hero's skills. The server first tells how many points
 * are spent and whether the reset is free; then the price is checked against the player's items,
 * and only a confirmed question sends the reset.
 */
#include "features/heroes/skills/ResetSkills.h"

#include "data/items/ItemLooks.h"
#include "data/player/StaticData.h"
#include "network/Talk.h"
#include "protocol/common.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "ui/boxes/Confirm.h"

Routine ResetSkills(std::shared_ptr<HeroData> hero) {
  const auto spent = co_await Ask(msg::CSHeroCostSkillPoint{.heroGuid = hero->heroGuid});
  if (!spent) co_return;
  // Both kinds of points count: 0 + 0 ends here with a tip, while 0 + 1 goes on.
  if (spent->costSkillPoint + spent->costAddSkillPoint < 1) co_return Tip(T("resetskill_warning"));
  std::string question = T("skillResetWarning_first");
  if (spent->isFree <= 0) {
    const auto price = CommonMethod::ParseItemBase(TableConfig::heroSkillResetCost);
    // The question and the check handle a single item, so a price of none or several ends the
    // routine silently.
    if (price.size() != 1) co_return;
    if (Root().GetItemCountById(price[0]->id, price[0]->type) < price[0]->num)
      co_return Tip(T("skill_reset_item_not_enough"));
    question = T("skillResetWarning", price[0]->num, CommonMethod::GetItemBaseName(price[0]->id, price[0]->type));
  }
  if (co_await Confirm(
          MessageBox{.title = T("SkillResetTipTitle"), .content = question, .boxType = BoxType::TwoButtom}))
    Ask(msg::CSHeroSkillReset{.heroGuid = hero->heroGuid});
}
