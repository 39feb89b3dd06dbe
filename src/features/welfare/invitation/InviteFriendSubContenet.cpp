/*
 * Runs the invitation tab: the player's own code, the steps reached through invited friends, and
 * the field for somebody else's code. Register sets up the field by level, Request asks for the
 * state, and LoadView fills the tab and the share card from the reply. Taking a step's reward asks
 * for the state again, while entering a code just locks the field.
 */
#include "features/welfare/invitation/InviteFriendSubContenet.h"

#include "data/player/PlayerData.h"
#include "data/red_points/RedPointTips.h"
#include "features/rewards/ShowReceived.h"
#include "network/Talk.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<InviteFriendSubContenet> inviteFriendEntry{"InviteFriendSubContenet"};

namespace {
constexpr const char* onlyNewcomers = "Invite players below level 20";
// Level 19 still counts and level 20 does not. The text above repeats the number, so the two have
// to change together.
bool IsNewcomer() { return Me().level < 20; }

// Recasts a step as an activity award so that ActivityAwardCell can draw it; a state that is
// neither Taken nor Ready becomes NOT_OPEN.
msg::ActivityAward StepOfInvitation(const msg::InviteRewardInfo& info) {
  using enum msg::ActivityAwardGetState;
  const RewardState state = StepRewards(info.status);
  return {.id = info.id,
          .target = info.total,
          .awards = info.rewards,
          .state = state == RewardState::Taken   ? GOT
                   : state == RewardState::Ready ? CAN_GET
                                                 : NOT_OPEN,
          .description = info.title,
          .doneValue = info.current};
}
}

void InviteFriendSubContenet::Register() {
  On(&InviteFriendSubContenet::LoadView);
  On(&InviteFriendSubContenet::OnSCConvertInviteCodeReward);
  On(&InviteFriendSubContenet::OnSCReceiveInviteReward);
  SharePart.SetActive(false);
  CodeInputField->SetInteractable(IsNewcomer());
  // The hint is put in as the field's own text, which is why OnExchangeClick checks the level
  // before it reads the field: otherwise the hint would be sent as a code.
  if (!IsNewcomer()) CodeInputField = onlyNewcomers;
}

void InviteFriendSubContenet::Request() { Ask(msg::CSGetInvitationInfo{}); }

void InviteFriendSubContenet::CloseTab() {
  SharePart.SetActive(false);
  ActivitySubContent::CloseTab();
}

void InviteFriendSubContenet::LoadView(const msg::SCGetInvitationInfo& info) {
  iconKit.SetActive(!info.rewards.empty());
  if (!info.rewards.empty()) iconKit = *info.rewards[0];
  MyCodeText = info.myInviteCode;
  SharePart->Show(info.myInviteCode);
  ShowCodeInput(info.inviteCodeflag, info.invideCode);

  auto steps = info.infos;
  // Works on a copy, as the message is const. Steps already taken go to the end, and both groups
  // keep their order: with the second of three taken, the rows read 1, 3, 2.
  std::ranges::stable_partition(steps,
                                [](const auto& step) { return StepRewards(step->status) != RewardState::Taken; });
  demoItem.Show(
      steps, [this](ActivityAwardCell& row, const auto& step) { row.InitData(StepOfInvitation(*step), welfareType); });
  ShowRedPoint(msg::RedPointType::ACTIVITY_INVITE_FRIEND, false);
}

void InviteFriendSubContenet::ShowCodeInput(int flag, const std::string& code) {
  enum { Open = 1, Used = 2 };
  // With another flag the field keeps what Register gave it, the hint for higher levels included.
  if (flag != Open && flag != Used) return;
  CodeInputField = code;
  if (flag == Used) CodeInputField->SetInteractable(false);
}

void InviteFriendSubContenet::OnSCConvertInviteCodeReward(const msg::SCConvertInviteCodeReward& reply) {
  ShowReceived(reply.rewards);
  CodeInputField->SetInteractable(false);
}

void InviteFriendSubContenet::OnSCReceiveInviteReward(const msg::SCReceiveInviteReward& reply) {
  ShowReceived(reply.rewards);
  // A fresh state brings LoadView, which moves the step just taken to the end.
  Request();
}

void InviteFriendSubContenet::OnExchangeClick() {
  if (!IsNewcomer()) {
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip(onlyNewcomers, TableType::TableTextFullContent);
  }
  // An empty field sends nothing and shows no message.
  if (const std::string& code = CodeInputField->GetText(); !code.empty()) {
    Ask(msg::CSConvertInviteCodeReward{.inviteCode = code});
  }
}
