#pragma once
#include "ui/tweens/Tweener.h"

// The tweens that artists put into scenes and templates. They tell nobody of their end: they just switch off.
//   ArtTweenPosition::Begin(camera, 0.5f, place, true);
//   tween.ResetToBeginning();  tween.PlayForward();
class ArtTweener : public Tweener {
 public:
  int direction() { return AmountPerDelta() < 0 ? -1 : 1; }

  template <class T>
  static T& AddMissingComponent(Node& node) {
    return node.GetOrAdd<T>();
  }
};
