#pragma once
#include <vector>

#include "data/LoginData.h"

class FormationData;

enum class FllowType { Fllow = 1, UnFllow = 2, FllowReply = 4 };

// Speaks with the server about teams, and hands the records that come to `TeamData`.
class TeamMsg : public LoginData {
 public:
  bool tempSCReplyInviteTeamFlag = false;  // the player accepted an invitation: the next record is the joining

  void Listen() override;
  void Reset() override;

  // What the team can't do now is refused with a tip.
  static void CSCreateTeam(int targetId);  // 0: for no particular aim
  static void CSFollowingTeam(FllowType type);
  static void CSApplyTeam(int64_t playerId);  // to join theirs
  static void CSInviteTeamMember(int64_t playerId);
  static void CSRemoveTeamMember(int64_t playerId);
  static void CSChangeTeamLeader(int64_t teamId, int64_t playerId);
  static void CSApplyTeamLeader();
  static void CSUpdateTeamFormation(std::shared_ptr<FormationData> formation);  // it is the team's from now on
  void CSSummonFollowing(std::vector<int64_t> memberIds = {});                  // none: everybody

 private:
  int64_t lastSummons = 0;  // server time
};
