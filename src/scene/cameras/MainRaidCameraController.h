#pragma once
#include "ui/tweens/UGUITweener.h"

// The camera of the main copy's cutscenes, which flies to where a story wants it.
class MainRaidCameraController : public Component {
 public:
  static MainRaidCameraController* Instance() { return ins; }  // none until it was first switched on

  void MoveAnd2FixedCamera(float duration, Node& target, Callback<void(UGUITweener&)> onFinishedAction,
                           UGUITweener::Method tweenMethod);
  void MoveAnd2UnitFixedPos(float duration, const Node& target, float forward, float height);

  void OnCreate() override { ins = this; }
  void OnStart() override { ins = this; }

 private:
  static inline Handle<MainRaidCameraController> ins;
};
