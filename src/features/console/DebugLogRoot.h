/*
 * Declares the component that lists log entries of one type and shows the calls behind a chosen
 * one.
 */
#pragma once
#include "engine/lists/InfiniteList.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

// The developers' log, behind a button of its own.
class DebugLogRoot : public Component {
 public:
  Setting<std::string> logType{this, "logType", "Default"};  // it shows no other entries

  // Serves both button and closeBtn, so a press on either flips the list.
  void OnClickBtn();
  // Runs after each stored entry, and returns at once while the list is hidden.
  void SetUp();
  void ShowStack(const std::string& stackInfo);

  void OnStart() override;
  void OnDestroy() override;

 private:
  Ui<Button> button{this, "button", &DebugLogRoot::OnClickBtn};
  Ui<Button> closeBtn{this, "closeBtn", &DebugLogRoot::OnClickBtn};
  Ui<Node> scrollView{this, "scrollView"}, stackObj{this, "stackObj"};
  Ui<InfiniteList> logInfinityScrollView{this, "logInfinityScrollView"};
  Ui<Text> stackText{this, "stackText"};
  bool bShow = false;
};
