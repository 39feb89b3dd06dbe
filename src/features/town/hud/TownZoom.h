#pragma once
#include "engine/widgets/Button.h"
#include "ui/tweens/UGUITweens.h"

// Fades the buttons while the player looks closer at the scene, and offers the way back.
class TownZoom : public Component {
 public:
  static bool isInScaleMode() { return instance && instance->m_RevertScaleButton->node.ActiveInTree(); }
  static void ShowWayBack(bool show);  // not in pictures that are shared

 private:
  void OnCreate() override { instance = this; }
  void OnFrame() override;
  void Fade(bool in);
  void OnRevertScaleClick();

  static inline Handle<TownZoom> instance;
  Ui<UGUITweenAlpha> m_tweenAlpha{this, "m_tweenAlpha"};
  Ui<Button> m_RevertScaleButton{this, "m_RevertScaleButton", &TownZoom::OnRevertScaleClick};
  float m_timer = 0;
};
