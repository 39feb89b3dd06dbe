#include "ui/scrolling/ScrollClamp.h"

#include "base/maths/TInt.h"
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

void ScrollClamp::ResetPoistion() { SetPosition(Axis::Vertical, 1); }

void ScrollClamp::Follow(UGUITweenValue&, float value) {
  if (value < 0.1f || value > 0.9f) {
    SetActiveEx(PointerDownObject, value > 0.9f);
    SetActiveEx(PointerUpObject, value < 0.1f);
  }
  ScrollView::SetPosition(Axis::Vertical, value);
}

void ScrollClamp::SetPosition(Axis axis, float value) {
  if (axis == Axis::Horizontal) return ScrollView::SetPosition(axis, value);
  CurPageIndex = IntMath::RoundToInt((1 - value) * static_cast<float>(pageCount - 1));
  UpateTweenProperty(CurPageIndex);
  Tween().Sample(1, true);
  Tween().SetEnabled(false);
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
