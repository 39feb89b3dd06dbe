#include "base/Parse.h"
#include "data/player/PlayerRoleData.h"
#include "features/bag/ItemTipsPage.h"
#include "framework/switches/SwitchManager.h"
#include "queries/TableItemBlo.h"

using enum ItemTipsType;

namespace {
const std::map<ItemTipsType, std::vector<int>> buttonsOf = {
    {RecyclePutItem, {RecyclePutInBtn}},
    {RecycleGetOutItem, {RecycleGetOutBtn}},
    {WarehoursePutItem, {WarehoursePutInBtn}},
    {WarehourseGetOutItem, {WarehourseGetOutBtn}},
    {FaceToFaceItem, {Face2FaceBtn}},
    {NormalInfoItem, {AffirmBtn}},
    {GetPathTip, {GetPathBtn}},
    {MedicineItem, {MedicineItemBtn, MedicineItemCancle}},
    {BattleOpenItem, {AffirmBtn}},
    {MonthItemTips, {AffirmBtn}},
    {PickItemTips, {PickItemBtn}},
};

bool IsOfMissingHero(const TableItem& fragment) {
  const auto hero = Role().GetHeroData(ToInt<int>(text::ParseOr(fragment.extendParams, 0.0)));
  return hero && !hero->isHave;
}
}

ItemTipsPage::Buttons ItemTipsPage::ButtonsToShow() const {
  const ItemTipsType type = param.itemTipsType;
  if (type == BagItem) return BagButtons();
  if (type == GemEquipType) return {param.gemBtnType};
  if (type == BattleOpenItem && hideOKBtn) return {};
  if (monthParams.IsMissed()) return {MonthItemBtn};
  const auto found = buttonsOf.find(type);
  return found == buttonsOf.end() ? Buttons() : found->second;
}

ItemTipsPage::Buttons ItemTipsPage::BagButtons() const {
  const auto* row = HasStack() ? TableItemBlo::GetTableItem(param.itemId) : nullptr;
  if (!row) return {};
  const Category category = TableItemBlo::ItemCanUseOrCompound(row->itemId);
  const bool isUsable = category == Category::CanUse;
  if (cellData->bagType == msg::BagType::COMMON_TASK_BAG) return isUsable ? Buttons{UseBtn} : Buttons();

  Buttons shown;
  if (isUsable && row->autoUse == 1) shown.push_back(AutoBtn);
  if (isUsable) shown.push_back(UseBtn);
  if (category == Category::CanComposition || (category == Category::HeroDebris && IsOfMissingHero(*row))) {
    shown.push_back(ComposeBtn);
  }
  if (cellData->cellInfo->isShowBind) shown.push_back(BindBtn);
  const bool mayTrade = TableItemBlo::GetItemCanDeal(row->itemId) && !cellData->IsBind();
  if (mayTrade && SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_Deal)) {
    shown.push_back(ConsignSaleBtn);
  }
  return shown;
}

void ItemTipsPage::ShowButtons(const Buttons& shown) {
  for (const auto& button : buttons) button->node.SetActive(false);
  for (const int number : shown) {
    if (number < 1 || number > buttons.Count()) continue;
    buttons[number - 1].node.SetActive(true);
    buttons[number - 1].node.SetIndex(-1);
  }
}
