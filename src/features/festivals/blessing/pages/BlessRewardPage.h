#pragma once
#include "features/festivals/blessing/pages/BlessRewardPageParams.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"
#include "ui/tweens/UGUITweens.h"

// What the cards of the blessing tree have brought: the cards fan out and vanish, and their rewards fly in one by one.
class BlessRewardPage : public QXPage {
 public:
  using Parameter = BlessRewardPageParams;
  static Parameter Sample();
  void DoOpen() override;

 private:
  Routine Present(Parameter drawn);
  void FanOut(int count);
  Routine CardsFly();
  void Vanish(Node& card);
  void ShowReward(const ItemList& rewards);
  Routine IconsEnter();
  void OnClickCloseButton();

  Ui<Node> oneCard{this, "oneCard"};
  Cell<UGUITweenRotation> manyCard{this, "manyCard"};
  Cell<CommonIcon> commonIcon{this, "commonIcon"};
  Ui<Node> continueImage{this, "continueImage"};
  Ui<Button> pageButton{this, "pageButton", &BlessRewardPage::OnClickCloseButton};
  Setting<Vec3> startPos{this, "startPos", {430.6f, -372.3f, 0}};  // of the rewards
  Setting<float> tweenRotationDuration{this, "tweenRotationDuration", 0.4f}, allAngle{this, "allAngle", -61.7f};
  Setting<float> positionScaleTweenDuration{this, "positionScaleTweenDuration", 0.3f};
  Setting<float> positionScaleTweenWaitDuration{this, "positionScaleTweenWaitDuration", 0.15f};
  Setting<float> positionScaleTweenDuration_one{this, "positionScaleTweenDuration_one", 0.7f};

  bool allAnimationIsEnd = false;
};
