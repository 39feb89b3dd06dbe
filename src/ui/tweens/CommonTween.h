#pragma once
#include "ui/tweens/UGUITweens.h"

// Moves a part from one place, size or turn to another, and calls back once that takes no longer:
//   Run(CommonTween::DoScale(*card, 0.3f, Vec3::one, {}, [] { ... }));
struct CommonTween {
  using Then = Callback<void()>;
  static Routine DoMove(UGUITweenPosition& o, float duration, Vec3 fromPos, Vec3 aimPos, Then callback = {});
  static Routine DoScale(UGUITweenScale& o, float duration, Vec3 fromScale, Vec3 aimScale, Then callback = {});
  static Routine DoRotation(UGUITweenRotation& o, float duration, Vec3 fromRotation, Vec3 aimRotation,
                            Then callback = {});
};
