#include "features/team/TeamTools.h"

#include "data/player/PlayerData.h"
#include "data/team/TeamData.h"
#include "framework/core/ClientStep.h"
#include "network/Talk.h"
#include "tables/TableTeamTarget.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/PageManager.h"

using enum msg::TeamMemberState;

static const ClientStep teamToolsStep{ClientStep::StopTeamMatch, &TeamTools::TeamStopMatch};

static msg::TeamMemberState OwnState() {
  const auto own = TeamTools::GetPlayerDataInTeam(Me().playerId);
  return own && !TeamTools::PlayerIsTeamLeader() ? own->state : NOT_FOLLOW;
}

bool TeamTools::PlayerIsInTeam() { return bool(Data<TeamData>().CurrentTeam()); }
bool TeamTools::PlayerIsTeamLeader() { return Data<TeamData>().IsTeamLeader(Me().playerId); }
bool TeamTools::PlayerIsFollowing() { return OwnState() == FOLLOWING; }
bool TeamTools::PlayerIsFollowingOrBacking() { return OwnState() == FOLLOWING || OwnState() == BACKING; }

msg::Ref<msg::TeamMember> TeamTools::GetPlayerDataInTeam(int64_t playerId) {
  return Data<TeamData>().GetMemberByPlayerId(playerId);
}

int TeamTools::GetFollowingMemberCount() {
  const auto& team = Data<TeamData>().CurrentTeam();
  return team ? static_cast<int>(All(team->members, &msg::TeamMember::state, FOLLOWING).size()) : 0;
}

bool TeamTools::IsTeamBossAndFullMembers() {
  constexpr int teamBoss = 10;
  constexpr size_t fullTeam = 3;
  const auto& team = Data<TeamData>().CurrentTeam();
  if (!team || !team->target || team->members.size() < fullTeam) return false;
  return FieldOr(tableTeamTargetDao.GetById(team->target->targetId), &TableTeamTarget::targetType, 0) == teamBoss;
}

bool TeamTools::IsSuccorRobotIsInTeam() { return !GetTeamSuccorRobots().empty(); }

std::vector<msg::Ref<msg::TeamMember>> TeamTools::GetTeamSuccorRobots() {
  const auto& team = Data<TeamData>().CurrentTeam();
  if (!team) return {};
  return All(team->members, [](const msg::TeamMember& member) { return bool(member.isSuccorRobot); });
}

static void OpenSwiftTeamFor(const TeamData::Target& target) {
  auto& pages = PageManager::Instance();
  if (!target) return pages.OpenPage("UISwiftTeam", {}, PageLayer::UI_Scene);
  if (target->lowLevel > Me().level) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("Hero_Level_limit");
  pages.OpenPage("UISwiftTeam", target->targetId, PageLayer::UI_Normal);
}

void TeamTools::OpenSwiftTeam(TeamTargetType type, int index) {
  OpenSwiftTeamFor(index < 0 ? TeamData::GetTargetDataByTypeAndLv(type, Me().level)
                             : TeamData::GetTargetDataByType(type, index));
}

void TeamTools::OpenSwiftTeam(int targetId) { OpenSwiftTeamFor(TeamData::GetTargetData(targetId)); }

void TeamTools::ChangeFollowingState(bool following) {
  if (!PlayerIsInTeam() || PlayerIsTeamLeader() || following == PlayerIsFollowingOrBacking()) return;
  NOT_BUILT("beginning and ceasing to follow the leader");
}

void TeamTools::TeamStopMatch() {
  if (!PlayerIsInTeam()) NOT_BUILT("ending the search for a team");
}
