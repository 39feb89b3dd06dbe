#pragma once
#include "protocol/player_return.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

// One day after the return.
class PlayerReturnSignInItem : public Component {
 public:
  enum SignInRewardState { signed_, daily_sign_enable, supplyment_sign_enable, sign_disable };
  void SetSignInItem(SignInRewardState state, const msg::PlayerReturnLoginData& day);
  void OnRewardReceived();

 private:
  void ShowReceived(bool isReceived);

  Ui<Text> dayLabel{this, "dayLabel"};
  Ui<CommonIcon> rewardIcon{this, "rewardIcon"};
  Ui<Node> outterBubble{this, "outterBubble"}, receivedIcon{this, "receivedIcon"};
  SignInRewardState signInRewardState = sign_disable;
};

// Gifts for the first days after a long absence. One press takes all that are due.
class PlayerReturnSignInTemp : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void OnDays(const msg::SCEnterPlayerReturnLogin& reply);
  void OnReward(const msg::SCPlayerReturnLoginReward& reply);
  void OnReceiveBtnClick();
  void OnBonusBtnClick() { OpenPage("PlayerReturnExpPage"); }
  void SetReceived(bool isReceived);

  Cell<PlayerReturnSignInItem> rewardItem{this, "rewardItem"};
  Ui<Button> receiveBtn{this, "receiveBtn", &PlayerReturnSignInTemp::OnReceiveBtnClick};
  Ui<Button> bonusBtn{this, "bonusBtn", &PlayerReturnSignInTemp::OnBonusBtnClick};
  Ui<TextureKit> bgTextureKit{this, "bgTextureKit"};

  std::vector<msg::Ref<msg::PlayerReturnLoginData>> playerRtnSignInDatas;
  int maxSignableDay = 0;
  std::vector<int> requestDays;  // of the claim that is on its way
};
