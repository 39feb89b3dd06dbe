#include "features/welfare/carnival/TabBtnItem.h"

#include "framework/events/EventManager.h"
#include "framework/tools/UExtensions.h"
#include "ui/Events.h"
#include "ui/tabs/TabLooks.h"

static Class<TabBtnItem> tabBtnItemEntry{"TabBtnItem", {{"TabBtnItemBtnClick", &TabBtnItem::TabBtnItemBtnClick}}};

void TabBtnItem::Init(int day, std::string_view dayStr) {
  curId = day;
  TabLooks::SetCaption({unSelectLable, selectLable, lockSelectLable}, dayStr);
  SetState(Locked);
  RefershRedPoint(false);
}

void TabBtnItem::SetState(int state) {
  if (state < Unselected || state > Locked) return;
  TabLooks::ShowOnly({unSelect, select, lockSelect}, state);
  SetActiveEx(unSelectLable, state == Unselected);
  SetActiveEx(selectLable, state == Selected);
  SetActiveEx(lockSelectLable, state == Locked);
}

void TabBtnItem::SetData(Tasks carnivalTasks) {
  static constexpr int rewardWaits = 1;
  RefershRedPoint(std::ranges::any_of(carnivalTasks, [](const auto& task) { return task->taskState == rewardWaits; }));
  curCarnivalTasks = std::move(carnivalTasks);
  SetState(Unselected);
}

void TabBtnItem::RefershRedPoint(bool isShow) { SetActiveEx(tabRedPoint, isShow); }

void TabBtnItem::TabBtnItemBtnClick() {
  if (!curCarnivalTasks) return;
  EventManager::TriggerEvent(CommonEvent::ACTIVITY_SERVECARNIVAL_TABITEM, Tasks(*curCarnivalTasks), curId);
}

void TabBtnItem::Blank(Node& node) {
  using namespace TabLooks;
  BlankButton(node);
  BlankFace(node, Look::Plain, "unSelect", "unSelectLable");
  BlankFace(node, Look::Selected, "select", "selectLable");
  BlankFace(node, Look::Locked, "lockSelect", "lockSelectLable");
  BlankDot(node, "tabRedPoint");
}

template ClassInfo& ClassInfo::Of<TabBtnItem>();
