#include "features/bag/ItemTipsPage.h"

#include "base/Cells.h"
#include "data/common/Currencies.h"
#include "data/heroes/HeroData.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerRoleData.h"
#include "features/bag/BagData.h"
#include "framework/switches/SwitchManager.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableEquipmentBlo.h"
#include "queries/TableItemBlo.h"
#include "queries/TableShipBlo.h"

using enum msg::ItemBaseType;
using enum ItemTipsType;

static PageClass<ItemTipsPage> entry{"ItemTipsPage", PopUp};

namespace {
enum ItemFunButtom {
  UseBtn = 1,
  AutoBtn,
  ComposeBtn,
  ConsignSaleBtn,
  BagRecycleBtn,
  AffirmBtn,
  GemInsetBtn,
  RecyclePutInBtn,
  RecycleGetOutBtn,
  GetPathBtn,
  BindBtn,
  Face2FaceBtn,
  WarehoursePutInBtn,
  WarehourseGetOutBtn,
  MedicineItemBtn,
  MedicineItemCancle,
  GemUnequip,
  MonthItemBtn,
  PickItemBtn
};

const std::map<ItemTipsType, std::vector<int>> buttonsOf = {
    {RecyclePutItem, {RecyclePutInBtn}},
    {RecycleGetOutItem, {RecycleGetOutBtn}},
    {WarehoursePutItem, {WarehoursePutInBtn}},
    {WarehourseGetOutItem, {WarehourseGetOutBtn}},
    {FaceToFaceItem, {Face2FaceBtn}},
    {NormalInfoItem, {AffirmBtn}},
    {GetPathTip, {GetPathBtn}},
    {MedicineItem, {MedicineItemBtn, MedicineItemCancle}},
    {PickItemTips, {PickItemBtn}},
};

std::string LocalTime(int64_t serverTime) {
  return ServerTimerTool::Java2CSTimeLocale(serverTime).Text("yyyy-MM-dd HH:mm");
}
std::string Thousands(int64_t amount) {
  return amount < 1000 ? text::Of(amount) : fmt::format("{}K", (amount + 500) / 1000);
}
void ShowLine(Text& line, bool isShown, const std::string& text) {
  line.node.SetActive(isShown);
  if (isShown) line.SetText(text);
}
}

void ItemTipsPage::DoOpen() {
  QXPage::DoOpen();
  itemUseFunc->closeCard = {this, &ItemTipsPage::CloseCurPanel};
  Show(Param<ItemTipsPageParam>());
}

void ItemTipsPage::NotifyCoverPageRemove() {
  QXPage::NotifyCoverPageRemove();
  if (cell && !cell->isFill) Close();
}

void ItemTipsPage::CloseCurPanel() {
  if (param.itemTipsType != BagItem && param.itemTipsType != MedicineItem) Close();
}

void ItemTipsPage::Show(ItemTipsPageParam value, bool hideOK) {
  param = std::move(value);
  hideOKBtn = hideOK;
  cell = param.bagCell;
  if (param.itemTipsType == None) return Close();
  if (cell && cell->isFill) {
    param.itemId = cell->cellInfo->itemId;
    param.itemBaseType = static_cast<msg::ItemBaseType>(cell->cellInfo->itemType);
  }
  if (param.itemTipsType == GemEquipType) param.itemBaseType = ITEM;

  const Look look = cell && cell->isFill ? FromCell() : FromTable();
  title = look.name;
  desc = look.desc;
  count = text::Of(look.count);
  const bool hasSource = param.itemTipsType == BagItem && cell && cell->isFill;
  ShowLine(*source, hasSource, hasSource ? TableTextBlo::GetModuleText(cell->cellInfo->getPathDesc) : "");
  gems->node.SetActive(look.isGem);
  if (look.isGem) gems->SetInfo(param.itemId);
  ShowTimes();
  ShowRecyclePrice();
  ShowButtons(ButtonsToShow());
}

ItemTipsPage::Look ItemTipsPage::FromCell() const {
  const auto& info = *cell->cellInfo;
  return {info.itemName, info.itemDesc, cell->Count, info.itemSubType == msg::ItemSubType::GEM};
}

ItemTipsPage::Look ItemTipsPage::FromTable() const {
  const int id = param.itemId, type = param.itemBaseType;
  switch (CommonMethod::GetItemBaseCategoryType(type)) {
    case ItemBaseTipType::Currency:
      return {CommonMethod::GetCoinName(type), CommonMethod::GetCoinStrDescByType(type), Coins().GetCoinValue(type)};
    case ItemBaseTipType::Item:
      break;
    default: {
      const auto* ship = type == SHIP ? TableShipBlo::GetTableShip(id) : nullptr;
      if (!ship) return {};
      return {std::string(ship->shipName), TableTextBlo::TransferText(ship->shipDesc), Coins().GetCoinValue(type)};
    }
  }
  if (type != ITEM) {
    const auto* row = TableEquipmentBlo::GetTableEquip(id);
    return row ? Look{std::string(row->name), TableTextBlo::TransferText(row->intro)} : Look();
  }
  const auto* row = TableItemBlo::GetTableItem(id);
  if (!row) return {};
  return {std::string(row->name), TableTextBlo::TransferText(row->intro),
          Bag().GetItemNumInBagByItemId(row->bagType, id, ITEM), row->itemSubType == msg::ItemSubType::GEM};
}

void ItemTipsPage::ShowTimes() {
  const auto info = cell ? cell->cellInfo : nullptr;
  const int64_t active = info ? info->itemActiveCD : 0, sell = info ? info->itemSellCD : 0;
  ShowLine(*activeTime, active > 0, active > 0 ? T("itemBagCdTip", LocalTime(active)) : "");
  ShowLine(*sellTime, sell > 0, sell > 0 ? T("ItemTips_btn_SealCD", LocalTime(sell)) : "");
}

void ItemTipsPage::ShowRecyclePrice() {
  const bool canRecycle = cell && cell->isFill && cell->cellInfo->canRecycle;
  const int64_t price = canRecycle ? int64_t(cell->Count) * cell->cellInfo->recyclePrice : 0;
  ShowLine(*recyclePrice, canRecycle, canRecycle ? Thousands(price) + " " + cell->cellInfo->recycleString : "");
}

ItemTipsPage::Buttons ItemTipsPage::ButtonsToShow() const {
  switch (param.itemTipsType) {
    case BagItem:
      return BagButtons();
    case GemEquipType:
      return {param.gemBtnType};
    case BattleOpenItem:
      return hideOKBtn ? Buttons() : Buttons{AffirmBtn};
    case MonthItemTips: {
      const auto numbers = Numbers(param.monthStr, "#");
      const bool isMissed = numbers.size() > 2 && numbers[2] == 2;
      return Buttons{isMissed ? MonthItemBtn : AffirmBtn};
    }
    default:
      break;
  }
  const auto found = buttonsOf.find(param.itemTipsType);
  return found == buttonsOf.end() ? Buttons() : found->second;
}

ItemTipsPage::Buttons ItemTipsPage::BagButtons() const {
  const auto* row = cell && cell->isFill ? TableItemBlo::GetTableItem(cell->cellInfo->itemId) : nullptr;
  if (!row) return {};
  const auto category = static_cast<Category>(row->category);
  if (cell->bagType == msg::BagType::COMMON_TASK_BAG) return category == Category::CanUse ? Buttons{UseBtn} : Buttons();
  Buttons shown;
  if (category == Category::CanUse && row->autoUse == 1) shown.push_back(AutoBtn);
  if (category == Category::CanUse) shown.push_back(UseBtn);
  if (category == Category::CanComposition) shown.push_back(ComposeBtn);
  if (category == Category::HeroDebris) {
    const auto hero = Role().GetHeroData(static_cast<int>(text::ParseOr(row->extendParams, 0.f)));
    if (hero && !hero->isHave) shown.push_back(ComposeBtn);
  }
  if (cell->cellInfo->isShowBind) shown.push_back(BindBtn);
  const bool mayTrade = TableItemBlo::GetItemCanDeal(row->itemId) && !cell->IsBind();
  if (mayTrade && SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_Deal)) {
    shown.push_back(ConsignSaleBtn);
  }
  return shown;
}

void ItemTipsPage::ShowButtons(const Buttons& shown) {
  Button* const all[] = {useBtn,
                         autoBtn,
                         composeBtn,
                         consignSaleBtn,
                         bagRecycleBtn,
                         affirmBtn,
                         gemInsetBtn,
                         recyclePutInBtn,
                         recycleGetOutBtn,
                         getPathBtn,
                         bindBtn,
                         face2FaceBtn,
                         warehoursePutInBtn,
                         warehourseGetOutBtn,
                         medicineItemBtn,
                         medicineItemCancle,
                         gemUnequip,
                         monthItemBtn,
                         pickItemBtn};
  for (int i = 0; i < static_cast<int>(std::size(all)); ++i) {
    all[i]->node.SetActive(std::ranges::find(shown, i + 1) != shown.end());
  }
}
