/*
 * Draws the current team and turns the buttons into messages, pages or tips. Everything shown is
 * read from TeamData and its helpers: events, reopening and refreshing lead to UpdateTeamInfo,
 * which closes the page when the team is gone and otherwise redraws the places, target and
 * buttons. Most clicks change nothing here, as the page waits for the next update. The team can
 * vanish between events, so handlers that can run by themselves check Current() first.
 */
#include "features/team/page/MainTeamPage.h"

#include "base/Log.h"
#include "common/Prompts.h"
#include "data/player/PlayerData.h"
#include "features/chat/ChannelChatPageParam.h"
#include "features/chat/Events.h"
#include "features/formations/own/ChangeFormationPage.h"
#include "features/heroes/formation/FormationOperatePageParams.h"
#include "features/team/Events.h"
#include "features/team/page/TeamCovers.h"
#include "features/team/page/TeamJourney.h"
#include "features/team/TeamData.h"
#include "features/team/TeamMsg.h"
#include "features/team/TeamStateManager.h"
#include "features/team/TeamTools.h"
#include "framework/switches/SwitchManager.h"
#include "local_servers/state/Team.h"
#include "queries/TableTeamTargetBlo.h"
#include "ui/MessageBoxManager.h"
#include "ui/red_points/RedPointComponent.h"

static PageClass<MainTeamPage> mainTeamPageEntry{"TeamPage"};

static const msg::Ref<msg::Team>& Current() { return Data<TeamData>().CurrentTeam(); }

MainTeamPage::Parameter MainTeamPage::Sample() {
  Data<TeamData>().UpdateTeam(sample::TeamLedBy(Me().playerId));
  return {};
}

void MainTeamPage::OnCreate() {
  // Every place gets the same handler, since an invitation is for the team and not for a certain
  // place.
  for (TeamMemberItem* slot : teamMembers) slot->invites = {this, &MainTeamPage::OnBtnOpenInvitePage};
  PinRedPoint(applyListBtn->node, msg::RedPointType::APPLY_TEAM);
}

void MainTeamPage::DoOpen() {
  QXPage::DoOpen();
  // Must come before the rest, which reads the team's id without a check.
  if (!Current()) return Close();
  On(CommonEvent::ON_UPDATE_TEAM_INFO, &MainTeamPage::UpdateTeamInfo);
  On(CommonEvent::ON_TEAM_TARGET_CHANGET, &MainTeamPage::UpdateTargetDesc);
  On(CommonEvent::ON_UPDATE_AUTO_MATCH_UI, &MainTeamPage::UpdateAutoMatchBtnState);
  On(CommonEvent::ON_TEAM_GATHERING_MEMBER_MSG, &MainTeamPage::BroadCastMsg);
  changeTargetObj->Hide();
  Data<TeamData>().ParseTeamTarget();
  UpdateTeamInfo();
  // What is already held is on screen by now; the server is asked only afterwards.
  TeamMsg::CSTeamInfo(Current()->teamId);

  auto param = Param<Parameter>();
  adjustBtn.SetActive(!param.hideFormationBtn);
  succorRobotBtn.SetActive(SwitchManager::Instance().GetSwitchStates("OpenTeamRobot"));
  // Works on a copy of the parameter: the wish to see the applicants is read and cleared in one
  // step, then stored back, so the list opens once and not at each return to the page.
  if (!std::exchange(param.showApplyList, false)) return;
  SetParams(param);  // the page may come back without it
  OnBtnApplyListClick();
}

void MainTeamPage::UpdateTeamInfo() {
  // The team may end while other pages lie on top, and those would make no sense without it
  // either.
  if (!Current()) return CloseWithCovers(*this);
  UpdateAutoMatchBtnState();
  UpdateTeamList();
}

void MainTeamPage::UpdateTeamList() {
  const auto& members = Current()->members;
  // Places beyond the last member get null and become open: with 3 members in 5 places, those at 3
  // and 4 are emptied.
  for (size_t i = 0; i < teamMembers.size(); ++i) teamMembers[i].SetData(i < members.size() ? members[i] : nullptr);
  UpdateTargetDesc();
  UpdateTeamBtn();
}

void MainTeamPage::UpdateTargetDesc() {
  // The target event calls this directly, so the team is checked here as well. Without a target
  // the last text stays.
  if (!Current() || !Current()->target) return;
  const msg::TeamTarget& target = *Current()->target;
  // Ids below 1 mean that no target is chosen, so no name is looked up for them.
  teamTarget = target.targetId < 1 ? T("None_Target")
                                   : T("Team_Target_Desc", Data<TeamData>().GetTargetName(target.targetId),
                                       int{target.levelLow}, int{target.levelHigh});
}

void MainTeamPage::UpdateTeamBtn() {
  const bool leads = TeamTools::PlayerIsTeamLeader(), areLed = leads && TeamTools::AllMemberFollowing();
  for (const auto* button : {&changeTargetBtn, &autoMatchBtn, &applyListBtn, &layoutBtn, &dissolveBtn})
    button->SetActive(leads);
  const bool isAlone = Current()->members.size() < 2;
  // At most one of the two is shown. A leader alone sees the call, whatever areLed says; with 3
  // members who all follow, only the cancel button shows, and as soon as one doesn't, only the
  // call. Others see neither.
  callFollowBtn.SetActive(leads && (isAlone || !areLed));
  cancelFollowBtn.SetActive(leads && !isAlone && areLed);
  tempLeaveBtn.SetActive(!leads);
  // One button serves both directions, so its text names what a click would do next.
  tmpLeaveTxt = T(TeamTools::PlayerIsFollowing() ? "Team_Tmp_Leave" : "Btn_FollowCaptain");
}

void MainTeamPage::UpdateAutoMatchBtnState() {
  autoMatchTxt = T(TeamStateManager::Instance().IsMatching() ? "Team_Cancel_Match" : "Team_Auto_Match");
}

// The chat shows the call by itself.
void MainTeamPage::BroadCastMsg() {
  if (!PageManager::Instance().IsOpen("UIChannelPage")) Tip(T("HaveSendMessage"));
}

void MainTeamPage::OnBtnExitTeamClick() {
  // Only a leader is asked to confirm; other members leave at once.
  if (!TeamTools::PlayerIsTeamLeader()) return Leave();
  CommonMethod::ShowNormalMessageBox(T("Quit_Team_Confirm"), IfConfirmed({this, &MainTeamPage::Leave}));
}

void MainTeamPage::Leave() {
  // The team may have ended while the leader was still being asked; then there is nothing to send,
  // but the page closes all the same.
  if (Current()) TeamMsg::CSLeaveTeam(Current()->teamId);
  Close();
}

void MainTeamPage::OnBtnDissolveTeamClick() {
  CommonMethod::ShowNormalMessageBox(T("Team_Dissolve_Confirm"), IfConfirmed([] { TeamMsg::CSDissolveTeam(); }));
}

void MainTeamPage::OnBtnAdjustFormationClick() {
  OpenPage("FormationTeamOperatePage", FormationOperatePageParams{.formationData = Data<TeamData>().Formation()});
}

void MainTeamPage::OnBtnLayout() {
  OpenPage<ChangeFormationPage>({FormationDataType::TEAM, Data<TeamData>().Formation()});
}

void MainTeamPage::OnBtnCallFllowClick() {
  if (Current()) Data<TeamMsg>().CSSummonFollowing();
}

void MainTeamPage::OnBtnChangeTargetClick() {
  // Checked again at the click, since the lead may have passed to somebody else after the buttons
  // were drawn.
  if (TeamTools::PlayerIsTeamLeader()) changeTargetObj->OpenChangeTarget();
}

void MainTeamPage::OnBtnAutoMatchClick() {
  // A target is needed before the team's size matters, so a full team without one gets the tip
  // about the target.
  if (!Current() || Data<TeamData>().AimedTargetId() < 1) return Tip(T("Auto_Match_Condition"));
  if (Current()->members.size() >= TeamData::MostMembers) return Tip(T("Team_Full"));
  TeamStateManager::AutoMatch();
}

void MainTeamPage::OnBtnTempLeaveClick() {
  const auto own = TeamTools::GetPlayerDataInTeam();
  if (!own) return;
  // NOT_FOLLOW turns into a wish to follow; any other state turns into a wish to stop.
  TeamMsg::CSFollowingTeam(own->state == msg::TeamMemberState::NOT_FOLLOW ? FllowType::Fllow : FllowType::UnFllow);
}

void MainTeamPage::OnBtnCancelFollowClick() { TeamMsg::CSFollowingTeam(FllowType::UnFllow); }
void MainTeamPage::OnBtnApplyListClick() { OpenPage("TeamApplyListPage"); }

void MainTeamPage::OnBtnOpenInvitePage() {
  if (TeamTools::IsTeamBossAndFullMembers()) return Tip(T("HeadInvadeBossNumLimit"));
  OpenPage("TeamInvitationPage");
}

void MainTeamPage::OnBtnChat() { OpenPage("UIChannelPage", ChannelChatPageParam{.chatType = ChatType::Chanel_Team}); }
void MainTeamPage::OnBroadCastBtn() { TeamTools::BroadCast(ChatType::Chanel_Team); }

void MainTeamPage::OnSuccorBtn() {
  const auto* row = TableTeamTargetBlo::GetTeamTarget(Data<TeamData>().AimedTargetId());
  // Without a target, or with one that has no table row, the click does nothing.
  if (!row) return;
  if (TeamTargetType(row->targetType) != TeamTargetType::DailyTaskTeam) return Tip(T("TeamSuccorOnlyByTeamTask"));
  OpenPage("TeamSuccorRobotListPage");
}

void MainTeamPage::OnGoTargetBtn() {
  const int targetId = Data<TeamData>().AimedTargetId();
  if (targetId < 1) return Tip(T("PleaseChooseTarget"));
  const auto* row = TableTeamTargetBlo::GetTeamTarget(targetId);
  if (!row) return;
  // Asked first because GoToTarget does nothing, and says nothing, for a kind of target that has
  // no way.
  if (CanGoToTarget(*row)) {
    GoToTarget(*row);
  } else {
    Tip(T("TargetCanNotFound"));
  }
}
