#include "ui/scrolling/FixedBoxScroll.h"

#include "engine/input/Input.h"
#include "engine/templates/Class.h"
#include "ui/tweens/UGUITweens.h"

static Class<FixedBoxScroll> fixedBoxScrollEntry{"FixedBoxScroll"};

void FixedBoxScroll::OnFrame() {
  const bool isHeld = The<Input>().Held();
  if (isHeld && !wasHeld) downPositionX = Place();
  if (!isHeld && wasHeld) CalculatePosIndex();
  wasHeld = isHeld;

  constexpr float near = 5, fadeFrom = 170, fadeOver = 60;
  const float x = Place();
  canvasGroup->SetAlpha(Clamp01((x - fadeFrom) / fadeOver));
  if (!right->On() && std::abs(x) < near) right->SetOn(true);
  if (!left->On() && std::abs(x - Width) < near) left->SetOn(true);
}

void FixedBoxScroll::CalculatePosIndex() {
  constexpr float push = 30;
  const float x = Place(), moved = x - downPositionX;
  if (std::abs(moved) > push) return StartTween(moved > 0 ? Width : 0);
  StartTween(std::trunc(x) > Width / 2 ? Width : 0);
}

void FixedBoxScroll::StartTween(float target) {
  Node& content = scrollRect->Content().node;
  const Vec3 from = content.LocalPosition();
  scrollRect->StopMovement();
  auto& tween = UGUITweenPosition::Begin(content, std::abs(from.x - target) / 120 * 0.3f, {target, from.y, from.z});
  tween.method = Tweener::Method::EaseIn;
  tween.SetOnFinished([view = Handle<ScrollView>(scrollRect), moving = Handle<UGUITweener>(&tween)] {
    if (moving) Destroy(moving.Get());
    if (view) view->StopMovement();
  });
}

template ClassInfo& ClassInfo::Of<FixedBoxScroll>();
