#pragma once
#include "framework/time/PassiveTimer.h"
#include "ui/pages/QXPage.h"

struct ConvoyPromptPageArgs {
  int time = 0;  // milliseconds until the convoy sets out
  int64_t beArrestedId = 0;
  std::string beArrestedName{};
  double endTime = 0;  // in seconds since the start; the page notes it
};

// What shall become of the one whom the player has caught? Whoever says nothing leads them to prison.
class ConvoyPromptPage : public QXPage {
 public:
  using Parameter = ConvoyPromptPageArgs;
  static Parameter Sample() { return {.time = 15'000}; }
  void DoOpen() override;
  void DoReopen() override { DoOpen(); }  // each scene asks anew
  void DoClose(bool immediately) override;
  void OnFrame() override;

 private:
  int GetRemainingTimeMillis() const;
  void ShowTimeLeft();
  void Answer(int state);
  void OnConvoyButtonClick();
  void OnCancelButtonClick();

  Ui<Button> convoyButton{this, "convoyButton", &ConvoyPromptPage::OnConvoyButtonClick};
  Ui<Button> cancelButton{this, "cancelButton", &ConvoyPromptPage::OnCancelButtonClick};
  Ui<Text> escortStartCountdownText{this, "escortStartCountdownText"};
  bool canSendMessage = false;
  double endTime = 0;  // in seconds since the start
  PassiveTimer timer{1};
};
