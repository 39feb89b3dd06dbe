#pragma once
#include "engine/widgets/InputField.h"
#include "ui/pages/QXPage.h"

// Where the player says from where they write. It is opened with what they said last.
class SocialZoneLocationPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void OnClickConfirm();

  Ui<InputField> locationInput{this, "locationInput"};
  Ui<Button> confirmButton{this, "confirmButton", &SocialZoneLocationPage::OnClickConfirm};
};
