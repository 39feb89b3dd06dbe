#include "features/welfare/player_return/PlayerReturnSignInTemp.h"

#include "features/rewards/ShowReceived.h"
#include "features/welfare/player_return/TablePlayerReturnLoginBackgroundImageBlo.h"
#include "startup/notices/GameEnterNoticeManager.h"
#include "ui/kit/Dress.h"
#include "ui/red_points/RedPointComponent.h"

static PageClass<PlayerReturnSignInTemp> playerReturnSignInTempEntry{"PlayerReturnSignInTempPage", PopUp};

void PlayerReturnSignInTemp::DoOpen() {
  QXPage::DoOpen();
  On(&PlayerReturnSignInTemp::OnDays);
  On(&PlayerReturnSignInTemp::OnReward);
  SetReceived(false);
  PinRedPoint(bonusBtn->node, msg::RedPointType::RETURN_EXP_BUFF);
  Ask(msg::CSEnterPlayerReturnLogin{});
}

void PlayerReturnSignInTemp::DoClose(bool immediately) {
  GameEnterNoticeManager::Instance().OpenNewNotice();
  playerRtnSignInDatas.clear();
  QXPage::DoClose(immediately);
}

void PlayerReturnSignInTemp::SetReceived(bool isReceived) {
  receiveBtn->SetInteractable(!isReceived);
  receiveBtn = T(isReceived ? "Received" : "ReturnSign_Receive");
}

// Only the first day that is due shines; the others come with it.
void PlayerReturnSignInTemp::OnDays(const msg::SCEnterPlayerReturnLogin& reply) {
  using enum PlayerReturnSignInItem::SignInRewardState;
  bgTextureKit = TablePlayerReturnLoginBackgroundImageBlo::GetBackGroundImageByGroupId(reply.rechargeGroup);
  playerRtnSignInDatas = reply.infos;
  maxSignableDay = reply.curDay;
  bool isNext = true;
  rewardItem.Show(playerRtnSignInDatas, [&](PlayerReturnSignInItem& item, const auto& day) {
    isNext = isNext && day->day <= maxSignableDay;
    const bool isTaken = day->isGet == 1;
    item.SetSignInItem(isTaken ? signed_ : isNext ? daily_sign_enable : sign_disable, *day);
    isNext = isNext && isTaken;
  });
  const auto today = At(playerRtnSignInDatas, maxSignableDay - 1);
  SetReceived(today && today->isGet == 1);
}

void PlayerReturnSignInTemp::OnReceiveBtnClick() {
  requestDays.clear();
  for (const auto& day : playerRtnSignInDatas) {
    if (day->day <= maxSignableDay && day->isGet == 0) requestDays.push_back(day->day);
  }
  Ask(msg::CSPlayerReturnLoginReward{.day = requestDays});
}

void PlayerReturnSignInTemp::OnReward(const msg::SCPlayerReturnLoginReward& reply) {
  if (!std::ranges::equal(reply.day, requestDays)) return;
  ShowReceived(reply.rewards);
  for (size_t i = 0; i < rewardItem.Shown().size(); ++i) {
    if (playerRtnSignInDatas[i]->day > maxSignableDay) continue;
    playerRtnSignInDatas[i]->isGet = 1;
    rewardItem.Shown()[i]->OnRewardReceived();
  }
  SetReceived(true);
}

void PlayerReturnSignInItem::SetSignInItem(SignInRewardState state, const msg::PlayerReturnLoginData& day) {
  signInRewardState = state;
  dayLabel = text::Format(dress::Caption("{0} days"), day.day);
  rewardIcon.SetActive(!day.rewards.empty());
  if (!day.rewards.empty()) rewardIcon = *day.rewards[0];
  outterBubble.SetActive(state == daily_sign_enable);
  ShowReceived(state == signed_);
}

void PlayerReturnSignInItem::OnRewardReceived() {
  outterBubble.SetActive(false);
  ShowReceived(true);
}

void PlayerReturnSignInItem::ShowReceived(bool isReceived) {
  receivedIcon.SetActive(isReceived);
  rewardIcon->SetDark(isReceived);
}
