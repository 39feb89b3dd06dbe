/*
 * Shows one contact's details and the buttons for what may be done about them. The caller passes a
 * sum of OperateType flags, DoOpen turns it into visible buttons through the operations table, and
 * OnOperate finds the pressed button's action in the same table by index. The contact itself is
 * looked up in FriendData by playerId, on opening and again on a press.
 */
#include "features/friends/boxes/ContacterOperate.h"

#include "common/Requests.h"
#include "features/friends/FriendData.h"
#include "features/friends/reports/ReportPage.h"
#include "features/friends/rows/LastSeen.h"
#include "features/friends/SocialUtility.h"
#include "features/home_land/HomeLandData.h"
#include "features/team/TeamMsg.h"
#include "framework/switches/SwitchManager.h"
#include "ui/MessageBoxManager.h"
#include "ui/pictures/ShowPicture.h"

static PageClass<ContacterOperate> contacterOperateEntry{"ContacterOperate", SleepingPopUp};

namespace {
// CheckCanAddToFriend shows the tip itself when it refuses, so nothing is added here.
void AddToFriends(const Contacter& who) {
  if (SocialUtility::CheckCanAddToFriend(who.Friend->serverId, who.Friend->playerId))
    FriendData::CSApplyContacterRequest(who.Friend->serverId, who.Friend->playerId);
}

void Block(const Contacter& who) {
  if (who.IsInBlackList()) return;
  // The answer comes later, so the callback captures a copy of the id and not the reference to the
  // contact.
  const int64_t playerId = who.Friend->playerId;
  MessageBoxManager::CreateMessageBox({.title = T("Tip"),
                                       .content = T("AddToBlacklist", who.Friend->playerName),
                                       .callback = IfConfirmed([=] { FriendData::CSAddBlackListRequest(playerId); }),
                                       .boxType = BoxType::TwoButtom});
}

// An entry belongs to the button at the same index, whatever the value of its flag: ApplyToTeam
// (8) stands before InviteToTeam (4). A null act leaves the work to the sendMessage callback of
// the page's parameter.
struct Operation {
  int type;
  void (*act)(const Contacter& who, int64_t playerId);
};

// In the order of the buttons. The message is written where the page was opened.
constexpr Operation operations[] = {
    {OperateType::SendChatMessge, nullptr},
    {OperateType::ViewTeam,
     [](auto& who, int64_t playerId) { CommonMethod::SendOtherPlayerInfoMsg(who.Friend->serverId, playerId); }},
    {OperateType::ApplyToTeam, [](auto&, int64_t playerId) { TeamMsg::CSApplyTeam(playerId); }},
    {OperateType::InviteToTeam, [](auto&, int64_t playerId) { TeamMsg::CSInviteTeamMember(playerId); }},
    {OperateType::AddFriend, [](auto& who, int64_t) { AddToFriends(who); }},
    {OperateType::DelFriend,
     [](auto& who, int64_t playerId) {
       // Buttons show by the caller's flags and not by the contact's groups, so membership is
       // checked before asking, as for enemies and the blacklist below.
       if (who.IsFriend()) Ask(msg::CSDeleteContacter{.playerId = playerId});
     }},
    {OperateType::DelRecentContact,
     [](auto&, int64_t playerId) { Ask(msg::CSRemoveLastContact{.playerId = playerId}); }},
    {OperateType::DelRecentInteract,
     [](auto&, int64_t playerId) { Ask(msg::CSRemoveLastInteract{.playerId = playerId}); }},
    {OperateType::DelEnemy,
     [](auto& who, int64_t playerId) {
       if (who.IsInEnemy()) Ask(msg::CSRemoveEnemy{.playerId = playerId});
     }},
    {OperateType::AddBlackList, [](auto& who, int64_t) { Block(who); }},
    {OperateType::DelBlackList,
     [](auto& who, int64_t playerId) {
       if (who.IsInBlackList()) Ask(msg::CSRemoveBlackList{.playerId = playerId});
     }},
    {OperateType::Report,
     [](auto& who, int64_t playerId) {
       OpenPage<ReportPage>({.reportedPlayerId = playerId, .reportedName = std::string(who.Friend->playerName)});
     }},
    {OperateType::HomeLand, [](auto&, int64_t playerId) { HomeLandData::Instance().OnPreEnterHomeLand(playerId); }},
};
}

ContacterOperateParam ContacterOperate::Sample() {
  const auto friends = FriendData::PlayersOf(msg::ContactGroup::CONTACT_GROUP_FRIEND);
  const auto& recent = FriendData::GetFriendData().relations.recentContactIds;
  // 6767 = 4096 + 2048 + 512 + 64 + 32 + 8 + 4 + 2 + 1, so AddFriend, DelRecentInteract, DelEnemy
  // and DelBlackList stay hidden. The contact is the first friend, else the first recent contact,
  // else 0.
  return {.operateType = 6767, .playerId = !friends.empty() ? friends[0] : !recent.empty() ? recent[0] : 0};
}

void ContacterOperate::DoOpen() {
  QXPage::DoOpen();
  const auto param = Param<ContacterOperateParam>();
  const Contacter* who = FriendData::GetContacter(param.playerId);
  if (!who) return Close();
  const msg::FriendInfo& info = *who->Friend;
  Name = std::string(info.playerName);
  Level = int(info.playerLevel);
  Team = info.unionName.empty() ? T("NoUnionTex") : T("Sociaty_Name") + std::string(info.unionName);
  FC = int64_t(info.fightPower);
  OfflineTime = info.onlineState ? T("Friend_Online") : LastSeen(info.lastLoginTime);
  ShowFace(*HeadIcon, info.playerIcon);

  const bool hasHomes = !SwitchManager::Instance().IsModuleForceClose("HomeLand");
  for (int i = 0; i < OperateBtns.Count(); ++i) {
    const int type = operations[i].type;
    // With operateType 4097, 4097 & 1 shows SendChatMessge, 4097 & 32 is 0 and hides DelFriend,
    // and 4097 & 4096 shows HomeLand unless that module is forced closed.
    OperateBtns[i].node.SetActive((param.operateType & type) != 0 && (type != OperateType::HomeLand || hasHomes));
  }
}

void ContacterOperate::OnOperate(int which) {
  const auto param = Param<ContacterOperateParam>();
  const Contacter* who = FriendData::GetContacter(param.playerId);
  // The parameter is copied and the contact found before closing; the action runs afterwards, so a
  // page or box it opens comes up once this one has been told to close.
  Close();
  if (!who) return;
  if (const auto act = operations[which].act) return act(*who, param.playerId);
  param.sendMessage(who->Friend->serverId, param.playerId);
}
