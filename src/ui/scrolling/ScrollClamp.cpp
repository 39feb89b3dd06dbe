#include "ui/scrolling/ScrollClamp.h"

#include "engine/input/PointerEvent.h"
#include "engine/layout/Groups.h"
#include "framework/tools/UExtensions.h"

static Class<ScrollClamp> scrollClampEntry{"ScrollClamp"};

UGUITweenValue& ScrollClamp::Tween() {
  if (tween) return *tween;
  tween = node.Get<UGUITweenValue>();
  if (!tween) {
    tween = node.Add<UGUITweenValue>();
    tween->SetEnabled(false);
    tween->duration = 0.3f;
  }
  tween->onUpdate.Add({this, &ScrollClamp::Follow});
  return *tween;
}

void ScrollClamp::UpateTweenProperty(int page) {
  Tween().from = Tween().to;
  Tween().to = 1 - Ratio(page, pageCount - 1);
}

void ScrollClamp::Play() {
  Tween().ResetToBeginning();
  Tween().PlayForward();
}

void ScrollClamp::ResetPoistion() {
  CurPageIndex = 0;
  UpateTweenProperty(0);
  Tween().Sample(1, true);
  Tween().SetEnabled(false);
}

void ScrollClamp::Follow(UGUITweenValue&, float value) {
  if (value < 0.1f || value > 0.9f) {
    SetActiveEx(PointerDownObject, value > 0.9f);
    SetActiveEx(PointerUpObject, value < 0.1f);
  }
  SetPosition(Axis::Vertical, value);
}

void ScrollClamp::OnRectChanged() {
  for (Node* page : Content().node.Children()) {
    auto* place = page->Get<LayoutElement>();
    if (place) place->SetPreferred({place->Preferred().x, Viewport().Size().y});
  }
}

void ScrollClamp::OnDown(PointerEvent& event) { lastPosition = event.position; }

void ScrollClamp::OnUp(PointerEvent& event) {
  constexpr float swipe = 20;
  const auto from = std::exchange(lastPosition, {});
  if (!from || Tween().Enabled()) return;
  const float rise = event.position.y - from->y;
  const int page = CurPageIndex + (rise > swipe ? 1 : rise < -swipe ? -1 : 0);
  if (page == CurPageIndex || page < 0 || page >= pageCount) return;
  CurPageIndex = page;
  UpateTweenProperty(page);
  Play();
}

template ClassInfo& ClassInfo::Of<ScrollClamp>();
