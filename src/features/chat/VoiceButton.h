#pragma once
#include "base/Log.h"
#include "engine/nodes/Component.h"

// Records a voice message while it is held. Whoever owns it says what happens.
class VoiceButton : public Component {
 public:
  Callback<void()> downAction;
  Callback<void(bool isCancel)> upAction, dragAction;
  bool isVoiceRecording = false, activeState = true;
  double pressMinSeconds = 1, pressMaxSeconds = 30;

  void OnDown(PointerEvent&) override { NOT_BUILT("recording voice messages"); }
};
