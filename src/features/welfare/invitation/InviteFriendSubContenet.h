/*
 * Declares the invitation tab, which takes its life cycle from ActivitySubContent and hands the
 * sharing of the code to a card of its own. Two buttons start what the player can do here, share
 * or exchange, and server replies come in through the private handlers.
 */
#pragma once
#include "engine/widgets/InputField.h"
#include "features/welfare/ActivityAwardCell.h"
#include "features/welfare/ActivitySubContent.h"
#include "features/welfare/invitation/ShareInviteCodeLogicController.h"
#include "protocol/welfare.h"

// Friends who come with the player's code bring gifts as they get on. Newcomers may enter somebody's code, once.
class InviteFriendSubContenet : public ActivitySubContent {
 public:
  void Register() override;
  void Request() override;
  void CloseTab() override;

 private:
  void LoadView(const msg::SCGetInvitationInfo& info);
  // The flag decides whether the field is written at all, and whether it is locked afterwards.
  void ShowCodeInput(int flag, const std::string& code);
  void OnSCConvertInviteCodeReward(const msg::SCConvertInviteCodeReward& reply);
  void OnSCReceiveInviteReward(const msg::SCReceiveInviteReward& reply);
  void OnExchangeClick();
  void OnClickShareButton() { SharePart->OnClickShareButton(); }

  Ui<Text> MyCodeText{this, "MyCodeText"};
  Ui<Button> shareBtn{this, "shareBtn", &InviteFriendSubContenet::OnClickShareButton};
  Ui<InputField> CodeInputField{this, "CodeInputField"};
  Ui<Button> ExchangeButton{this, "ExchangeButton", &InviteFriendSubContenet::OnExchangeClick};
  Ui<CommonIcon> iconKit{this, "iconKit"};  // what a code brings
  Cell<ActivityAwardCell> demoItem{this, "demoItem"};
  // Hidden by Register and again by CloseTab, so that the card doesn't stay open when the tab is
  // left.
  Ui<ShareInviteCodeLogicController> SharePart{this, "SharePart"};
};
