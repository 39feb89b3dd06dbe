#include "ui/tabs/TabItem.h"

#include "base/Text.h"
#include "engine/widgets/BlankLook.h"
#include "framework/tools/UExtensions.h"
#include "tables/TableScrollsSystem.h"
#include "ui/tabs/TabLooks.h"

static Class<TabItem> tabItemEntry{"TabItem", {{"OnClick", static_cast<void (TabItem::*)()>(&TabItem::OnClick)}}};

void TabItem::SetData(int id, const TableScrollsSystem& scrollItem, bool unlocked, int isGetReward,
                      Clicked OnClickTab) {
  scrollId = id;
  icons = scrollItem.icon;
  isUnLock = unlocked;
  clickTabEvent = std::move(OnClickTab);
  TabLooks::SetCaption({scrollName}, scrollItem.name);
  RefreshRed(isGetReward);
}

void TabItem::RefreshRed(int isGetReward) { SetActiveEx(red, isGetReward == 0 && isUnLock); }

void TabItem::RefreshState(int selectId) {
  const bool isSelected = selectId == scrollId;
  TabLooks::ShowOnly({select, UnSelectUnLock, UnSelectLock}, isSelected ? 0 : isUnLock ? 1 : 2);
  ShowIcon(isSelected);
}

void TabItem::ShowIcon(bool isSelected) {
  const auto names = text::Split(icons, ";");
  if (!icon || names.empty()) return;
  icon->SetSpriteName(isSelected || names.size() == 1 ? names[0] : names[1]);
  if (Image* image = icon->Image()) image->SetNativeSize();
}

void TabItem::OnClick() {
  if (!clickTabEvent) return Log::Error("ClickEvent is null");
  clickTabEvent(scrollId);
}

void TabItem::Blank(Node& node) {
  using namespace TabLooks;
  BlankButton(node);
  BlankFace(node, Look::Plain, "UnSelectUnLock");
  BlankFace(node, Look::Locked, "UnSelectLock");
  BlankFace(node, Look::Selected, "select");
  BlankLabel(node, "", "scrollName").SetColor(theme::Cream);
  BlankDot(node, "red");
}

template ClassInfo& ClassInfo::Of<TabItem>();
