#pragma once
#include <optional>

#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/boxes/MessageBox.h"

// The common box: a text and one or two buttons, of which a count-down may press one.
class MessageBoxWindow : public Component {
 public:
  void Init(const MessageBox& box);
  void ClickYes() { End(1); }
  void ClickNo() { End(0); }
  void ClickClose() { End(-1); }
  bool IsAnswered() const { return isAnswered; }
  bool AnswersItself() const { return timerType != BtnTimerType::None && timerDisplayTxt; }  // after a while
  std::string Words() const { return contentTxt->GetText(); }

  void SetConfirmButtonText(const std::string& text) { SetCaption(*confirm, text); }
  void SetCancelButtonText(const std::string& text) { SetCaption(*cancle, text); }
  void SetContentTextStyle(bool normal);  // a text to read through, not a centred question

 protected:
  void OnEnable() override;
  void OnDisable() override;
  void OnFrame() override;

 private:
  void StartCounter(const MessageBox& box);
  void End(int choice);
  static void SetCaption(const Button& button, const std::string& text);

  Ui<Text> titleTxt{this, "titleTxt"}, contentTxt{this, "contentTxt"};
  Ui<Button> close{this, "close", &MessageBoxWindow::ClickClose};
  Ui<Button> cancle{this, "cancle", &MessageBoxWindow::ClickNo};
  Ui<Button> confirm{this, "confirm", &MessageBoxWindow::ClickYes};
  Maybe<Text> timerDisplayTxt{this, "timerDisplayTxt"};

  Callback<void(int)> callbackHandler;
  bool isAnswered = false;
  BtnTimerType timerType = BtnTimerType::None;
  std::string txtContent;  // with "{0}" for the seconds
  double counterTime = 0;
  int64_t startTime = 0;  // of the server's clock
  std::optional<int64_t> hiddenSince;
};
extern template ClassInfo& ClassInfo::Of<MessageBoxWindow>();
