#pragma once
#include "base/Log.h"
#include "data/LoginData.h"

// The few friends with whom the player has teamed up for good.
class PartnerData : public LoginData {
 public:
  static PartnerData& Instance() { return Data<PartnerData>(); }
  void Reset() override;

  int64_t partnerLeaderId = 0;  // 0: the player has no partners
  int64_t clickMemberId = 0;    // whose card the player has asked for
  bool canOpenPage = false;     // by the next reply to an entry

  void CSEnterPartner();
  void CSPartnerKick() const;          // the clicked one
  void CSPartnerLeaderChange() const;  // they lead from now on
  void Enter() {
    canOpenPage = true;
    CSEnterPartner();
  }

  bool IsLeader() const;
  static bool IsBothFriend(int64_t playerId);  // each has the other among their friends
  static int GetCurSliderId(int64_t playerId);  // how close they are
  bool IsShowIcon() const {                     // somebody invites the player
    NOT_BUILT("the invitations of partners");
    return false;
  }
};
