#include "features/bag/ItemGetWayPage.h"

#include "battle/results/settlement/NormalBattleResult.h"
#include "features/bag/Events.h"
#include "features/passes/battle_pass/BattlePassData.h"
#include "features/tasks/DailyActivityManager.h"
#include "framework/switches/ModuleEnterUtility.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<ItemGetWayPageItem> rowEntry{"ItemGetWayPageItem"};
static PageClass<ItemGetWayPage> itemGetWayPageEntry{"ItemGetWayPage", PopUp};

static Routine Follow(GetWayData way) {
  if (const auto results = FindAll<NormalBattleResult>(); !results.empty()) {
    results.front()->NextClick();
    co_await Seconds(1);
  }
  if (PageManager::Instance().IsOpen("ItemTipsPage")) ClosePage("ItemTipsPage");
  if (way.JumpType0 == GetWayData::JumpType::ShopIndex) co_return OpenPage("ShoppingPage", way.jumpId);
  EventManager::TriggerEvent(CommonEvent::GetWay_Jump, way.jumpId);
}

// The row may go with the pages that close on the way.
void ItemGetWayPageItem::OnClickJumpTo() { CoroutineManager::Instance().Run(Follow(data)); }

void ItemGetWayPage::DoOpen() {
  QXPage::DoOpen();
  DailyActivityManager::RequestDailyActivityList();  // it tells which features are open today
  On(CommonEvent::GetWay_Jump, &ItemGetWayPage::Jump);
}

void ItemGetWayPage::Jump(int targetId) {
  if (!node.ActiveInTree()) return;
  if (!BattlePassData::Instance().GetOpenStateById(targetId)) {
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("notopenyield");
  }
  Close();
  PageManager::Instance().CloseNormalUIs();
  ModuleEnterUtility::EnterModule(targetId, true);
}
