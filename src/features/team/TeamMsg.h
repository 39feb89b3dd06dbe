#pragma once
#include <vector>

#include "data/LoginData.h"
#include "protocol/team.h"

class FormationData;
enum class AutoMatchFlag;

enum class FllowType { None, Fllow, UnFllow, RefuseFllow, FllowReply };

// Speaks with the server about teams, and hands the records that come to `TeamData`. The rest it tells by the events of
// teams (`CommonEvent::ON_CREATE_TEAM` and those behind it). The server decides who is in a team: every change comes
// back as a whole record.
class TeamMsg : public LoginData {
 public:
  enum class ApplyResult { Accept = 1, Refuse };

  bool tempSCReplyInviteTeamFlag = false;  // the player accepted an invitation: the next record is the joining
  double summonCDTime = 0;                 // when the leader last called the others, in seconds since the start

  void Listen() override;
  void Reset() override;

  // Finding one.
  static void CSTeamList(int targetId);
  static void CSMatchNum(int targetId);
  static void CSCreateTeam(int targetId);     // 0: for no particular aim
  static void CSApplyTeam(int64_t playerId);  // to join theirs
  static void CSAutoMatch(msg::TeamMemberType role, int targetId, AutoMatchFlag flag, int64_t teamId);
  static void CSAutoMatchEx();  // only asks how the search stands
  void CSReplyInviteTeam(ApplyResult result, int64_t teamId, int64_t playerId);

  // Within one.
  static void CSTeamInfo(int64_t teamId);
  static void CSChangeTeamTarget(int64_t teamId, int targetId, int lowLevel, int highLevel);
  static void CSLeaveTeam(int64_t teamId);
  static void CSApplyTeamLeader();
  static void CSCheckNearPlayers(int type);  // whom to invite: 1 friends, 2 those near by
  static void CSInviteTeamMember(int64_t playerId);
  static void CSChangeTeamHero(int64_t heroGuid);
  static void CSChangeTeamHeroEquipment(int heroId);  // whose equipment that hero wears

  // For the leader.
  static void CSDissolveTeam();
  static void CSApplyTeamConfirm(int64_t playerId, ApplyResult result, bool isRobot);
  static void CSClearTeamApplys();
  static void CSInviteConfirm(ApplyResult result, int64_t playerId, int64_t otherId);  // a member has invited another
  static void CSRemoveTeamMember(int64_t playerId);
  static void CSChangeTeamLeader(int64_t teamId, int64_t playerId);
  static void CSReplyTeamLeader(ApplyResult result, int64_t memberId);
  static void CSUpdateTeamFormation(std::shared_ptr<FormationData> formation);  // it is the team's from now on
  static void CSTeamReadyFight(int targetType, const std::string& targetInfo);
  static void SendCSRequestTaskSuccorRobot();

  // Walking together. What the team can't do now is refused with a tip.
  static void CSFollowingTeam(FllowType type);
  void CSSummonFollowing(std::vector<int64_t> memberIds = {});  // none: everybody

 private:
  void HearOfTeam();
  void HearOfOthers();
  void TakeTeamInfo(const msg::SCTeamInfo& told);
  static void TellOfNewLeader(const msg::Team& update);
  static void HandleVibration(const msg::Team& update);
  void TakeLeave(const msg::SCLeaveTeam& told);
  void TakeDissolve(const msg::SCDissolveTeam& told);
  void TakeApplyConfirm(const msg::SCApplyTeamConfirm& answer);
  void OpenVote(const msg::SCTeamReadyVote& vote);
};
