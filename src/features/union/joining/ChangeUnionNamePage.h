/*
 * Declares the renaming page, whose confirm button starts Rename as a routine, since it waits for
 * answers.
 */
#pragma once
#include "engine/widgets/InputField.h"
#include "ui/pages/QXPage.h"

// The president gives the union another name.
class ChangeUnionNamePage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void OnSendReNameMsg() { Run(Rename()); }
  Routine Rename();

  Ui<InputField> inputField{this, "inputField"};
  Ui<Button> confirm{this, "confirm", &ChangeUnionNamePage::OnSendReNameMsg};
};
