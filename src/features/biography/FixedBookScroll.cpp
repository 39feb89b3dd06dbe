/*
 * Moves the content to the nearest shelf once the player lets go. Each frame compares the input
 * with the frame before, and the change from held to released starts a tween to the resting place.
 */
#include "features/biography/FixedBookScroll.h"

#include "engine/input/Input.h"
#include "ui/tweens/UGUITweens.h"

static Class<FixedBookScroll> fixedBookScrollEntry{"FixedBookScroll"};

void FixedBookScroll::OnFrame() {
  const bool isHeld = The<Input>().Held();
  if (std::exchange(wasHeld, isHeld) && !isHeld) CalculatePosIndex();
}

float FixedBookScroll::RestingPlace(float y) {
  // The extra 1 sends an exact half back: 142 rests at 0, 143 at 284, and 426 (142 past the second
  // shelf) at 284.
  constexpr int halfWay = shelfPitch / 2 + 1;
  const int place = ToInt(y), shelf = place / shelfPitch * shelfPitch;
  return static_cast<float>(place - shelf < halfWay ? shelf : shelf + shelfPitch);
}

void FixedBookScroll::CalculatePosIndex() { StartTween(RestingPlace(scrollRect->Content().Anchored().y)); }

void FixedBookScroll::StartTween(float target) {
  // The time grows with the distance, so the average speed stays the same: 142 units take 0.3 s,
  // 71 take 0.15 s.
  constexpr float secondsForHalf = 0.3f, half = shelfPitch / 2;
  Rect& content = scrollRect->Content();
  const Vec2 from = content.Anchored();
  scrollRect->StopMovement();
  auto& tween =
      UGUITweenPosition::Begin(content.node, std::abs(from.y - target) / half * secondsForHalf, {from.x, target, 0});
  tween.method = EaseMethod::EaseIn;
  tween.SetOnFinished({&*scrollRect, &ScrollView::StopMovement});
}
