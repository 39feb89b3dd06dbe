#include "features/recruit/limited/LimitedPageView.h"

static Class<LimitedPageScroll> limitedPageScrollEntry{"LimitedPageScroll"};

void LimitedPageScroll::OnCreate() {
  rect->SetInertia(false);
  rect->SetDragBeginAction({this, &LimitedPageScroll::BeginDrag});
  rect->SetDragEndAction({this, &LimitedPageScroll::EndDrag});
  rect->onChange.Add([this](Vec2) { Follow(); });
}

// A page that comes back puts its strip where it was.
void LimitedPageScroll::Follow() {
  if (rect->IsDragging() || IsMoving()) return;
  const int index = LimitedPageScroll::Target(0, Place());
  if (std::exchange(curItemIdx, index) != index) OnSettled();
}

std::vector<const Rect*> LimitedPageScroll::Items() const {
  std::vector<const Rect*> items;
  for (const Node* item : rect->Content().node.Children())
    if (item->Active() && item->rect) items.push_back(item->rect);
  return items;
}

float LimitedPageScroll::ItemWidth() const {
  const auto items = Items();
  if (items.size() > 1) return items[1]->Anchored().x - items[0]->Anchored().x;
  return items.empty() ? 0 : items[0]->Size().x;
}

void LimitedPageScroll::BeginDrag() {
  gliding.Stop();
  beginPosX = Place();
}

void LimitedPageScroll::EndDrag() { MoveToTarget(Target(beginPosX, Place())); }

int LimitedPageScroll::Target(float, float to) const {
  return ItemWidth() > 0 ? static_cast<int>(std::lround(to / ItemWidth())) : 0;
}

void LimitedPageScroll::MoveToTarget(int index) {
  gliding.Stop();
  gliding = Run(Glide(std::clamp(index, 0, std::max(static_cast<int>(Items().size()) - 1, 0))));
}

Routine LimitedPageScroll::Glide(int index) {
  Rect& strip = rect->Content();
  const float target = -ItemWidth() * static_cast<float>(index);
  while (std::abs(strip.Anchored().x - target) > 1) {
    strip.SetAnchored({(strip.Anchored().x + target) / 2, strip.Anchored().y});
    co_await NextFrame{};
  }
  strip.SetAnchored({target, strip.Anchored().y});
  rect->StopMovement();
  curItemIdx = index;
  OnSettled();
}

// --- the limited pool

void LimitedPageView::InitPageView(int count) {
  cards = count;
  if (CurrentIndex() >= cards) MoveToTarget(cards - 1);  // that one has gone
  OnValueChanged();
}

int LimitedPageView::Target(float from, float to) const {
  const float moved = std::abs(to - from);
  if (moved >= ItemWidth()) return LimitedPageScroll::Target(from, to);
  if (moved <= ItemWidth() / 4) return CurrentIndex();
  return CurrentIndex() + (to > from ? 1 : -1);
}

void LimitedPageView::Step(int by) {
  const int next = CurrentIndex() + by;
  if (!IsMoving() && next >= 0 && next < cards) MoveToTarget(next);
}

void LimitedPageView::OnSettled() {
  OnValueChanged();
  onCard(CurrentIndex());
}

void LimitedPageView::OnValueChanged() {
  slide_L.SetActive(CurrentIndex() > 0);
  slide_R.SetActive(CurrentIndex() + 1 < cards);
}
