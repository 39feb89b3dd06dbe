/*
 * Switches the marker frames of a cell on and off. Selection and birth frames simply appear, while
 * walk, attack and skill frames replay a scale tween each time they are shown.
 */
#pragma once
#include "scene/world_ui/SceneUI.h"
#include "ui/tweens/UGUITweens.h"

// The frames on a cell. One that marks an area grows as it appears.
class WCUIGrid : public SceneUI {
 public:
  void SetSeclectState(bool isShow) { selectFrame.SetActive(isShow); }
  void SetBornFrameState(bool isShow) { bornFrame.SetActive(isShow); }
  void SetWalkFrameState(bool isShow) { Show(walkTween, isShow); }
  void SetAttackFrameState(bool isShow) { Show(attackTween, isShow); }
  void SetSkillFrameState(bool isShow) { Show(skillTween, isShow); }
  Node& frameTrans() const { return walkTween->node; }

 private:
  // Rewinds before playing, so a frame shown a second time grows again instead of staying at its
  // final size.
  static void Show(const Ui<UGUITweenScale>& frame, bool isShow) {
    frame.SetActive(isShow);
    if (!isShow) return;
    frame->ResetToBeginning();
    frame->PlayForward();
  }

  Ui<Node> selectFrame{this, "selectFrame"}, bornFrame{this, "bornFrame"};
  Ui<UGUITweenScale> walkTween{this, "walkFrame"}, attackTween{this, "attackFrame"}, skillTween{this, "skillFrame"};
};
