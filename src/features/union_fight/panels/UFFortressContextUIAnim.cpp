/*
 * Opens a fan of buttons and keeps it within the screen. Play sets the clock, OnFrame advances it
 * and hands the progress to Place, and SetEndPosition clears it with the fan fully open.
 * OnLateFrame moves the whole node and its circle whether or not the clock runs.
 */
#include "features/union_fight/panels/UFFortressContextUIAnim.h"

#include "base/Clock.h"
#include "engine/layout/Canvas.h"
#include "engine/templates/Class.h"

static Class<UFFortressContextUIAnim> fortressContextAnimEntry{"UFFortressContextUIAnim"};

// Begins 0.3 seconds in: with the default duration of 0.45 the first frame shows the fan at least
// two thirds open.
void UFFortressContextUIAnim::Play() { startTime = 0.3f; }

void UFFortressContextUIAnim::SetEndPosition() {
  startTime.reset();
  Place(1, {});
}

void UFFortressContextUIAnim::OnFrame() {
  if (!startTime) return;
  // Tested before the clock advances, so a frame at full size with the shake precedes the one that
  // settles without it.
  if (*startTime > animDuration) return SetEndPosition();
  *startTime += TheClock().delta;
  Place(Clamp01(*startTime / animDuration), lastShake);
}

// Beside the bars of the fight that lie along the screen's edges.
void UFFortressContextUIAnim::OnLateFrame() {
  constexpr float left = 0, below = 20, right = 210, above = 140, halfButton = 28;
  Canvas* canvas = node.GetAbove<Canvas>();
  if (!canvas) return;
  const Rect& screen = *canvas->Root().node.rect;
  const Area area = screen.Area();
  const float reach = *radius + halfButton;
  Vec3 middle = screen.node.ToLocal(node.Parent()->Position());
  middle.x = std::clamp(middle.x, area.x + left + reach, area.Max().x - right - reach);
  // The fan opens upwards, so below it needs room for half a button only.
  middle.y = std::clamp(middle.y, area.y + below + halfButton, area.Max().y - above - reach);
  node.SetPosition(screen.node.ToWorld(middle));
  if (BgCircle) BgCircle->node.SetPosition(node.Position());
}

void UFFortressContextUIAnim::Place(float t, const Vec3& shake) {
  // The extra step keeps buttons off the horizontal: three active children stand at 45, 90 and 135
  // degrees, from left to right.
  const float step = ToRadians(180) / static_cast<float>(std::ranges::count_if(node.Children(), &Node::Active) + 1);
  for (float angle = 0; Node * child : node.Children()) {
    if (!child->Active()) continue;
    angle += step;
    child->SetLocalPosition(*centerPoint + (Vec3{-std::cos(angle), std::sin(angle), 0} * *radius + shake) * t);
  }
  if (!BgCircle) return;
  BgCircle->node.SetLocalScale({t, t, 1});
  BgCircle->SetColor(BgCircle->Color().WithAlpha(t));
}
