#pragma once
#include "ui/pages/QXPage.h"

// Which channels the small chats show. The server keeps it.
class ChannelSettingPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void OnBtnOK();
  UiList<Toggle> ToggleGroup{this, "ToggleGroup", 7};  // by ChatType
  Ui<Button> BtnOK{this, "BtnOK", &ChannelSettingPage::OnBtnOK};
  Ui<Button> BtnCancel{this, "BtnCancel", &ChannelSettingPage::Close};
};
