#pragma once
#include "base/Callback.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/tweens/UGUITweener.h"

// What a player reads who enters idle sailing for the first time.
class SeaHangExplainPage : public Component {
 public:
  static constexpr const char* Path = "restobundle/Pages/SeaHangExplainPage";
  Callback<void()> closeHandler, confirmHandler;

  void Close();
  void Confirm();

 private:
  Ui<Button> closeBtn{this, "explainCloseBtn", &SeaHangExplainPage::Close};
  Ui<Button> confirmBtn{this, "explainConfirmBtn", &SeaHangExplainPage::Confirm};
};

// Names the tollgates that the fleets pass on their way.
class NumTip : public Component {
 public:
  static constexpr const char* Path = "restobundle/UI/MessageBox/KraHangUpNumTip";
  void Show(const std::string& text);  // for two seconds, from its beginning also while it is there

 private:
  Routine ShowForAWhile();

  Ui<Text> title{this, "title"};
  Running showing;
};
