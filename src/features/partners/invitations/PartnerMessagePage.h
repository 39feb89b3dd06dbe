#pragma once
#include "engine/widgets/InputField.h"
#include "ui/pages/QXPage.h"

// Cuts what is typed at the length that a message may have, and counts.
class PartnerTextLimit : public Component {
 public:
  void OnFrame() override;

 private:
  Ui<InputField> textCont{this, "textCont"};
  Ui<Text> textShow{this, "textShow"};
};

// Where the player writes on the partners' board.
class PartnerMessagePage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void OnClickConfirmBtn();

  Ui<PartnerTextLimit> limit{this, "limit"};
  Ui<InputField> inputField{this, "inputField"};
  Ui<Button> confirmBtn{this, "confirmBtn", &PartnerMessagePage::OnClickConfirmBtn};
};
