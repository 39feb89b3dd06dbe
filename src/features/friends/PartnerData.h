#pragma once
#include "base/Log.h"
#include "data/LoginData.h"

// The few friends with whom the player has teamed up for good.
class PartnerData : public LoginData {
 public:
  static PartnerData& Instance() { return Data<PartnerData>(); }
  void Reset() override { canOpenPage = false; }

  bool canOpenPage = false;  // by the next reply to an entry
  void CSEnterPartner();
  void Enter() {
    canOpenPage = true;
    CSEnterPartner();
  }
  bool IsShowIcon() const {  // somebody invites the player
    NOT_BUILT("the invitations of partners");
    return false;
  }
};
