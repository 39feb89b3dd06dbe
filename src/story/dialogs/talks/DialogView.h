#pragma once
#include "engine/lists/ScrollView.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "story/dialogs/talks/DialogStage.h"
#include "ui/tweens/UGUITweener.h"

// One answer among those of a talk.
class ComplexDialogChoiceItem : public Component {
 public:
  using Notice = Callback<void(ComplexDialogChoiceItem*)>;
  void SetData(int newIndex, const std::string& text, Notice onClick);
  void SlideIn(float delay);
  void Choose();
  int Index() const { return index; }

 private:
  Ui<Text> choiceLabel{this, "choiceLabel"};
  Ui<Button> contentRoot{this, "contentRoot", &ComplexDialogChoiceItem::Choose};
  int index = -1;
  Notice onClickCallback;
};

// What the player sees of a talk: the stage before a picture or the scene, the line with its speaker, the answers.
class DialogView : public Component {
 public:
  Ui<Button> skipButton{this, "skipButton"};
  Ui<Button> contentPanelButton{this, "contentPanelButton"};
  Ui<Button> bgMaskButton{this, "bgMaskButton"};  // all around the panel
  Ui<DialogStage> actorRoot{this, "actorRoot"};

  void ShowWords(const ComplexDialogCellData& cell);
  void ShowOptions(const ComplexDialogCellData& cell, const ComplexDialogChoiceItem::Notice& onClick);
  void SetSkipButtonActive(bool value) { skipButton.SetActive(value); }
  void SetContinueButtonActive(bool value) { continueButton.SetActive(value); }
  void SetFgMaskActive(bool value) { fgMaskButton.SetActive(value); }  // takes every tap but "Skip"
  bool IsCovered() const { return fgMaskButton->node.Active(); }

  Routine ShowBackground(std::string bg);
  void UnloadBackground();

 private:
  Routine HideBackground();
  Routine PlayBackgroundTween(bool forward);

  Ui<Text> titleLabel{this, "titleLabel"}, contentLabel{this, "contentLabel"};
  Ui<Node> titlePlate{this, "titlePlate"}, continueButton{this, "continueButton"};
  Ui<Button> fgMaskButton{this, "fgMaskButton"};
  Ui<ScrollView> choicesScrollView{this, "choicesScrollView"};
  Cell<ComplexDialogChoiceItem> choiceItemTemplate{this, "choiceItemTemplate"};
  Setting<int> maxDisplayChoiceItemCount{this, "maxDisplayChoiceItemCount", 3};
  Ui<RawImage> bgImage{this, "bgImage"};
  Maybe<UGUITweener> bgImageTweener{this, "bgImageTweener"};
  std::string bgPath;  // of the picture that is held
};
