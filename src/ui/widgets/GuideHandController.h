#pragma once
#include "engine/layout/Canvas.h"
#include "ui/tweens/UGUITweens.h"

// The hand that shows the player how to drag: it slides from here to there while it fades.
class GuideHandController : public Component {
 public:
  void SeTween(Vec2 from, Vec2 to, bool isWorld = false);
};
extern template ClassInfo& ClassInfo::Of<GuideHandController>();

// The hole that the mask of a guide leaves over what the player is to touch.
class GuideStencilRender : public Component {
 public:
  void Hide() { Destroy(&node); }
};
extern template ClassInfo& ClassInfo::Of<GuideStencilRender>();

// Answers each touch of a page with a small effect, and reports taps.
class ScreenClickEffect : public Component {
 public:
  Callback<void()> onClickAction;

  void OnDown(PointerEvent& event) override;
  void OnUp(PointerEvent& event) override;

 private:
  Maybe<Rect> pageTransform{this, "pageTransform"};  // what the effect is tied to; else its own node
  Setting<int> effectId{this, "effectId", 100};
  Vec2 lastClickPos;
};
extern template ClassInfo& ClassInfo::Of<ScreenClickEffect>();
