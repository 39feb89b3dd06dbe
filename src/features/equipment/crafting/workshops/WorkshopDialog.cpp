/*
 * Fills the dialog in which the player picks how often to make or dismantle something. A derived
 * dialog passes a Work to ShowWork, which decides whether the button or one reason against it is
 * shown and then sets up the number selector. The selector reports its number to UpdatePrice,
 * which multiplies the costs of a single piece kept in work.
 */
#include "features/equipment/crafting/workshops/WorkshopDialog.h"

#include "data/common/Currencies.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "protocol/crafting.h"
#include "queries/TableItemBlo.h"

static int64_t Energy(const msg::ItemBase& energy) { return Root().GetItemCountById(energy.id, energy.type); }

static int LevelOf(int skillType) {
  const auto skill = Me().GetLifeSkillByType(skillType);
  return skill ? skill->level : 0;
}

// Skills other than medicine and cooking share the last logo.
static std::string_view LogoOf(int skillType) {
  using enum msg::LifeSkillType;
  return skillType == LIFE_COMPOSE_MEDICINE  ? "UI_zhiyao_icon_01"
         : skillType == LIFE_COMPOSE_COOKING ? "UI_liaoliwu_icon_04"
                                             : "UI_baoshiwu_icon_01";
}

void WorkshopDialog::ShowWork(Work value) {
  // Stored before anything else, because UpdatePrice reads it when the selector reports a number.
  work = std::move(value);
  // Only the first obstacle is shown, in the order level, materials, energy. Whoever lacks both
  // level and materials sees levelLess alone.
  const Ui<Node>* lack = LevelOf(work.skillType) < work.leastLevel ? &levelLess
                         : work.possible < 1                       ? &materialLess
                         : Energy(work.energy) < work.energy.num   ? &enagleLess
                                                                   : nullptr;
  btnMake.SetActive(!lack);
  for (const auto* each : {&levelLess, &materialLess, &enagleLess}) each->SetActive(each == lack);
  const auto* row = TableItemBlo::GetTableItem(work.itemId);
  itemName = std::string(FieldOr(row, &TableItem::name, ""));
  itemInfo = TableTextBlo::TransferText(FieldOr(row, &TableItem::intro, ""));
  icon->InitItem(work.itemId, msg::ItemBaseType::ITEM, CommonIcon::NoCount, false);
  itemLogo = LogoOf(work.skillType);
  // With most at 5 and leastCount at 1, the selector gets 1 and 5. If most is 0, both values are
  // leastCount.
  makeNum->Init(work.most > 0 ? 1 : leastCount, std::max(work.most, leastCount));
}

void WorkshopDialog::UpdatePrice(int num) {
  // A count of 0 still shows the price of one piece.
  const int64_t times = std::max(num, 1);
  // Multiplied in 64 bits and capped: 3,000,000 times 1,000 would exceed an int and becomes
  // INT_MAX.
  const auto all = [times](int one) { return static_cast<int>(std::min<int64_t>(one * times, INT_MAX)); };
  costMoney = CommonMethod::GetNumberStyle(Energy(work.energy), all(work.energy.num));
  ItemList needs;
  // New entries are built so that the amounts in work remain those for one piece.
  for (const auto& one : work.needs)
    needs.push_back(msg::ItemBase{.id = one->id, .type = one->type, .num = all(one->num)});
  layout->RefreshUI(&needs, true);
  constexpr size_t inView = 4;
  arrow.SetActive(needs.size() > inView);
}
