#pragma once
#include "engine/widgets/InputField.h"
#include "ui/pages/QXPage.h"

// How the player shows to friends, and what those read who write while the player is away.
class MessageBox_OnlineState : public QXPage {
 public:
  void DoOpen() override;

 private:
  void OnOKBtnClick();

  UiList<Toggle> onlineToggle{this, "onlineToggle", 2};  // by `ContacterState`
  Ui<Toggle> autoMsgOfflineToggle{this, "autoMsgOfflineToggle"};
  Ui<InputField> OfflineText{this, "OfflineText"};
  Ui<Button> OKBtn{this, "OKBtn", &MessageBox_OnlineState::OnOKBtnClick};
};
