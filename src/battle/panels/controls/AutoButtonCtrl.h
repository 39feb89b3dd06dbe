#pragma once
#include "render/effects/OneShotObject.h"
#include "ui/tweens/UGUITweens.h"

// Points a new player at the auto button, and lets that button pulse while the battle plays itself.
class AutoButtonCtrl : public Component {
 public:
  static constexpr const char* FIRST_AUTO_TIP_STR = "FirstAutoTip";

  void OnBattleBegin();
  void OnStart() override { Pulse(isAuto); }
  void OnFrame() override;

 private:
  void Pulse(bool isOn);

  Needs<UGUITweenScale> tweener{this};
  Ui<OneShotObject> firstAutoTip{this, "firstAutoTip"};
  bool isAuto = false;
};
