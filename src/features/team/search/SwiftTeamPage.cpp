/*
 * Lists the teams that still have room for the chosen target and lets the player join one, create
 * one or start matching. The choice lives in TeamData, as CurrentTargetId and CurrentTargetData,
 * where the target column, the requests and the buttons read it. A selection in the column arrives
 * as an event, is stored there, and sends requests whose answers come back as further events that
 * refill the list and the number of waiting leaders. As soon as the player is in a team, the page
 * closes.
 */
#include "features/team/search/SwiftTeamPage.h"

#include "engine/layout/Rebuild.h"
#include "features/heroes/UIFormationPageParam.h"
#include "features/team/Events.h"
#include "features/team/TeamMsg.h"
#include "features/team/TeamStateManager.h"
#include "ui/scrolling/UIScrollRectMethod.h"

static PageClass<SwiftTeamPage> swiftTeamPageEntry{"UISwiftTeam", {.sleeps = true}};

// The sample must start without a team, since the page closes itself on a team update while the
// player is in one. The number is the target that DoOpen reads.
int SwiftTeamPage::Sample() {
  Data<TeamData>().DissolveTeam();
  return 11;
}

void SwiftTeamPage::OnCreate() { Column().onChange.Add({this, &SwiftTeamPage::ScrollArowSet}); }

void SwiftTeamPage::DoOpen() {
  QXPage::DoOpen();
  auto& team = Data<TeamData>();
  team.CurrentTargetId = Param<int>();
  team.CurrentTargetData = TeamData::GetTargetData(team.CurrentTargetId);
  waitingLeaders = "0";
  OnUpdateTargetTeamList();

  using namespace CommonEvent;
  On(ON_CREATE_TEAM, &SwiftTeamPage::OnCreateTeam);
  On(ON_UPDATE_TEAM_INFO, [this] {
    if (Data<TeamData>().IsInTeam()) Close();
  });
  On(ON_UPDATE_TARGET_TEAM_LIST, &SwiftTeamPage::OnUpdateTargetTeamList);
  On(ON_UPDATE_MATCH_NUM, &SwiftTeamPage::OnUpdateMatchNum);
  On(ON_UPDATE_AUTO_MATCH_UI, &SwiftTeamPage::UpdateAutoMatchBtnState);
  On(ON_TARGET_SELECT, &SwiftTeamPage::OnTargetSelect);
  On(ON_TARGET_TRANS, &SwiftTeamPage::OnTargetSelectTrans);
  // Stands after the handlers, because the column raises ON_TARGET_SELECT for the entry it
  // selects, and that event is what first asks the server for teams.
  targetTab->CreateTab(0);
}

void SwiftTeamPage::AskForTeams() {
  TeamMsg::CSTeamList(Data<TeamData>().CurrentTargetId);
  TeamMsg::CSMatchNum(Data<TeamData>().CurrentTargetId);
}

void SwiftTeamPage::OnTargetSelect(const TeamData::Target& target) {
  Data<TeamData>().CurrentTargetId = target->targetId;
  Data<TeamData>().CurrentTargetData = target;
  AskForTeams();
  UpdateAutoMatchBtnState();
}

void SwiftTeamPage::OnTargetSelectTrans(const Handle<Node>& item) { Run(GotoTrans(item)); }

// It has its place once the whole column was filled and laid out.
Routine SwiftTeamPage::GotoTrans(Handle<Node> item) {
  constexpr float above = 40;
  co_await NextFrame{};
  // The item may have gone during the frame that was waited for.
  if (!item) co_return;
  UpdateCanvases();
  const Rect& all = Column().Content();
  const float hidden = all.Size().y - Column().Viewport().Size().y;
  const float top = all.Area().Max().y - all.FromWorld(item->rect->Corners()[1]).y;
  // Position 1 is the top of the column and 0 its end. With 1000 of content in a view of 600, 400
  // are hidden; an item 240 below the top gives 1 - (240 - 40) / 400 = 0.5, which leaves 40 free
  // above it.
  if (hidden > 0) UIScrollRectMethod::ScrollToVerticalNormalizedPostion(Column(), 1 - Clamp01((top - above) / hidden));
}

void SwiftTeamPage::ScrollArowSet(Vec2) {
  constexpr float hair = 1;
  const Rect& all = Column().Content();
  // With 1000 of content and a view of 600, the arrow shows at an offset of 300 (700 > 601) and
  // goes at 400. The one unit of slack keeps rounding at the very end from showing it.
  downArrow.SetActive(all.Size().y - all.Anchored().y > Column().Viewport().Size().y + hair);
}

void SwiftTeamPage::OnUpdateTargetTeamList() {
  const auto isOpen = [](const msg::Team& team) {
    return !team.members.empty() && team.members.size() < TeamData::MostMembers;
  };
  const auto teams = All(Data<TeamData>().TargetTeamList(), isOpen);
  centerTeamList.Show(teams, [](SwiftTeamListItem& row, const auto& team) { row.SetTeamInfo(team); });
  noneTeamImg.SetActive(teams.empty());
  refreshTeamBtn.SetActive(Data<TeamData>().CurrentTargetId != 0);
  UpdateAutoMatchBtnState();
}

void SwiftTeamPage::OnUpdateMatchNum(int targetId, int teamNum, int /*playerNum*/) {
  // An answer may still come for a target that the player has left meanwhile; it must not
  // overwrite the number of the present one.
  if (targetId == Data<TeamData>().CurrentTargetId) waitingLeaders = teamNum;
}

void SwiftTeamPage::UpdateAutoMatchBtnState() {
  const int targetId = Data<TeamData>().CurrentTargetId;
  autoMatchBtn->SetInteractable(targetId > 0);
  autoMatchTxt = T(TeamStateManager::Instance().IsMatching(targetId) ? "Team_Cancel_Match" : "Team_Auto_Match");
}

void SwiftTeamPage::OnCreateTeam() {
  Close();
  TeamStateManager::OpenPage();
}

void SwiftTeamPage::OnBtnCreateTeamClick() { TeamMsg::CSCreateTeam(Data<TeamData>().CurrentTargetId); }
void SwiftTeamPage::OnBtnAutoMatch() { TeamStateManager::AutoMatch(); }

void SwiftTeamPage::OnChooseFormation() {
  SetParams(Data<TeamData>().CurrentTargetId);  // the page comes back with it
  OpenPage("UIFormationPage", UIFormationPageParam{.style = FormationStyle::SELF});
}
