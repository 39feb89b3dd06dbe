#pragma once
#include "engine/widgets/InputField.h"
#include "features/chat/ExpressionInputLink.h"
#include "ui/pages/QXPage.h"
#include "ui/texts/TextCharacterLimit.h"

// Where the player writes what the whole world is to read.
class BroadcastInputPage : public QXPage {
 public:
  Callback<void()> OnClosePanel;  // it was sent

  void DoOpen() override;
  void DoClose(bool immediately) override;
  void OnFrame() override;

 private:
  void OnSend();
  void OnExpression();
  void InputNewEmoji(int type, int number);
  void InputNewLink(const ExpressionInputLink& link);

  Ui<InputField> inputField{this, "inputField"};
  Ui<TextCharacterLimit> textLimit{this, "textLimit"};
  Ui<Text> wordCount{this, "wordCount"};
  Ui<Button> SendBtn{this, "SendBtn", &BroadcastInputPage::OnSend};
  Ui<Button> ExpressionBtn{this, "ExpressionBtn", &BroadcastInputPage::OnExpression};
  std::pair<int, int> counted{-1, -1};  // as `wordCount` says it
};
