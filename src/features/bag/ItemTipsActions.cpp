#include "common/PageShortcuts.h"
#include "common/Purchase.h"
#include "common/Walks.h"
#include "data/items/BagData.h"
#include "data/items/BagExtraFunction.h"
#include "data/items/ItemAmounts.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "features/automatic_play/Events.h"
#include "features/bag/BagLogic.h"
#include "features/bag/Events.h"
#include "features/bag/ItemTipsPage.h"
#include "features/bag/warehouse/WarehousePage.h"
#include "features/welfare/ActivityDataNet.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableItemBlo.h"
#include "queries/TableMonthlySignInCostBlo.h"
#include "scene/LogicBotManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneManager.h"
#include "tables/TableConfig.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/MessageBoxManager.h"

namespace {
MessageBox Question(std::string_view titleKey, std::string content, Callback<void(int)> answered = {}) {
  return {.title = T(titleKey),
          .content = std::move(content),
          .callback = std::move(answered),
          .destorySame = true,
          .boxType = BoxType::TwoButtom};
}

void OfferRecharge() {
  const auto recharge = IfConfirmed([] { CommonMethod::OpenRechargePageNew(RechargeEnum::Recharge); });
  MessageBoxManager::CreateMessageBox(Question("NotEnoughDiamond", T("shopmall_buyDiamondTip"), recharge));
}

void StartCollecting() {
  constexpr int collecting = 3;
  GamePlayerManager::Instance().PlayerStopMovement();
  AutoPathManager::Instance().ClearPlayerAutoPathTarget();
  EventManager::TriggerEvent(CommonEvent::ON_BOT_STATE_CHANGE_SET, collecting);
  EventManager::TriggerEvent(CommonEvent::ON_BOT_STATE_CHANGE);
}
}

void ItemTipsPage::EventClick(int buttonNumber) {
  switch (buttonNumber) {
    case UseBtn: return itemUseFunc->ItemUseStrategy(Category::CanUse, cellData);
    case AutoBtn: return OpenPage("AutoHpPage");
    case ComposeBtn: return itemUseFunc->ItemUseStrategy(Category::CanComposition, cellData);
    case ConsignSaleBtn: return Consign();
    case BagRecycleBtn: return void(Run(Recycle()));
    case AffirmBtn: return CloseCurPanel();
    case GemInsetBtn:
    case GemUnequip: return GemClick();
    case RecyclePutInBtn: return void(Run(Move(param.bagType)));
    case RecycleGetOutBtn: return void(Run(BuyBack()));
    case GetPathBtn: return ShowWays();
    case BindBtn: return void(Run(Bind()));
    case Face2FaceBtn: return EventManager::TriggerEvent(CommonEvent::ON_FACETOFACEDEAL_ITEMINFOPAGE_CLICK);
    case WarehoursePutInBtn: return Store();
    case WarehourseGetOutBtn: return void(Run(Move(CommonMethod::GetItemBagType(param.itemId))));
    case MedicineItemBtn: return void(Run(UseMedicine()));
    case MedicineItemCancle:
      if (Page* current = PageManager::Instance().CurrentPage()) current->Close();
      return;
    case MonthItemBtn: return void(Run(SignInLate()));
    case PickItemBtn: return Collect();
  }
}

void ItemTipsPage::Consign() {
  if (!HasStack()) return;
  const auto& info = *cellData->cellInfo;
  auto& tips = GlobalLazyMessageManager::Instance();
  if (cellData->IsBind()) return tips.CreateGlobalPopTip("ItemTips_btn_bindSeal");
  if (ServerTimerTool::CurrentUTCJavaTime() < info.itemSellCD) return tips.CreateGlobalPopTip("ItemTips_btn_ItemCd");
  if (TableItemBlo::GetItemCanDeal(info.itemId)) OpenPage("PlayerShopMainPage");
}

Routine ItemTipsPage::Recycle() {
  if (!HasStack()) co_return;
  const auto cell = cellData;
  const auto info = cell->cellInfo;
  if (info->itemType == msg::ItemBaseType::ITEM && info->quality >= 4) {
    if (!co_await Confirm(Question("recycleTitle", T("BagRecycleTipContent", T("BagRecycleHightItem"))))) co_return;
    if (!cell->Holds(info->itemId, info->itemType)) co_return;  // the bag changed while the player thought
  }
  const auto reply = co_await BagLogic::SendSellCell({cell});
  if (reply && reply->result == BagLogic::Done) Tip(T("itemMoveToRecycle", info->itemName));
  CloseCurPanel();
}

void ItemTipsPage::GemClick() {
  const auto onGemClick = param.onGemClick;  // it may give the card another gem
  if (!onGemClick) return;
  onGemClick();
  CloseCurPanel();
}

Routine ItemTipsPage::Move(int targetBag) {
  if (HasStack()) co_await BagLogic::SendCellMoveMessage(*cellData, targetBag);
  CloseCurPanel();
}

Routine ItemTipsPage::BuyBack() {
  if (!HasStack()) co_return;
  const int id = param.itemId, type = param.itemBaseType;
  const int ownBag = CommonMethod::GetItemBagType(id);
  if (ownBag == msg::BagType::COMMON_TASK_BAG) co_return Tip(T("taskItemCantRecycle"));
  const int64_t total = int64_t{BagExtraFunction::PriceBuyBackPrice(id, type)} * cellData->Count;
  const std::string cost =
      fmt::format("{} {}", Thousands(total), BagExtraFunction::GetRecycleBuyBackPriceText(id, type));
  const std::string question = T("recycleGetOutContent", cellData->cellInfo->itemName, cost);
  if (!co_await Confirm(Question("recycleGetOutTitle", question))) co_return;
  if (co_await Pay(BagExtraFunction::PriceOutCoinType(id, type), total)) co_await Move(ownBag);
}

void ItemTipsPage::ShowWays() {
  if (!detailPage) return;
  const auto* item = TableItemBlo::GetTableItem(param.itemId);
  if (!item || item->resource.empty()) return Tip(T("noKnownSource"));
  detailPage->OnShowResClick();
  detailPage->OnShowPopuleWindowClick(param.itemId);
}

Routine ItemTipsPage::Bind() {
  if (HasStack()) co_await BagLogic::SendItemBind(*cellData);
  CloseCurPanel();
}

// Into the warehouse that is open, else into the first that has room. If none has, the server says so.
void ItemTipsPage::Store() {
  if (!changingWarehouse.Done()) return;
  const auto hasRoom = [](const BagContainer* warehouse) { return warehouse && warehouse->AnyNotFill(); };
  if (!hasRoom(Bag().GetItemContainer(param.bagType))) {
    for (const auto* other : Bag().GetWareHouseBagList()) {
      if (!hasRoom(other)) continue;
      changingWarehouse = Run(StoreElsewhere(other->BagType));
      return;
    }
  }
  Run(Move(param.bagType));
}

Routine ItemTipsPage::StoreElsewhere(int warehouse) {
  const auto* page = PageManager::Instance().GetPage<WarehousePage>();
  if (auto* panel = page ? page->node.GetBelow<WarehousePanel>(true) : nullptr) {
    panel->ClickItemCe(warehouse);
  } else {
    Log::Error("error");
  }
  co_await Seconds(0.1f);
  co_await Move(warehouse);
}

Routine ItemTipsPage::UseMedicine() {
  const auto cell = medicine.Cell();
  if (!cell) co_return Tip(T("itemnumnotenoght"));
  const int itemId = cell->cellInfo->itemId;
  const std::string name = cell->cellInfo->itemName;
  const auto reply = co_await BagLogic::SendUseCellMessage(*cell, 1, {text::Of(playerGuid)});
  if (!reply || reply->result != BagLogic::Done) co_return CloseCurPanel();
  EventManager::TriggerEvent(CommonEvent::ItemUseCallback, ItemUseResultMsg{reply->function, reply, itemId, name, 1});
}

Routine ItemTipsPage::SignInLate() {
  constexpr int late = 2;
  const MonthParams month = monthParams;
  if (month.chosenday == 0 || !month.IsMissed()) co_return;
  if (Me().isActiveMonthCard && month.totalFreeRepairTimes < TableConfig::repairSignInMaxFreeTimesMonthlyCard) {
    ActivityDataNet::sendSignIn(late, month.chosenday);
    co_return CloseCurPanel();
  }
  const auto* cost = TableMonthlySignInCostBlo::GetTableMonthlySignInCostById(month.totalRepair + 1);
  if (!cost) co_return Log::Error("the late sign-in number {} has no price", month.totalRepair + 1);
  if (co_await Confirm(Question("retroactive", T("retroactive_colorDiamonds", cost->costDiamond)))) {
    if (Coins().GetDiamond() < cost->costDiamond) {
      OfferRecharge();
    } else {
      ActivityDataNet::sendSignIn(late, month.chosenday);
    }
  }
  CloseCurPanel();
}

void ItemTipsPage::Collect() {
  const int kind = param.autoType, sceneId = param.MapId;
  if (kind < 0 || sceneId <= 0) return;
  PageManager::Instance().CloseNormalUIs();
  LogicBotManager::autoCollectType = kind;
  const auto& scene = SceneManager::Instance().currentScene;
  if (scene && scene->SceneID == sceneId) return StartCollecting();
  CommonMethod::TransferPlayerAutoPath(
      sceneId, AutoPathRule::FieldPreviewAutoPathRule, [](const AutoPathResult&) { StartCollecting(); }, true);
}
