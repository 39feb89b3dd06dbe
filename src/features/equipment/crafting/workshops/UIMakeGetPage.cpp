/*
 * Shows what was made or taken apart together with the experience gained, and announces a new
 * level when it closes. DoOpen shows the items, and SetGetExp and ShowLevelUpEffect then handle
 * the skill for both kinds of result. Whether a level was gained is found out at the opening and
 * waits in isLevelUp until DoClose, which triggers the event before it calls the opener's func.
 */
#include "features/equipment/crafting/workshops/UIMakeGetPage.h"

#include "data/player/PlayerData.h"
#include "features/equipment/Events.h"
#include "queries/TableItemBlo.h"
#include "tables/TableLifeSkillLevel.h"

static PageClass<UIMakeGetPage> uIMakeGetPageEntry{"UIMakeGetPage", PopUp};

MakeResult UIMakeGetPage::Sample() {
  constexpr int stew = 217001;
  return MakeResult(
      msg::SCComposeItem{.receivedItem = msg::ItemBase{.id = stew, .type = msg::ItemBaseType::ITEM, .num = 3},
                         .skillInfo = msg::LifeSkill{msg::LifeSkillType::LIFE_COMPOSE_COOKING, 3},
                         .getExp = 12});
}

void UIMakeGetPage::DoOpen() {
  isLevelUp = false;
  const auto result = Param<MakeResult>();
  const bool isMade = result.kind == MakeResult::Kind::Made;
  icon.Show(result.received, [&](CommonIcon& view, const auto& item) {
    view.Refresh(*item, isMade ? CommonIcon::NoCount : item->num, true);
  });
  for (const auto& label : {&nameCategory, &itemName, &itemNum}) label->SetActive(isMade);
  // Both start hidden, because SetGetExp shows neither if the skill or its row is missing.
  getExperience.SetActive(false);
  maxExp.SetActive(false);
  if (isMade) ShowProduct(result);
  if (result.kind == MakeResult::Kind::TakenApart) {
    SetGetExp(result);
    ShowLevelUpEffect(result);
  }
  if (pageTween) pageTween->PlayForward();
}

void UIMakeGetPage::ShowProduct(const MakeResult& result) {
  const auto product = First(result.received);
  if (!product) return;
  itemNum = fmt::format("( x {} )", product->num);
  if (result.skill) nameCategory = T(fmt::format("makeItemNameCategory_{}", result.skill->skillType));
  const auto* row = TableItemBlo::GetTableItem(product->id);
  itemName.SetActive(row);
  if (!row) return;
  itemName = std::string(row->name);
  SetGetExp(result);
  ShowLevelUpEffect(result);
}

void UIMakeGetPage::SetGetExp(const MakeResult& result) {
  const auto& skill = result.skill;
  if (!skill || tableLifeSkillLevelDao.GetByTwoIndex(skill->skillType, skill->level).empty()) return;
  getExperience = result.exp;
  // Exactly one of the two shows: the number, or maxExp when the gain is 0.
  getExperience.SetActive(result.exp != 0);
  maxExp.SetActive(result.exp == 0);
}

// The workshop keeps the new skill only after it has opened this page.
void UIMakeGetPage::ShowLevelUpEffect(const MakeResult& result) {
  const auto held = result.skill ? Me().GetLifeSkillByType(result.skill->skillType) : nullptr;
  // Level 3 held and level 4 in the result set the flag; equal levels or no held skill leave it
  // false.
  isLevelUp = held && held->level < result.skill->level;
}

void UIMakeGetPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  const auto result = Param<MakeResult>();
  // The flag is cleared before the event goes out, so closing again doesn't announce the level
  // twice. It is set only if the result has a skill, which is read here.
  if (std::exchange(isLevelUp, false))
    EventManager::TriggerEvent(CommonEvent::ON_LIFESKILL_LEVELUP, result.skill->skillType);
  result.func();
}
