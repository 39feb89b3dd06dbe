/*
 * Places one portrait on the line by its progress and tweens it to the next place. The progress
 * field takes the target at once, while the tween still runs, so later calls compare with where
 * the portrait is going, not with where it is drawn.
 */
#include "battle/panels/order/SequentialItem.h"

#include "battle/units/BattleHero.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/tweens/UGUITweens.h"

void SequentialItem::Init(BattleHero* hero) {
  unit = hero;
  // Below zero, so the first Reach finds it not yet on the line and lets it grow in place.
  progress = -0.5;
  node.rect->SetAnchored({0, !hero ? 0.f : hero->camp == FightCampEnum::Left ? 5.f : -5.f});
  node.SetActive(false);
  if (!hero || !icon) return;
  ShowFace(*icon, hero->hero2dImage);
}

// Progress 0.5 on a parent 800 wide gives x -400.
float SequentialItem::XOf(double at) const { return -node.Parent()->rect->Size().x * static_cast<float>(at); }

void SequentialItem::SetProgress(double value) {
  progress = value;
  UGUITweenX::Begin(node, 0, XOf(value));
  UGUITweenAlpha::Begin(node, 0, 1);
}

void SequentialItem::Slide(double from, double to) {
  SetProgress(from);
  UGUITweenX::Begin(node, 0.1f, XOf(progress = to));
}

void SequentialItem::MoveTo(double to) { Slide(progress, to); }

void SequentialItem::Reach(double to) {
  node.SetActive(true);
  // From 0.5 a target of 0.6 is reached by sliding, while 0.4 lies behind and makes it grow in
  // anew.
  if (progress > 0 && to >= progress) return MoveTo(to);
  SetProgress(to);
  node.SetLocalScale({0.01f, 0.01f, 1});
  UGUITweenScale::Begin(node, 0.2f, Vec3::one).animationCurve = Curve();
}

void SequentialItem::FadeOut() {
  Slide(1, 1.2);
  UGUITweenAlpha::Begin(node, 0.4f, 0);
}

void SequentialItem::Pop() {
  node.SetLocalScale(Vec3::one);
  UGUITweenScale::Begin(node, 0.5f, {1.2f, 1.2f, 1}).animationCurve = Curve{.keys = {{0, 0}, {0.5f, 1}, {1, 0}}};
}
