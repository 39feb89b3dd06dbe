#pragma once
#include "data/LoginDataOf.h"
#include "features/team/targets/TargetTabData.h"
#include "protocol/team.h"

class FormationData;

enum class TeamStateType { NoneState, OneManState, NormalState };
enum class AutoMatchFlag { None, AutoMatch, CancelMatch, Count };

struct TeamDataState {
  msg::Ref<msg::Team> currentTeam;           // none without a team; its first member leads
  std::shared_ptr<FormationData> formation;  // of the heroes that the members bring
  std::vector<msg::Ref<msg::Team>> targetTeamList;

  TargetTabData::List targetTabList;
  int lastTeamCreateTargetId = 0;

  // Chosen on the team pages.
  int CurrentTargetId = 0;
  std::shared_ptr<TargetTabData> CurrentTargetData;
  int TargetLevel = 0;  // the lowest level in the 12 low bits, the highest above them
};

// The player's team, and what teams can be formed for.
class TeamData : public LoginDataOf<TeamDataState> {
 public:
  using TargetTabData = ::TargetTabData;
  using Target = std::shared_ptr<TargetTabData>;
  static constexpr int DefaultTargetId = 1;
  static constexpr int MostMembers = 5;

  void Reset() override;

  // What the server says.
  void CreateTeam(msg::Ref<msg::Team> team);
  void UpdateTeam(msg::Ref<msg::Team> team);  // none: the player has left
  void DissolveTeam();
  void ResetTeam();  // without telling anybody
  void ChangeTeamTarget(msg::Ref<msg::TeamTarget> target);
  void UpdateTargetTeamList(std::vector<msg::Ref<msg::Team>> teams);
  void UpdateAutoMatch(AutoMatchFlag flag, int targetId);
  void ClearApplies();

  const msg::Ref<msg::Team>& CurrentTeam() const { return currentTeam; }
  const std::vector<msg::Ref<msg::Team>>& TargetTeamList() const { return targetTeamList; }
  TeamStateType GetTeamState() const;
  bool IsInTeam() const { return GetTeamState() != TeamStateType::NoneState; }
  bool IsTeamLeader(int64_t playerId) const;
  bool IsOneTeam(int64_t targetId) const { return bool(GetMemberByPlayerId(targetId)); }
  bool HasSameHero(int64_t playerId, int heroId) const;  // somebody else brings it
  msg::Ref<msg::TeamMember> GetMemberByPlayerId(int64_t playerId) const;
  msg::Ref<msg::TeamMember> GetMemberByHeroGuid(int64_t heroGuid) const;  // who brings that hero
  msg::Ref<msg::TeamRaidInfo> GetTeamMemberRaidInfoByPlayerId(int64_t playerId) const;

  const std::shared_ptr<FormationData>& Formation() const { return formation; }
  void SetFormationData(std::shared_ptr<FormationData> value) { formation = std::move(value); }
  void UpdateFormation();

  // Those who follow walk in a line behind the leader.
  void HandleTeamFollow(const msg::Ref<msg::Team>& teamUpdateInfo);
  void HandleFollowOnDissolve(const msg::Ref<msg::Team>& lastTeamInfo);
  void HandleFollowOnTeamMemberExit(const msg::Team& teamUpdateInfo);
  void HandleFollowOnTeamUpdate(const msg::Team& teamUpdateInfo);

  // The tree of targets.
  const TargetTabData::List& TargetTabList() const { return targetTabList; }
  void ParseTeamTarget();
  void InsertTargetList(Target target);
  void SortTargetList();
  Target GetTargetDataRef(int targetId, const TargetTabData::List* targetList = nullptr);
  std::string GetTargetName(int targetId);
  Target GetFirstTarget();
  int GetFirstTargetId();
  int AimedTargetId() const;  // the team's, or without one that which the player looks for
  int LastTeamCreateTargetId();

  // New records, outside the tree.
  static Target GetTargetData(int targetId);  // of those that are shown
  static Target GetNewTargetTabData(int targetId);
  static Target GetTargetDataByTypeAndLv(TeamTargetType targetType, int level);
  static Target GetTargetDataByType(TeamTargetType targetType, int index);

 private:
  std::span<const msg::Ref<msg::TeamMember>> Members() const;
  void SwitchState() const;
  static void AnnounceChange();
};
