#include "features/team/TeamTools.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "battle/BattleViewManager.h"
#include "common/SceneChecks.h"
#include "data/common/ChatMarkup.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "features/chat/ChatMsgData.h"
#include "features/guide/GuideManagerBase.h"
#include "features/prison/PrisonManager.h"
#include "features/team/TeamMsg.h"
#include "features/team/TeamStateManager.h"
#include "features/team/vote/TeamVotePageParams.h"
#include "network/modules/ChatLinks.h"
#include "queries/TableTeamTargetBlo.h"
#include "scene/SceneManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/PageManager.h"

using enum msg::TeamMemberState;

namespace {
double curTime = 0;  // of the last broadcast, in seconds since the start

const msg::Ref<msg::Team>& Current() { return Data<TeamData>().CurrentTeam(); }

msg::TeamMemberState OwnState() {
  const auto own = TeamTools::GetPlayerDataInTeam();
  return own && !TeamTools::PlayerIsTeamLeader() ? own->state : NOT_FOLLOW;
}

// The hero whom the player shows among the others: none while they walk on their own.
msg::Ref<msg::TeamHero> ShownTeamHero() {
  const auto own = TeamTools::GetPlayerDataInTeam();
  const bool walksWithTeam = TeamTools::PlayerIsTeamLeader() || TeamTools::PlayerIsFollowing();
  return own && walksWithTeam ? own->heroInfo : nullptr;
}
}

bool TeamTools::PlayerIsInTeam() { return bool(Current()); }
bool TeamTools::PlayerIsInTeam(const msg::Ref<msg::Team>& team) {
  return team && Find(team->members, &msg::TeamMember::playerId, Me().playerId);
}
bool TeamTools::PlayerIsTeamLeader() { return Data<TeamData>().IsTeamLeader(Me().playerId); }
bool TeamTools::PlayerIsFollowing() { return OwnState() == FOLLOWING; }
bool TeamTools::PlayerIsBacking() { return OwnState() == BACKING; }
bool TeamTools::PlayerIsFollowingOrBacking() { return PlayerIsFollowing() || PlayerIsBacking(); }

msg::Ref<msg::TeamMember> TeamTools::GetPlayerDataInTeam() { return GetPlayerDataInTeam(Me().playerId); }
msg::Ref<msg::TeamMember> TeamTools::GetPlayerDataInTeam(int64_t playerId) {
  return Data<TeamData>().GetMemberByPlayerId(playerId);
}

int TeamTools::GetFollowingMemberCount() {
  return Current() ? static_cast<int>(All(Current()->members, &msg::TeamMember::state, FOLLOWING).size()) : 0;
}

bool TeamTools::AllMemberFollowing() {
  return Current() && std::ssize(Current()->members) == GetFollowingMemberCount() + 1;
}

int TeamTools::GetMemberCountInFight() {
  return PlayerIsTeamLeader() || PlayerIsFollowing() ? GetFollowingMemberCount() + 1 : 1;
}

bool TeamTools::IsTeamBossAndFullMembers() {
  constexpr size_t fullTeam = 3;
  if (!Current() || !Current()->target || Current()->members.size() < fullTeam) return false;
  const auto* row = TableTeamTargetBlo::GetTeamTarget(Current()->target->targetId);
  return FieldOr(row, &TableTeamTarget::targetType, 0) == msg::TeamTargetType::TEAM_TARGET_BOSS;
}

bool TeamTools::IsSuccorRobotIsInTeam() { return !GetTeamSuccorRobots().empty(); }

std::vector<msg::Ref<msg::TeamMember>> TeamTools::GetTeamSuccorRobots() {
  if (!Current()) return {};
  return All(Current()->members, [](const msg::TeamMember& member) { return bool(member.isSuccorRobot); });
}

int TeamTools::GetCurrentSceneHeroId() {
  if (const auto hero = ShownTeamHero()) return hero->heroId;
  const auto captain = Role().GetCaptainHero();
  return captain ? captain->heroId : 0;
}

int TeamTools::GetCurrentSceneFashionId() {
  if (const auto hero = ShownTeamHero()) return hero->fashionId;
  const auto captain = Role().GetCaptainHero();
  return captain ? captain->GetFashionId() : 0;
}

bool TeamTools::CanPopWindow() {
  return SceneManager::CurrentSceneType() != msg::SceneMapTypeEnum::MAP_TYPE_MAIN_RAID &&
         !CommonMethod::IsPlayerInMatchState() && !GuideManagerBase::Running() && !BattleViewManager::enabled() &&
         PrisonManager::Instance().State() != PrisonState::InPrison;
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

void TeamTools::TeamAutoMatch() { TeamStateManager::AutoMatch(); }

void TeamTools::TeamStopMatch() {
  if (PlayerIsInTeam() || !TeamStateManager::Instance().IsMatching()) return;
  TeamMsg::CSAutoMatch(msg::TeamMemberType::TEAM_MEMBER, 0, AutoMatchFlag::CancelMatch, 0);
  Tip(T("StopTeamMatch"));
}

void TeamTools::ChangeFollowingState(bool following) {
  if (!PlayerIsInTeam() || PlayerIsTeamLeader() || following == PlayerIsFollowingOrBacking()) return;
  TeamMsg::CSFollowingTeam(following ? FllowType::Fllow : FllowType::UnFllow);
}

void TeamTools::BroadCast(ChatType chatType) {
  constexpr double pause = 10;
  const double now = TheClock().unscaledTime;
  if (now - curTime < pause) return Tip(T("Request_Frequently_Tips"));
  curTime = now;
  if (!Current() || !Current()->target) return Log::Error("[TeamBroadcast] null == team || null == team.target");

  const msg::TeamTarget& target = *Current()->target;
  const std::string name = Data<TeamData>().GetTargetName(target.targetId);
  if (name.empty() || target.targetId == 0) return Log::Error("The team looks for members without an aim");
  const std::string aim =
      fmt::format("【{}】{}【{}-{}】", name, T("GradeRequirements"), int{target.levelLow}, int{target.levelHigh});
  const std::string link =
      fmt::format("<link=\"{}&{}\"><color=#FF0000>[{}]</color></link>", std::to_underlying(ChatLinkType::TeamApply),
                  int64_t{Current()->members.front()->playerId}, T("Team_Apply"));
  const std::string words = T("Team_Recruit", aim, ChatMarkup::OfName(Me().playerName)) + link;
  ChatMsgData::SendText(chatType, words, ChatMsgData::Call);
}

void TeamTools::CheckTargetTypeBeforeEnterFight(int targetType, const std::string& desc, Callback<void()> onEnter) {
  using enum msg::TeamTargetCheckType;
  const int need = TableTeamTargetBlo::GetTargetMemberCountByTargetType(targetType);
  const int members = Current() ? static_cast<int>(Current()->members.size()) : 0;
  if (members < need) return Tip(T("Team_Member_NotEnough_Count", need));

  switch (TableTeamTargetBlo::GetTargetCheckTypeByTargetType(targetType)) {
    case CHECK_TYPE_MAKE_SURE:
      return PageManager::Instance().OpenPage("TeamVotePage",
                                              TeamVotePageParams{.type = TeamVotePageType::Leader,
                                                                 .typeId = targetType,
                                                                 .targetName = desc,
                                                                 .leastMemberCount = need,
                                                                 .result =
                                                                     [=](bool allAgreed) {
                                                                       if (allAgreed) onEnter();
                                                                     }},
                                              PageLayer::UI_Normal);
    case CHECK_TYPE_NOT_FOLLOW: return onEnter();
    case CHECK_TYPE_FOLLOW:
      return GetFollowingMemberCount() + 1 >= need ? onEnter() : Tip(T("Least_TowPlayer_Follow", need - 1));
    default: Log::Error("No rule says how a team begins a fight of type {}", targetType);
  }
}
