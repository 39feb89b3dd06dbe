#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/time/Counter.h"

// The base of the boxes for a player who has fallen in the field: when their time is up they answer no.
class FallenWindow : public Component {
 public:
  virtual void ClickYes() = 0;
  virtual void ClickNo() = 0;

 protected:
  void Begin(float second, const std::string& text);
  void OnFrame() override;

 private:
  Ui<Text> content{this, "content"}, cdText{this, "cdText"};
  Ui<Button> yes{this, "yes", &FallenWindow::ClickYes}, no{this, "no", &FallenWindow::ClickNo};
  std::string cdContent;
  Counter counter;
};

// Tells that the player is being taken away. Yes leaves it standing.
class MessageBoxEscortWnd : public FallenWindow {
 public:
  void Init(float second, const std::string& text, Callback<void()> callback);
  void ClickYes() override { callbackHandler(); }
  void ClickNo() override;

 private:
  Callback<void()> callbackHandler;
};
extern template ClassInfo& ClassInfo::Of<MessageBoxEscortWnd>();
