/*
 * Fills the team tab and answers its buttons. Team events and enabling lead to Refresh, which
 * picks the view with or without a team and then hands the other members to the TeamItem places. A
 * place keeps its member, and that decides what a press on it does. The follow buttons send
 * requests and change nothing on the tab themselves; the view follows when a team event arrives.
 */
#include "features/town/left_bar/TownLeftBarGroupTab.h"

#include "data/player/PlayerData.h"
#include "data/red_points/RedPointTips.h"
#include "features/team/Events.h"
#include "features/team/TeamData.h"
#include "features/team/TeamMsg.h"
#include "features/team/TeamPageParam.h"
#include "features/team/TeamStateManager.h"
#include "features/team/TeamTools.h"
#include "framework/events/EventManager.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableWorldMapBlo.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/kit/Dress.h"
#include "ui/pages/PageManager.h"
#include "ui/pictures/ShowPicture.h"

using enum msg::TeamMemberState;

static Class<TeamItem> teamItemEntry{"TeamItem"};
static Class<TownLeftBarGroupTab> townLeftBarGroupTabEntry{"TownLeftBarGroupTab"};

static void PopTip(const char* key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key); }

void TeamItem::OnCreate() { press->onClick.Add({this, &TeamItem::OnBtnMemberClick}); }

void TeamItem::SetData(const msg::Ref<msg::TeamMember>& member) {
  memberData = member;
  noneMember.SetActive(false);
  kit.SetActive(true);
  const auto& hero = member->heroInfo;
  ShowFace(*kit, hero ? TableHeroBlo::GetHeroIcon(hero->heroId, hero->fashionId) : "");
  nmTxt = member->playerName;
  levelTxt = member->playerLevel;

  const bool isLeader = Data<TeamData>().IsTeamLeader(member->playerId);
  succorRobotIcon.SetActive(member->isSuccorRobot);
  leaderIcon.SetActive(isLeader);
  follow.SetActive(member->state == FOLLOWING);
  backing.SetActive(member->state == BACKING);
  // The leader has nobody to follow, so not following does not count as being away.
  tmpleave.SetActive(!isLeader && member->state == NOT_FOLLOW);

  // Who walks with the player shows how they are, anybody else where they are.
  const bool walksAlong = TeamTools::PlayerIsTeamLeader()
                              ? member->state == FOLLOWING
                              : TeamTools::PlayerIsFollowing() && (isLeader || member->state == FOLLOWING);
  // If the player leads, those who follow show health. If the player follows, the leader and the
  // other followers do. If the player does neither, everybody shows a place. Exactly one of the
  // bar and the text is visible.
  hpScrollbar.SetActive(walksAlong);
  positionTxt.SetActive(!walksAlong);
  RefreshHp(member->hp);
  ShowPlace();
}

// A non-zero duplicateScene is an index into the keys, so 8 gives LadderMatch, and a number beyond
// the list empties the text. Zero means the open world, where the map's name and the line are
// shown. New scene numbers need their key at the matching position.
void TeamItem::ShowPlace() {
  static constexpr std::string_view memberPos[] = {"",
                                                   "team_target_2",
                                                   "Sweep_Simple_Single",
                                                   "Sweep_Simple_Single",
                                                   "Sweep_Hard_Single",
                                                   "Sweep_Hard_Single",
                                                   "interactionLv",
                                                   "Bloody_Fight",
                                                   "LadderMatch",
                                                   "Activity_Fight",
                                                   "Task_Main",
                                                   "InUnion"};
  if (memberData->duplicateScene != 0) {
    const auto* key = At(memberPos, memberData->duplicateScene);
    positionTxt = key ? T(*key) : "";
  } else if (const auto* map = TableWorldMapBlo::GetCurMap(memberData->sceneId)) {
    positionTxt = fmt::format("{}-{}{}", map->mapName, T("SublineText"), memberData->lineId);
  }
}

void TeamItem::Reset() {
  // Without a member, a press on this place leads to the team page instead of the member's menu.
  memberData = nullptr;
  kit.SetActive(false);
  noneMember.SetActive(true);
  for (const auto* mark : {&leaderIcon, &follow, &backing, &tmpleave, &succorRobotIcon}) mark->SetActive(false);
  hpScrollbar.SetActive(false);
  positionTxt.SetActive(false);
  nmTxt = "";
  levelTxt = "";
}

void TeamItem::OnBtnMemberClick() {
  if (memberData) return TeamStateManager::OpenFriendTab(memberData, &node, FriendTabPageType::black);
  // A full boss team gets a tip, since there is no room to fill.
  if (TeamTools::IsTeamBossAndFullMembers()) return PopTip("HeadInvadeBossNumLimit");
  OpenPage("TeamPage");
}

void TownLeftBarGroupTab::Show(bool) {
  // The base is told false whatever the caller passed, so a player's press is not handed on.
  TownLeftBarTabBase::Show(false);
  OnVoiceSettingChanged();
  // The mark for applications is cleared for anybody who does not lead; it is not raised here.
  if (!TeamTools::PlayerIsTeamLeader()) ShowRedPoint(msg::RedPointType::APPLY_TEAM, false);
}

// A search may begin or end while the tasks are shown.
void TownLeftBarGroupTab::OnCreate() {
  // The flag is stored even while the tab is inactive. Refresh then returns early, and the one in
  // OnEnable shows the stored state later.
  On(CommonEvent::ON_UPDATE_AUTO_MATCH, [this](int /*targetId*/, AutoMatchFlag flag) {
    isMatching = flag == AutoMatchFlag::AutoMatch;
    Refresh();
  });
}

void TownLeftBarGroupTab::OnEnable() {
  On(CommonEvent::ON_CREATE_TEAM, [this] { Refresh(); });
  On(CommonEvent::ON_UPDATE_TEAM_INFO, [this] { Refresh(); });
  Refresh();
}

void TownLeftBarGroupTab::ReShow(bool userIssued) {
  // This is the second press on the open tab, which leads on to the team page. Opening the tab
  // from code passes false and stays here.
  if (userIssued && node.ActiveInTree()) CallLater(0, &TeamStateManager::OpenPage);
}

void TownLeftBarGroupTab::Refresh() {
  if (!node.Active()) return;
  OnRefreshBtnState();
  OnRefreshTeamInfo();
}

void TownLeftBarGroupTab::OnRefreshBtnState() {
  const bool isInTeam = TeamTools::PlayerIsInTeam();
  noteam.SetActive(!isInTeam);
  hasTeam.SetActive(isInTeam);
}

void TownLeftBarGroupTab::OnRefreshTeamInfo() {
  const auto& team = Data<TeamData>().CurrentTeam();
  memberCount = team ? fmt::format("{}/{}", team->members.size(), TeamData::MostMembers) : "";
  if (!team) return;
  const bool isLeader = TeamTools::PlayerIsTeamLeader();
  // The leader is left out of the count: in a team of four, three followers are all of them. The
  // leader's button then changes from calling the team to releasing it.
  const bool allFollow = TeamTools::GetFollowingMemberCount() == std::ssize(team->members) - 1;
  txtAutoMatch = dress::Caption(isMatching ? "正在匹配中" : "请先匹配队友");
  // The caption goes away only when the team is full and no search is running.
  txtAutoMatch.SetActive(isMatching || std::ssize(team->members) < TeamData::MostMembers);
  callFollowObj.SetActive(isLeader && !allFollow);
  cancelFollowObj.SetActive(isLeader && allFollow);
  followObj.SetActive(!isLeader);
  followStateText = T(TeamTools::PlayerIsFollowing() ? "Team_Tmp_Leave" : "Team_Fly_Back");

  size_t place = 0;
  for (const auto& member : team->members) {
    // The player is skipped without using up a place, so no gap appears. With members A, the
    // player and B, A takes place 0, B takes place 1 and the rest are reset. The second test keeps
    // a larger team from running past the places.
    if (member->playerId == Me().playerId || place == teamMemberInfo.size()) continue;
    teamMemberInfo[place++].SetData(member);
  }
  for (; place < teamMemberInfo.size(); ++place) teamMemberInfo[place].Reset();
}

void TownLeftBarGroupTab::OnVoiceSettingChanged() {
  for (Node* style : btnVoiceStyles) style->SetActive(false);
}

void TownLeftBarGroupTab::OnFollowState() {
  const auto own = TeamTools::GetPlayerDataInTeam(Me().playerId);
  if (!own) return;
  // While the player is still on the way back, neither request is sent. Otherwise the button
  // reverses the current state.
  if (own->state == BACKING) return PopTip("Transfering");
  TeamMsg::CSFollowingTeam(own->state == FOLLOWING ? FllowType::UnFllow : FllowType::Fllow);
}

void TownLeftBarGroupTab::OnCallFollow() {
  if (TeamTools::PlayerIsInTeam()) Data<TeamMsg>().CSSummonFollowing();
}
void TownLeftBarGroupTab::OnFollow() { TeamMsg::CSFollowingTeam(FllowType::Fllow); }
void TownLeftBarGroupTab::OnUnFollow() { TeamMsg::CSFollowingTeam(FllowType::UnFllow); }
void TownLeftBarGroupTab::OnVoiceBtnClick() { OpenPage("TeamVoicePage"); }
void TownLeftBarGroupTab::OnBtnCreateTeamClick() { TeamMsg::CSCreateTeam(0); }
void TownLeftBarGroupTab::OnTeamPageClick() { TeamStateManager::OpenPage(); }
void TownLeftBarGroupTab::OnOpenApplyList() { OpenPage("TeamPage", TeamPageParam{.showApplyList = true}); }

template ClassInfo& ClassInfo::Of<TeamItem>();
template ClassInfo& ClassInfo::Of<TownLeftBarGroupTab>();
