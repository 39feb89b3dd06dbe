#pragma once
#include "data/LoginDataOf.h"
#include "protocol/partner.h"

struct PartnerInfoPageData {
  int64_t partnerGroupId = 0;            // 0: the player has no partners
  int partnerLevel = 0, partnerExp = 0;  // how well they know each other
  int64_t partnerLeaderId = 0;
  std::vector<msg::Ref<msg::PartnerLeaveWord>> wordInfos;  // on their board, the oldest first
  std::vector<msg::Ref<msg::PartnerInfo>> partnerInfos;
};

struct PartnerState : PartnerInfoPageData {
  int64_t invitedPlayerId = 0;  // by this player, last
  int64_t clickMemberId = 0;    // whose card the player has asked for
  int64_t isBePartner = 0;      // the partners whom the last answer has brought; 0: none
  bool canOpenPage = false;     // the next record of the partners opens their page
  std::vector<msg::Ref<msg::PartnerInviteInfo>> partnerInviteInfos;  // not answered yet, the newest first
  std::vector<msg::Ref<msg::FriendPartnerInfo>> partnerFriendInfos;  // who may be invited
};

// The few friends with whom the player has teamed up for good, to do tasks together and to know each other better.
//   PartnerData::Instance().Enter();   On(CommonEvent::ON_REFRESH_PARTNER_INFO_PAGE, &Page::Show);
class PartnerData : public LoginDataOf<PartnerState> {
 public:
  static PartnerData& Instance() { return Data<PartnerData>(); }
  void Listen() override;

  void Enter();  // opens their page
  static void CSEnterPartner();
  void BecomePartner(int64_t playerId);
  void CSConfirmInvitePartner(int64_t inviteId, int result);  // 1: the player agrees
  void ClickMember(int64_t playerId) { clickMemberId = playerId; }
  void CSPartnerKick() const;          // the clicked one
  void CSPartnerLeaderChange() const;  // they lead from now on
  static void CSGetInvitePartner();

  bool IsLeader() const;
  bool IsPartner(int64_t playerId) const { return MemberOf(playerId) != nullptr; }
  int GetPlayerPartnerExp(int64_t playerId) const;
  bool IsShowIcon() const { return !partnerInviteInfos.empty(); }  // somebody invites the player

  static bool IsBothFriend(int64_t playerId);   // each has the other among their friends
  static int GetCurSliderId(int64_t playerId);  // how close they are

 private:
  void Enter(const msg::SCEnterPartner& record);
  void LeaveWord(const msg::SCPartnerLeaveMessage& reply);
  void Leave();
  void Invited(const msg::SCInvitePartner& push);
  void ShowFriends(const msg::SCGetFriendPartner& reply);
  void Refresh();

  const msg::PartnerInfo* MemberOf(int64_t playerId) const;
  bool IsHaveInviteInfo(const msg::PartnerInviteInfo& invite) const;
  void DealInviteInfos(int64_t inviteId);
  bool GetCorrectFriendsList();
};
