#pragma once
#include "engine/animation/Animator.h"
#include "engine/templates/Ui.h"

// What the festival puts into a home land: the boxes around the blessing tree, and where its effects play.
class BlessSceneDataRoot : public Component {
 public:
  enum class SwitchType { Camera, BackMask };  // how the page of the cards takes the place of the tree's
  static BlessSceneDataRoot* Build();          // none without its template or a tree

  void PlayTreeAnimator(std::string_view animName) const;
  void Rotation2Bless() const { Turn(blessRotation); }
  void Rotation2BlessCard() const { Turn(blessCardRotation); }

  UiList<Node> BoxArrayPos{this, "BoxArrayPos", 5};  // each holds a box, and is seen while that stands there
  Ui<Node> TreeRoot{this, "TreeRoot"}, UIPanelRoot{this, "UIPanelRoot"};
  Ui<Node> blessCardLightEfectRoot{this, "blessCardLightEfectRoot"};
  Ui<Node> blessWaterLightEffectRoot{this, "blessWaterLightEffectRoot"};
  Handle<Node> TreeModel, TreeRotationRoot;  // in the scene
  Handle<Animator> treeAnim;

  Setting<SwitchType> switchType{this, "switchType", SwitchType::BackMask};
  Setting<float> blessRotation{this, "blessRotation"}, blessCardRotation{this, "blessCardRotation"};  // degrees
  Setting<float> blessRotationDuration{this, "blessRotationDuration", 1.f};                           // all in seconds
  Setting<float> boxBorthEffectDelayTime{this, "boxBorthEffectDelayTime", 0.25f};
  Setting<float> openBoxWaitSliderTime{this, "openBoxWaitSliderTime", 2.f};
  Setting<float> openBoxShowEffect2RewardTime{this, "openBoxShowEffect2RewardTime", 1.f};
  Setting<float> blessSliderTime{this, "blessSliderTime", 2.f};
  Setting<float> blessShowBoxBorthTime{this, "blessShowBoxBorthTime", 1.f};
  Setting<float> blessOtherSliderTime{this, "blessOtherSliderTime", 2.f};

 private:
  void BindTree(Node& tree);
  void LoadRewardBox();
  void Turn(float yaw) const;
};
