#pragma once
#include "data/LoginData.h"

// Speaks with the server about teams, and hands the records that come to `TeamData`.
class TeamMsg : public LoginData {
 public:
  bool tempSCReplyInviteTeamFlag = false;  // the player accepted an invitation: the next record is the joining

  void Listen() override;
  void Reset() override;
};
