#pragma once
#include "engine/widgets/Button.h"
#include "protocol/year_activity.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

// One answer to choose: words, a face or the picture of a skill.
class OptionItem : public Component {
 public:
  enum Kind { Words = 1, Face, Skill };
  void SetData(int id, std::string_view optionText, int questionType, Callback<void(int)> onClick);
  void SetResult(bool isRight);
  void HideBtn() { button->SetInteractable(false); }

 private:
  void OnClickOptionBtn() { onClickBtn(id); }

  Ui<Button> button{this, "button", &OptionItem::OnClickOptionBtn};
  Ui<Text> optionIndex{this, "optionIndex"}, optionText{this, "optionText"};
  Ui<TextureKit> heroIcon{this, "heroIcon"}, skillIcon{this, "skillIcon"};
  Ui<Node> fitShow{this, "fitShow"}, errorShow{this, "errorShow"};
  Callback<void(int)> onClickBtn;
  int id = 0;
};

// The question of the day: with answers to choose from, or a riddle that is solved somewhere out in the world.
class CelebrationAnswerPage : public QXPage {
 public:
  static constexpr auto Intended = "looks:YEAR_FUN_ACTIVITY";  // an invitation
  using Parameter = msg::SCEnterYearFunActivity;
  static Parameter Sample() { return {.type = 2, .questionId = 1}; }
  void DoOpen() override;

 private:
  void OpenQuestion(const Parameter& record);
  void SetQuestionData(const Parameter& record);
  void AskRiddle(const Parameter& record);
  void OnClickOptionBtn(int index);
  void SCYearFunActivityQAFun(const msg::SCYearFunActivityQA& reply);
  void SCYearFunActivityRiddleFun(const msg::SCYearFunActivityRiddle& reply);
  void OnClickDetailsBtn();

  Ui<Text> problemText{this, "problemText"}, tipsText{this, "tipsText"}, overText{this, "overText"};
  Cell<OptionItem> optionItem{this, "optionItem"};
  Ui<Button> details{this, "details", &CelebrationAnswerPage::OnClickDetailsBtn};
  int questionId = 0, answerId = 0;
};
