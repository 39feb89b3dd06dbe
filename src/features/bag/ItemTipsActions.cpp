#include "base/Log.h"
#include "data/items/ItemAmounts.h"
#include "data/items/Purchase.h"
#include "features/bag/BagData.h"
#include "features/bag/BagExtraFunction.h"
#include "features/bag/BagLogic.h"
#include "features/bag/ItemTipsPage.h"
#include "features/bag/JumpToResource.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/common.h"
#include "queries/TableItemBlo.h"
#include "ui/GlobalLazyMessageManager.h"

namespace {
Answer Question(std::string title, std::string content) {
  return Confirm(
      {.title = std::move(title), .content = std::move(content), .destorySame = true, .boxType = BoxType::TwoButtom});
}
}

void ItemTipsPage::Consign() {
  if (!cell || !cell->isFill) return;
  const auto& info = *cell->cellInfo;
  auto& tips = GlobalLazyMessageManager::Instance();
  if (cell->IsBind()) return tips.CreateGlobalPopTip("ItemTips_btn_bindSeal");
  if (ServerTimerTool::CurrentUTCJavaTime() < info.itemSellCD) return tips.CreateGlobalPopTip("ItemTips_btn_ItemCd");
  if (TableItemBlo::GetItemCanDeal(info.itemId)) OpenPage("PlayerShopMainPage");
}

Routine ItemTipsPage::RecycleCell() {
  const auto sold = cell;
  if (!sold || !sold->isFill) co_return;
  const std::string name = sold->cellInfo->itemName;
  const bool isValuable = sold->cellInfo->itemType == msg::ItemBaseType::ITEM && sold->cellInfo->quality >= 4;
  if (isValuable) {
    const std::string question = T("BagRecycleTipContent", T("BagRecycleHightItem"));
    if (!co_await Question(T("recycleTitle"), question)) co_return;
  }
  const auto reply = co_await BagLogic::SendSellCell({sold});
  if (reply && reply->result == BagLogic::Done) Tip(T("itemMoveToRecycle", name));
  CloseCurPanel();
}

void ItemTipsPage::GemClick() {
  if (!param.onGemClick) return;
  param.onGemClick();
  CloseCurPanel();
}

Routine ItemTipsPage::Move(int targetBag) {
  if (cell && cell->isFill) co_await BagLogic::SendCellMoveMessage(*cell, targetBag);
  CloseCurPanel();
}

Routine ItemTipsPage::BuyBack() {
  const auto sold = cell;
  if (!sold || !sold->isFill) co_return;
  const int id = sold->cellInfo->itemId, type = sold->cellInfo->itemType;
  const int ownBag = CommonMethod::GetItemBagType(id);
  if (ownBag == msg::BagType::COMMON_TASK_BAG) {
    Tip(T("taskItemCantRecycle"));
    co_return;
  }
  const int64_t total = int64_t(BagExtraFunction::PriceBuyBackPrice(id, type)) * sold->Count;
  const std::string price = BagExtraFunction::GetRecycleBuyBackPriceText(id, type) + text::Of(total);
  const std::string question = T("recycleGetOutContent", sold->cellInfo->itemName, price);
  if (!co_await Question(T("recycleGetOutTitle"), question)) co_return;
  if (co_await Pay(BagExtraFunction::PriceOutCoinType(id, type), total)) co_await Move(ownBag);
}

void ItemTipsPage::ShowWays() {
  CommonMethod::CommonOpenItemGetWay(msg::ItemBase{.id = param.itemId, .type = param.itemBaseType});
}

Routine ItemTipsPage::BindCell() {
  if (cell && cell->isFill) co_await BagLogic::SendItemBind(*cell);
  CloseCurPanel();
}

// Into the warehouse that is open, else into the first that has room. If none has, the server says so.
void ItemTipsPage::Store() {
  const auto* target = Bag().GetItemContainer(param.bagType);
  if (target && !target->AnyNotFill()) {
    for (const auto* other : Bag().GetWareHouseBagList()) {
      if (!other->AnyNotFill()) continue;
      target = other;
      break;
    }
  }
  Run(Move(target ? target->BagType : param.bagType));
}
void ItemTipsPage::Unstore() {
  if (cell && cell->isFill) Run(Move(CommonMethod::GetItemBagType(cell->cellInfo->itemId)));
}

Routine ItemTipsPage::UseMedicine() {
  if (cell && !cell->isFill) {  // used up: there may be another stack
    cell = Bag().GetBagCell(CommonMethod::GetItemBagType(param.itemId), param.itemId, msg::ItemBaseType::ITEM);
  }
  if (!cell) {
    Tip(T("itemnumnotenoght"));
    co_return;
  }
  const std::string name = cell->cellInfo->itemName;
  const auto reply = co_await BagLogic::SendUseCellMessage(*cell, 1, {text::Of(playerGuid)});
  if (reply && reply->result == BagLogic::Done) {
    const ItemUseResultMsg result{reply->function, reply, param.itemId, name, 1};
    EventManager::TriggerEvent(CommonEvent::ItemUseCallback, result);
  } else {
    CloseCurPanel();
  }
}

void ItemTipsPage::Cancel() {
  if (Page* current = PageManager::Instance().CurrentPage()) current->Close();
}
void ItemTipsPage::SignInLate() { NOT_BUILT("signing in for a missed day"); }
void ItemTipsPage::Collect() { NOT_BUILT("collecting by itself in the field"); }
