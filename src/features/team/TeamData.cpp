#include "features/team/TeamData.h"

#include "base/Find.h"
#include "data/Events.h"
#include "data/formations/FormationData.h"
#include "data/player/PlayerData.h"
#include "data/red_points/RedPointTips.h"
#include "features/team/Events.h"
#include "features/team/TeamMsg.h"
#include "features/team/TeamStateManager.h"
#include "framework/events/EventManager.h"

static const LoginDataEntry<TeamData> teamDataEntry;

static constexpr int noTarget = -1;

static bool HasMembers(const msg::Ref<msg::Team>& team) { return team && !team->members.empty(); }

void TeamData::Reset() {
  ResetTeam();
  LoginDataOf::Reset();
}

void TeamData::CreateTeam(msg::Ref<msg::Team> team) {
  currentTeam = HasMembers(team) ? team : nullptr;
  SwitchState();
  UpdateFormation();
  EventManager::TriggerEvent(CommonEvent::ON_CREATE_TEAM);
}

void TeamData::UpdateTeam(msg::Ref<msg::Team> team) {
  HandleTeamFollow(team);
  if (HasMembers(team) && !Members().empty() && !IsTeamLeader(team->members.front()->playerId))
    EventManager::TriggerEvent(CommonEvent::ON_TEAM_LEADER_CHANGE);

  currentTeam = HasMembers(team) ? team : nullptr;
  if (team && std::exchange(Data<TeamMsg>().tempSCReplyInviteTeamFlag, false))
    EventManager::TriggerEvent(CommonEvent::ON_JOIN_TEAM);

  SwitchState();
  if (!currentTeam || Members().size() >= MostMembers) UpdateAutoMatch(AutoMatchFlag::None, noTarget);
  UpdateFormation();
  AnnounceChange();
  ShowRedPoint(msg::RedPointType::APPLY_TEAM, IsTeamLeader(Me().playerId) && !currentTeam->applies.empty());
}

void TeamData::DissolveTeam() {
  ResetTeam();
  SwitchState();
  UpdateAutoMatch(AutoMatchFlag::None, noTarget);
  AnnounceChange();
}

void TeamData::ResetTeam() {
  HandleFollowOnDissolve(currentTeam);
  formation = nullptr;
  currentTeam = nullptr;
}

void TeamData::ChangeTeamTarget(msg::Ref<msg::TeamTarget> target) {
  if (!currentTeam) return;
  currentTeam->target = std::move(target);
  EventManager::TriggerEvent(CommonEvent::ON_TEAM_TARGET_CHANGET);
}

void TeamData::UpdateTargetTeamList(std::vector<msg::Ref<msg::Team>> teams) {
  targetTeamList = std::move(teams);
  EventManager::TriggerEvent(CommonEvent::ON_UPDATE_TARGET_TEAM_LIST);
}

void TeamData::UpdateAutoMatch(AutoMatchFlag flag, int targetId) {
  EventManager::TriggerEvent(CommonEvent::ON_UPDATE_AUTO_MATCH, targetId, flag);
}

void TeamData::ClearApplies() {
  if (currentTeam) currentTeam->applies.clear();
}

void TeamData::SwitchState() const { TeamStateManager::Instance().SwitchState(GetTeamState()); }

void TeamData::AnnounceChange() {
  EventManager::TriggerEvent(CommonEvent::ON_UPDATE_TEAM_INFO);
  EventManager::TriggerEvent(CommonEvent::ON_SCENE_HERO_ID_CHANGE);
}

std::span<const msg::Ref<msg::TeamMember>> TeamData::Members() const {
  if (!currentTeam) return {};
  return currentTeam->members;
}

TeamStateType TeamData::GetTeamState() const {
  if (Members().empty()) return TeamStateType::NoneState;
  return Members().size() == 1 ? TeamStateType::OneManState : TeamStateType::NormalState;
}

bool TeamData::IsTeamLeader(int64_t playerId) const {
  return !Members().empty() && Members().front()->playerId == playerId;
}

bool TeamData::HasSameHero(int64_t playerId, int heroId) const {
  return std::ranges::any_of(Members(), [&](const auto& member) {
    return member->playerId != playerId && member->heroInfo && member->heroInfo->heroId == heroId;
  });
}

msg::Ref<msg::TeamMember> TeamData::GetMemberByPlayerId(int64_t playerId) const {
  return Find(Members(), &msg::TeamMember::playerId, playerId);
}

msg::Ref<msg::TeamMember> TeamData::GetMemberByHeroGuid(int64_t heroGuid) const {
  return Find(Members(),
              [=](const msg::TeamMember& member) { return member.heroInfo && member.heroInfo->heroGuId == heroGuid; });
}

msg::Ref<msg::TeamRaidInfo> TeamData::GetTeamMemberRaidInfoByPlayerId(int64_t playerId) const {
  if (Members().empty()) return nullptr;
  return Find(currentTeam->teamRaidInfos, &msg::TeamRaidInfo::playerId, playerId);
}

void TeamData::UpdateFormation() {
  if (!currentTeam) return SetFormationData(nullptr);
  if (!formation) {
    formation = std::make_shared<FormationData>(1, FormationData::DEFAULT_ARRAY_ID);
    formation->isUnlcok = formation->isSelected = true;
  }
  formation->ChangeArrayData(ArrayData(currentTeam->formationId));
  for (const auto& slot : formation->battleHeros) {
    slot->CleanHero();
    const auto member = Find(Members(), [&](const msg::TeamMember& each) {
      return each.heroInfo && each.heroInfo->teamPos == slot->battlePos;
    });
    if (!member) continue;
    const auto hero = std::make_shared<HeroData>();
    hero->InitInstData(*member->heroInfo);
    slot->SetBattleHero(hero, member->playerId);
  }
}
