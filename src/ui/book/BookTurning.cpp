#include "base/Clock.h"
#include "engine/input/Input.h"
#include "ui/book/BookStandLone.h"

using enum FlipModeStandLone;

static float AngleOf(Vec2 way) { return ToDegrees(std::atan2(way.y, way.x)); }

static Vec2 Within(Vec2 point, Vec2 centre, float radius) {
  const float distance = Length(point - centre);
  return distance <= radius ? point : centre + (point - centre) * (radius / distance);
}

void BookStandLone::BeginTurn(FlipModeStandLone direction, Vec2 point) {
  turn = Turn::Held;
  mode = direction;
  f = point;
  isOnePageTurn = followsPointer = false;
  const float side = mode == RightToLeft ? 0 : 1;
  NextPageClip->rect->SetPivot({side, 0.12f});
  ClippingPlane->rect->SetPivot({1 - side, 0.35f});
  Left->rect->SetPivot({side, 0});
  if (enableShadowEffect) (mode == RightToLeft ? Shadow : ShadowLTR)->SetActive(true);
}

// The corner stays within the page's reach from both ends of the spine.
Vec2 BookStandLone::Calc_C_Position(Vec2 followLocation) const {
  return Within(Within(followLocation, sb, radius1), st, radius2);
}

// The fold runs half way between where the corner is and where it was, and never crosses the spine.
BookStandLone::Fold BookStandLone::Calc_T0_T1_Angle(Vec2 corner, Vec2 bookCorner) const {
  const Vec2 middle = (corner + bookCorner) / 2, out = bookCorner - middle;
  float x = middle.x - out.y * std::tan(ToRadians(AngleOf(out)));
  if ((x - sb.x) * (bookCorner.x - sb.x) < 0) x = sb.x;
  const Vec2 foot{x, sb.y};
  // A corner that is drawn along the lower edge folds the page straight up.
  return {foot, Length(foot - middle) < 0.01f ? -90 : AngleOf(foot - middle)};
}

void BookStandLone::Put(Node& part, Vec2 point, float angle) const {
  part.SetRotation(Panel().node.Rotation() * Quat::Euler({0, 0, angle}));
  part.SetPosition(Panel().node.ToWorld({point.x, point.y, 0}));
}

// Moves the masks to the fold and the leaf's back to the corner. What lies flat stays where it is.
void BookStandLone::Curl(Vec2 followLocation) {
  const bool forwards = mode == RightToLeft;
  Node &front = forwards ? *Left : *Right, &back = forwards ? *Right : *Left;
  Node &beneath = forwards ? *RightNext : *LeftNext, &shadow = forwards ? *Shadow : *ShadowLTR;
  f = followLocation;
  c = Calc_C_Position(f);
  const Fold fold = Calc_T0_T1_Angle(c, forwards ? ebr : ebl);
  const float tilt = (fold.angle < 0 ? fold.angle + 180 : fold.angle) - 90;

  const Vec2 resting = transformPoint(beneath.Position());
  Put(*ClippingPlane, fold.foot, tilt);
  Put(*NextPageClip, fold.foot, tilt);
  Put(front, resting, 0);
  Put(beneath, resting, 0);
  Put(back, c, fold.foot == c ? 0 : AngleOf(fold.foot - c) - (forwards ? 0 : 180));
  Put(shadow, fold.foot, tilt);
  front.SetIndex(0);
}

void BookStandLone::UpdateBookRTLToPoint(Vec2 followLocation) {
  mode = RightToLeft;
  Left->SetParent(ClippingPlane);
  Right->SetParent(ClippingPlane);
  RightNext->SetParent(NextPageClip);
  Shadow->SetParent(Right);
  Shadow->SetIndex(-1);
  Curl(followLocation);
}

void BookStandLone::BeforeUpdatePosition() {
  Left->SetParent(ClippingPlane);
  LeftNext->SetParent(NextPageClip);
  ShadowLTR->SetParent(Left);
  ShadowLTR->SetIndex(-1);
}

void BookStandLone::UpdateBookLTRToPoint(Vec2 followLocation) {
  Right->SetParent(ClippingPlane);
  BeforeUpdatePosition();
  UpdateBookLTRToPointCopy(followLocation);
}

void BookStandLone::UpdateBookLTRToPointCopy(Vec2 followLocation) {
  mode = LeftToRight;
  Curl(followLocation);
}

void BookStandLone::UpdateBook(Vec2 followLocation) {
  if (mode == RightToLeft) {
    UpdateBookRTLToPoint(followLocation);
  } else {
    UpdateBookLTRToPoint(followLocation);
  }
}

void BookStandLone::ReleasePage() {
  if (turn != Turn::Held) return;
  const Vec2 from = mode == RightToLeft ? ebr : ebl, to = mode == RightToLeft ? ebl : ebr;
  turn = Length(c - from) < Length(c - to) ? Turn::FallingBack : Turn::Completing;
  glide = Run(TweenTo(turn == Turn::Completing ? to : from));
}

Routine BookStandLone::TweenTo(Vec2 to) {
  constexpr int steps = 6;
  const Vec2 step = (to - f) / steps;
  for (int i = 1; i < steps; ++i) {
    UpdateBook(f + step);
    co_await Seconds(0.025f);
  }
  glide = {};
  EndTurn();
}

// Also for a turn that is cut short, by the next one or because the book was hidden.
void BookStandLone::EndTurn() {
  if (turn == Turn::None) return;
  std::exchange(glide, {}).Stop();
  const bool completes = std::exchange(turn, Turn::None) == Turn::Completing || isOnePageTurn;
  for (Node* slot : {LeftNext.Get(), RightNext.Get(), Left.Get(), Right.Get()}) {
    slot->SetParent(&Panel().node);
    slot->SetIndex(0);  // beneath the masks of the next turn
  }
  for (Node* part : {Left.Get(), Right.Get(), Shadow.Get(), ShadowLTR.Get(), leftBackground.Get()}) {
    part->SetActive(false);
  }
  if (std::exchange(isChangeChapter, false)) DelateObjectBack(*Right);
  if (completes) {
    Flip();
  } else {
    UpdatePages();
  }
}

void BookStandLone::Flip() {
  if (!isOnePageTurn) {
    currentPage += mode == RightToLeft ? 2 : -2;
    UpdatePages();
  }
  OnFlip.Fire();
}

void BookStandLone::OnEnable() { EndTurn(); }

std::optional<Vec2> BookStandLone::PointerAt(Vec2 screen) const {
  Canvas* above = CanvasOf(node);
  return ScreenToLocal(Panel(), screen, above ? above->PointerCamera() : nullptr);
}

void BookStandLone::OnMouseDragRightPage() { TakeHold(&BookStandLone::DragRightPageToPoint); }
void BookStandLone::OnMouseDragLeftPage() { TakeHold(&BookStandLone::DragLeftPageToPoint); }

void BookStandLone::TakeHold(void (BookStandLone::*drag)(Vec2)) {
  const auto pointer = PointerAt(The<Input>().Pointer());
  if (!interactable || !pointer || turn == Turn::Held) return;
  (this->*drag)(*pointer);
  followsPointer = true;
}

void BookStandLone::OnMouseRelease() {
  if (interactable && followsPointer) ReleasePage();
}

void BookStandLone::OnBeginDrag(PointerEvent& event) {
  if (PointerAt(event.pressPosition).value_or(sb).x < sb.x) {
    OnMouseDragLeftPage();
  } else {
    OnMouseDragRightPage();
  }
}

void BookStandLone::OnFrame() {
  if (turn != Turn::Held || !followsPointer || !interactable) return;
  if (const auto pointer = PointerAt(The<Input>().Pointer())) UpdateBook(Lerp(f, *pointer, TheClock().delta * 10));
}
