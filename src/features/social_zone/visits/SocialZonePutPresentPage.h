#pragma once
#include "engine/text/Text.h"
#include "features/social_zone/NumberUtil.h"
#include "ui/pages/QXPage.h"

// Where the player lays out presents for visitors, who may find them. It is opened with how many there may still be.
class SocialZonePutPresentPage : public QXPage {
 public:
  static int Sample() { return 989; }
  void DoOpen() override;

 private:
  void OnValueChange(int count);
  void OnClickConfirm();

  Ui<NumberUtil> numberUtil{this, "numberUtil", &SocialZonePutPresentPage::OnValueChange};
  Ui<Text> costNumText{this, "costNumText"};
  Ui<Button> confirmButton{this, "confirmButton", &SocialZonePutPresentPage::OnClickConfirm};
  Ui<Button> cancelButton{this, "cancelButton", &SocialZonePutPresentPage::OnClickCancel};
  void OnClickCancel() { Close(); }
};
