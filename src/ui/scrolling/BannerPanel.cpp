#include "ui/scrolling/BannerPanel.h"

#include "base/Clock.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Image.h"

void BannerPanel::Blank(Node& node) {
  BlankPanel(node, BlankLook::Painted(theme::Paint::None, {400, 140}));
  Node& content = MakeNode("Content", &node);
  content.rect->Stretch();
  content.Add<Mask>();
  ScrollIndexBar::BlankBelow(node, "IndexBar");
}

Rect& BannerPanel::Content() { return content ? *content : node.GetOrAdd<Rect>(); }

void BannerPanel::StartOver() {
  curIndex = std::clamp(curIndex, 0, std::max(Count() - 1, 0));
  moving = false;
  if (IndexBar) IndexBar->InitBar(curIndex, Count());
}

void BannerPanel::ShowIndex(int index) {
  curIndex = index;
  if (IndexBar) IndexBar->SetIndex(index);
}

void BannerPanel::RestartTimer() { lastSwitchTime = TheClock().time; }

bool BannerPanel::TakeTurn() {
  if (TheClock().time - lastSwitchTime < SwitchTimeDuration) return false;
  RestartTimer();
  return Count() > 1;
}
