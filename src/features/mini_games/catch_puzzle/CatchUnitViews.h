#pragma once
#include "ui/effects/UIEffectManager.h"

// The runaway on the board. It dives, and comes up where it went.
class CatchUnitUIAI : public Component {
 public:
  void Init();
  void SetPostion();  // to the middle of the cell that it hangs in now
  void PlayFailEffect();
  void PlaySuccessEffect();

 private:
  void PlayNormalEffect();
  void OnSwims(Node& effect) { normalObj = effect; }
  void HideNormal() const { ShowNormal(false); }
  void ShowNormal(bool isShown) const;
  void InvokePlayEffect();
  void Vanish();
  void Fade(float alpha);
  Routine SmoothMove();

  Handle<Node> normalObj;
  UIEffectManager::Effect normalEffect;  // it swims
  float moveTime = 100;                  // how long it stays under water
  bool isInited = false;                 // it has been placed
  Running move;
  Setting<float> testTime{this, "testTime", 0.4f};  // after the mines
};

// A mine on the board.
class CatchUnitUINavy : public Component {
 public:
  void Init() { PlayDownEffect(); }
  void SetPostion(Vec3 pos) { node.SetLocalPosition(pos); }
  void PlayBoomEffect();

 private:
  void PlayDownEffect();
  void PlayFloatEffect();
  void OnBoom();

  UIEffectManager::Effect normalEffect;  // it floats
  Ui<Node> blueImage{this, "blueImage"};
};
