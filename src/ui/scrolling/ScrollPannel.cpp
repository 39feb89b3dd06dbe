#include "ui/scrolling/ScrollPannel.h"

#include "base/Clock.h"

static Class<ScrollPannel> scrollPannelEntry{"ScrollPannel"};

void ScrollPannel::Blank(Node& node) {
  ScrollView::BlankAcross(node);
  node.Add<ScrollView>().SetVertical(false);
  ScrollIndexBar::BlankBelow(node, "indexBar");
}

ScrollView& ScrollPannel::Scroll() {
  if (!scroll) scroll = &node.GetOrAdd<ScrollView>();
  return *scroll;
}

void ScrollPannel::OnStart() {
  Scroll().SetMovement(ScrollView::Movement::Clamped);
  Scroll().SetInertia(false);
  lastSwitchTime = TheClock().time;
}

void ScrollPannel::InitScroll() {
  const auto count = static_cast<int>(std::ranges::count_if(Content().node.Children(), &Node::Active));
  if (std::exchange(itemCount, count) == count) return;
  curIndex = GetCurrentIndex();
  if (!moving || moveToIndex >= count) SetAutoMove(curIndex);
  if (indexBar) indexBar->InitBar(curIndex, count);
}

int ScrollPannel::GetCurrentIndex() {
  const int nearest = ToInt(Ratio(-Content().Anchored().x, ItemSize()) + 0.5f);
  return std::clamp(nearest, 0, std::max(itemCount - 1, 0));
}

void ScrollPannel::SetAutoMove(int index) {
  moveToIndex = index;
  endPos = -ItemSize() * static_cast<float>(index);
  turnBackSpeed = std::abs(endPos - Content().Anchored().x) / turnBackTime;
  moving = true;
}

void ScrollPannel::OnFrame() {
  if (moving) Move();
  if (AutoSwitch && TheClock().time - lastSwitchTime >= SwitchTimmer) Switch();
}

void ScrollPannel::Move() {
  Vec2 at = Content().Anchored();
  moving = std::abs(endPos - at.x) > 1;
  at.x = moving ? MoveTowards(at.x, endPos, turnBackSpeed * TheClock().delta) : endPos;
  Content().SetAnchored(at);
  ShowIndex();
}

void ScrollPannel::Switch() {
  lastSwitchTime = TheClock().time;
  if (curMoveDir > 0 ? curIndex >= itemCount - 1 : curIndex <= 0) curMoveDir = -curMoveDir;
  SetAutoMove(itemCount < 2 ? 0 : std::clamp(curIndex + curMoveDir, 0, itemCount - 1));
}

void ScrollPannel::ShowIndex() {
  curIndex = GetCurrentIndex();
  if (indexBar) indexBar->SetIndex(curIndex);
}

void ScrollPannel::OnBeginDrag(PointerEvent& event) { Scroll().OnBeginDrag(event); }

void ScrollPannel::OnDrag(PointerEvent& event) {
  Scroll().OnDrag(event);
  ShowIndex();
  lastSwitchTime = TheClock().time;
  moving = false;
}

void ScrollPannel::OnEndDrag(PointerEvent& event) {
  Scroll().OnEndDrag(event);
  SetAutoMove(GetCurrentIndex());
}

template ClassInfo& ClassInfo::Of<ScrollPannel>();
