#include "features/bag/ItemTipsPage.h"

#include "base/Cells.h"
#include "data/common/Currencies.h"
#include "data/common/Qualities.h"
#include "data/items/BagData.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerCoinData.h"
#include "features/equipment/info/EquipInfo.h"
#include "features/trade/face_to_face/FaceToFaceDealingData.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/equipment.h"
#include "queries/CurrencyFrameRangeBlo.h"
#include "queries/TableEquipmentBlo.h"
#include "queries/TableItemBlo.h"
#include "queries/TableShipBlo.h"
#include "ui/widgets/Spawn.h"

using enum msg::ItemBaseType;
using enum ItemTipsType;
using CommonMethod::GetItemInfoFrameByQuality;

static PageClass<ItemTipsPage> itemTipsPageEntry{"ItemTipsPage", PopUp, {{"EventClick", &ItemTipsPage::EventClick}}};

namespace {
bool IsEquipment(int itemBaseType) { return itemBaseType == EQUIPMENT || itemBaseType == EQUIPMENT_STATIC; }

// A time beyond the calendar costs its line, not the rest of the card.
std::string WithTime(std::string_view key, int64_t serverTime) {
  std::string line;
  if (serverTime > 0)
    Guarded(key, [&] { line = T(key, ServerTimerTool::Java2CSTimeLocale(serverTime).Text("yyyy-MM-dd HH:mm")); });
  return line;
}

void ShowLine(Text& line, const std::string& text) {
  line.node.SetActive(!text.empty());
  line.SetText(text);
}
}

void ItemTipsPage::OnCreate() {
  itemUseFunc->closeCard = {this, &ItemTipsPage::CloseCurPanel};
  itemUseFunc->closeCardIfEmpty = {this, &ItemTipsPage::DismissIfEmpty};
  if (auto* outside = mask->Get<Button>()) outside->onClick.Add({this, &ItemTipsPage::Dismiss});
}

ItemTipsPageParam ItemTipsPage::Sample() {
  return {.itemTipsType = ItemTipsType::BagItem, .bagCell = First(Bag().GetNormalHaveItemList())};
}

void ItemTipsPage::DoOpen() {
  QXPage::DoOpen();
  DoOpenByResourcesLoad(Params().GetOr(ItemTipsPageParam{}));
}

void ItemTipsPage::NotifyCoverPageRemove() {
  QXPage::NotifyCoverPageRemove();
  DismissIfEmpty();
}

void ItemTipsPage::DismissIfEmpty() {
  if (cellData && !cellData->isFill) Dismiss();
}

void ItemTipsPage::CloseCurPanel() {
  if (param.itemTipsType != BagItem && param.itemTipsType != MedicineItem) Dismiss();
}

void ItemTipsPage::Dismiss() {
  if (IsOpen()) return Close();
  node.SetActive(false);  // another page holds it
}

void ItemTipsPage::DoOpenByResourcesLoad(ItemTipsType tipsType, int itemId, int itemBaseType, bool hideBtn) {
  DoOpenByResourcesLoad(
      {.itemTipsType = tipsType, .itemId = itemId, .itemBaseType = static_cast<msg::ItemBaseType>(itemBaseType)},
      hideBtn);
}

void ItemTipsPage::DoOpenByResourcesLoad(ItemTipsType tipsType, std::shared_ptr<BagCell> cell) {
  DoOpenByResourcesLoad({.itemTipsType = tipsType, .bagCell = std::move(cell)});
}

void ItemTipsPage::DoOpenByResourcesLoad(ItemTipsPageParam value, bool hideBtn) {
  param = std::move(value);
  hideOKBtn = hideBtn;
  if (param.itemTipsType == None) return Dismiss();
  node.SetActive(true);
  TakeSubject();

  const CellInfo* stack = ShowsStack() ? cellData->cellInfo.get() : nullptr;
  const ItemInfoCheck info = stack ? FromCell() : FromTable();
  const bool isChip = info.itemSubType == msg::ItemSubType::CHIP;
  ShowInfo(info);
  ShowIcon(isChip);
  SetTop_UI_Lock(stack && cellData->IsBind());
  precious->SetActive(isChip || (stack && stack->preciousGoogs));
  if (precious->Active()) preciousLabel->SetText(T(isChip ? "Hero_Frag_colon" : "ItemTips_precious"));
  ShowLimits(stack);
  ShowRecyclePrice();
  ShowButtons(ButtonsToShow());
}

// Which thing is meant: that of the cell, else what the parameter names in one way or another.
void ItemTipsPage::TakeSubject() {
  cellData = param.bagCell;
  medicine = HeldItem(cellData);
  monthParams = {};
  if (HasStack()) {
    param.itemId = cellData->cellInfo->itemId;
    param.itemBaseType = static_cast<msg::ItemBaseType>(cellData->cellInfo->itemType);
  }
  if (param.itemTipsType == GemEquipType) param.itemBaseType = ITEM;
  if (param.itemTipsType != MonthItemTips) return;
  auto numbers = Numbers(param.monthStr, "#");
  numbers.resize(6);
  param.itemId = numbers[0];
  param.itemBaseType = static_cast<msg::ItemBaseType>(numbers[3]);
  monthParams = {numbers[1], numbers[2], numbers[4], numbers[5]};
}

bool ItemTipsPage::ShowsStack() const {
  constexpr ItemTipsType kinds[] = {BagItem,           RecyclePutItem,       RecycleGetOutItem,
                                    WarehoursePutItem, WarehourseGetOutItem, MedicineItem};
  return HasStack() && std::ranges::find(kinds, param.itemTipsType) != std::end(kinds);
}

ItemTipsPage::ItemInfoCheck ItemTipsPage::FromCell() const {
  const auto& info = *cellData->cellInfo;
  return {.name = info.itemName,
          .intro = info.itemDesc,
          .num = cellData->Count,
          .frame = GetItemInfoFrameByQuality(info.quality),
          .getPathIndex = info.getPathDesc,
          .itemSubType = info.itemSubType};
}

ItemTipsPage::ItemInfoCheck ItemTipsPage::FromTable() const {
  const int type = param.itemBaseType;
  if (type == ITEM) return OfItem();
  if (type == SHIP) return OfShip();
  if (IsEquipment(type)) return OfEquipment();
  return CommonMethod::GetItemBaseCategoryType(type) == ItemBaseTipType::Currency ? OfCurrency() : ItemInfoCheck{};
}

ItemTipsPage::ItemInfoCheck ItemTipsPage::OfItem() const {
  const auto* row = TableItemBlo::GetTableItem(param.itemId);
  if (!row) return {};
  return {.name = std::string(row->name),
          .intro = TableTextBlo::TransferText(row->intro),
          .num = Bag().GetItemNumInBagByItemId(row->bagType, row->itemId, ITEM),
          .frame = GetItemInfoFrameByQuality(row->quality),
          .getPathIndex = row->bagGetPath,
          .itemSubType = row->itemSubType};
}

ItemTipsPage::ItemInfoCheck ItemTipsPage::OfEquipment() const {
  const auto* row = TableEquipmentBlo::GetTableEquip(param.itemId);
  if (!row) return {};
  return {.name = std::string(row->name),
          .intro = TableTextBlo::TransferText(row->intro),
          .num = HasStack() ? cellData->Count : 0,
          .frame = GetItemInfoFrameByQuality(row->equipQuality)};
}

ItemTipsPage::ItemInfoCheck ItemTipsPage::OfCurrency() const {
  const int type = param.itemBaseType;
  return {
      .name = CommonMethod::GetCoinName(type),
      .intro = CommonMethod::GetCoinStrDescByType(type),
      .num = Coins().GetCoinValue(type),
      .frame = CurrencyFrameRangeBlo::GetCurrencyFrame(type, param.numOut, GetItemInfoFrameByQuality(1), true, false)};
}

ItemTipsPage::ItemInfoCheck ItemTipsPage::OfShip() const {
  const auto* row = TableShipBlo::GetTableShip(param.itemId);
  if (!row) return {};
  return {.name = std::string(row->shipName),
          .intro = TableTextBlo::TransferText(row->shipDesc),
          .num = Coins().GetCoinValue(SHIP),
          .frame = CommonMethod::GetShipInfoFrameByQualityEx(row->itemSubLevel)};
}

void ItemTipsPage::ShowInfo(const ItemInfoCheck& info) {
  title = info.name;
  desc = info.intro;
  count = info.num;
  frame = info.frame;
  const bool hasSource = param.itemTipsType == BagItem && !info.getPathIndex.empty();
  ShowLine(*bagGetPath, hasSource ? TableTextBlo::GetModuleText(info.getPathIndex) : "");

  itemRoot->SetActive(true);
  gems->node.SetActive(false);
  if (info.itemSubType == msg::ItemSubType::GEM || param.itemTipsType == GemEquipType) SetGem_UI_Info(param.itemId);
}

void ItemTipsPage::SetGem_UI_Info(int gemId) {
  itemRoot->SetActive(false);
  gems->node.SetActive(true);
  gems->SetInfo(gemId);
  gems->SetLevel(FieldOr(TableItemBlo::GetTableGem(gemId), &TableGem::level, 0));
}

void ItemTipsPage::ShowIcon(bool isChip) {
  const bool isKnown = !title->GetText().empty();
  icon->node.SetActive(isKnown);
  if (!isKnown) return;
  icon->node.SetLocalScale(Vec3::one);
  icon->node.SetLocalEuler({0, 0, isChip ? -6.f : 0.f});
  icon->spacileDebris = isChip;
  icon->InitItem(param.itemId, param.itemBaseType, CommonIcon::NoCount, false);

  const auto* ship = param.itemBaseType == SHIP ? TableShipBlo::GetTableShip(param.itemId) : nullptr;
  if (ship && icon->icon()) icon->icon()->SetMain(ship->itemInfoIcon);
}

// Until when it can be used, from when it can be sold, and for how much at least.
void ItemTipsPage::ShowLimits(const CellInfo* stack) {
  ShowLine(*useCd, stack ? WithTime("itemBagCdTip", stack->itemActiveCD) : "");
  ShowLine(*sellCd, stack ? WithTime("ItemTips_btn_SealCD", stack->itemSellCD) : "");
  const bool hasLeastPrice =
      stack && stack->itemSellCD < 1 && stack->preciousGoogs && stack->face2faceDeal && !cellData->IsBind();
  ShowLine(*minPrice, hasLeastPrice
                          ? T("ItemTips_btn_Seal_price", FaceToFaceDealingData::GetMinPriceNoRateById(stack->itemId))
                          : "");
}

void ItemTipsPage::ShowRecyclePrice() {
  const bool tellsPrice = ShowsStack() || (HasStack() && param.itemTipsType == NormalInfoItem);
  recycle->SetActive(tellsPrice && cellData->cellInfo->canRecycle);
  if (!recycle->Active()) return;
  price = Thousands(int64_t{cellData->Count} * cellData->cellInfo->recyclePrice);
  const auto* row = TableItemBlo::GetTableItem(param.itemId);
  priceIcon->node.SetActive(row);
  if (!row) return;
  priceIcon = CommonMethod::GetCoinUIIcon(row->currencyType);
}

std::string ItemTipsPage::Thousands(int64_t amount) {
  return amount < 1000 ? text::Of(amount) : fmt::format("{}K", (amount + 500) / 1000);
}

bool ItemTipsPage::CheckHole(const std::vector<msg::Ref<msg::Hole>>& holes) {
  return std::ranges::any_of(holes, [](const auto& hole) { return hole->gemId > 0; });
}

void CommonMethod::ResourseLoadTip(const msg::ItemBase& item, Node& trans, bool showMask) {
  const auto present = [&](auto& card) {
    card.node.SetLocalPosition({0, 0, -500});
    card.node.template GetOrAdd<Rect>().SetSizeDelta({});
    if (showMask) {
      card.ShowMask();
    } else {
      card.HideMask();
    }
  };
  if (item.type == HERO) return;
  if (IsEquipment(item.type)) {
    auto* card = Spawn<EquipInfo>("restobundle/Pages/EquipInfoPage", trans);
    if (!card) return;
    card->SetEquipId(item.id, item.type, EquipPageOpenType::Prefab);
    present(*card);
  } else if (auto* card = Spawn<ItemTipsPage>("restobundle/Pages/ItemTipsPage", trans)) {
    card->DoOpenByResourcesLoad(BattleOpenItem, item.id, item.type, false);
    present(*card);
  }
}
