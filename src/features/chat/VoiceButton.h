#pragma once
#include "engine/nodes/Component.h"

// Records a voice message while it is held; a slide upwards drops it. Whoever owns it says what happens:
//   voice->Init({this, &ChatTab::ShowRecording}, {this, &ChatTab::EndRecording}, {this, &ChatTab::ShowCancel});
class VoiceButton : public Component {
 public:
  Callback<void()> downAction;
  Callback<void(bool isCancel)> upAction, dragAction;  // `isCancel`: it is dropped, or would be now
  bool isVoiceRecording = false, activeState = true;

  void Init(Callback<void()> down, Callback<void(bool isCancel)> up, Callback<void(bool isCancel)> drag);

  void OnDown(PointerEvent& event) override;
  void OnUp(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnFrame() override;
  void OnDisable() override;

 private:
  void Press(int pointerId, float height);
  void End(bool isCancel);
  bool IsCancelledAt(const PointerEvent& event) const;

  struct Held {
    int pointerId;
    float height;  // where the finger came down
    double since;
  };
  std::optional<Held> held;
  double recorded = 0;  // seconds
};
