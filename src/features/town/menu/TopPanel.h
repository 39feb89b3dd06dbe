#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/town/buttons/TownButtons.h"
#include "ui/tweens/UGUITweens.h"

// The strip of activities along the top. Folded up, it leaves only two of its buttons in view.
class TopBtnsExtract : public Component {
 public:
  void OnExtractButtonClick();

 private:
  void OnCreate() override { topBtnsTweenPos->SetEnabled(false); }
  void OnEnable() override;
  void OnStart() override { Run(ChangeState()); }
  Routine ChangeState();

  Ui<Button> topBtnsExtractBtn{this, "topBtnsExtractBtn", &TopBtnsExtract::OnExtractButtonClick};
  Ui<Node> arrow{this, "arrow"};
  Ui<Text> extractBtnText{this, "extractBtnText"};
  Ui<UGUITweenPosition> topBtnsTweenPos{this, "topBtnsTweenPos"};
  Ui<TownButtons> topBtnsFixedRoot{this, "topBtnsFixedRoot"};
  bool isExtract = true;  // unfolded
};

// The row of the player's values, which folds away, and the mark of a download that runs meanwhile.
class TopPanel : public Component {
 public:
  void ShowTopPanel();
  void OnButtonClick(std::string_view name);
  void OnResExtendUpdateEnd() { downloadRes.SetActive(false); }
  void OpenDownload() { OnButtonClick("ResDownload"); }

 private:
  void OnCreate() override;
  void OnEnable() override;

  Ui<Button> fold{this, "fold", &TopPanel::ShowTopPanel};
  Ui<UGUITweenRotation> m_buttonRotation{this, "m_buttonRotation"};
  Ui<UGUITweenScale> lifeTween{this, "lifeTween"};
  Ui<Button> downloadRes{this, "downloadRes", &TopPanel::OpenDownload};
  Maybe<Node> redPoint_LifeSkill{this, "redPoint_LifeSkill"}, redPoint_TopBtns{this, "redPoint_TopBtns"};
  bool isShow = true;
};

// The column of buttons at the right edge, which slides out of view.
class RightGroup : public Component {
 public:
  void ShowRightGroup();

 private:
  void OnCreate() override { townTween->SetEnabled(false); }

  Ui<Button> slide{this, "slide", &RightGroup::ShowRightGroup};
  Ui<UGUITweenPosition> townTween{this, "townTween"};
  bool isShow = true;
};
