/*
 * Draws one bracket out of the shared war tree and lets its players be looked up and bet on.
 * ShowRegion picks the index, and Refresh reads the tree anew for it, then and at each tree
 * update. A click on a player opens the pop menu, whose buttons request that player's information
 * or start the Bet routine; a click on a group opens the page of its fights.
 */
#include "features/pvp/ladder_war/UITabPage_RaceTree.h"

#include "base/Find.h"
#include "common/Requests.h"
#include "features/pvp/competition/OnceLadderCompetitionPage.h"
#include "features/pvp/Events.h"
#include "features/pvp/LadderCompetitionManager.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/ladder_war.h"
#include "ui/MessageBoxManager.h"

static Class<UITabPage_RaceTree> raceTreeEntry{"UITabPage_RaceTree"};

static LadderWarTreeData& WarTree() { return LadderCompetitionManager::Instance().warTreeData; }

void UITabPage_RaceTree::OnCreate() {
  On(CommonEvent::ON_LADDER_WAR_TREE_INFO_UPDATE, &UITabPage_RaceTree::Refresh);
  popMenu->onClickCheckBtn = {this, &UITabPage_RaceTree::OnClickCheckBtn};
  popMenu->onClickBetBtn = {this, &UITabPage_RaceTree::OnClickBetBtn};
}

void UITabPage_RaceTree::ShowRegion(int index) {
  regionIndex = index;
  // An open menu belongs to a player of the bracket shown before, so it goes before the new one is
  // drawn.
  popMenu->ClosePopMenu();
  Refresh();
}

static std::string TimeOfStage(int64_t time) {
  const Date start = ServerTimerTool::Java2CSTimeLocale(time);
  return T("LadderWar_MonthDay", start.Month(), start.Day()) + "  " + T("LadderWar_Time", start.Hour(), start.Minute());
}

// Every place of the outline is filled anew, so that nothing of another region stays where the server tells less.
void UITabPage_RaceTree::Refresh() {
  static const LadderWarRaceGrp unknown{msg::LadderWarRaceGroupInfo()};
  const auto* region = At(WarTree().regionData, regionIndex);
  // The outline sets the number of groups: the loop ends at the first name it does not find, so a
  // gap after group3 would leave group5 and later ones untouched.
  for (int i = 0; Node* place = node.FindDeep(fmt::format("group{}", i)); ++i) {
    const auto* group = region ? At(region->raceGrpData, i) : nullptr;
    // The second argument is true only for a group of the stage that the war is in now; a place
    // without data never counts as such.
    place->Get<UILadderWarRaceGrp>()->Show(
        group ? *group : unknown, group && group->raceProgressType == WarTree().raceProgressType,
        {this, &UITabPage_RaceTree::OnClickPlayer}, {this, &UITabPage_RaceTree::OnClickCheckGrpBtn});
  }
  for (int i = 0; Node* place = node.FindDeep(fmt::format("time{}", i)); ++i) {
    const int64_t* time = region ? At(region->progressTime, i) : nullptr;
    place->Get<Text>()->SetText(time ? TimeOfStage(*time) : "");
  }
}

void UITabPage_RaceTree::OnClickPlayer(const LadderWarPlayerData& player, const Node& cell) {
  popMenu->ShowPopMenu(cell.Position(), player);
}

void UITabPage_RaceTree::OnClickCheckBtn(const LadderWarPlayerData& player) {
  CommonMethod::SendOtherPlayerInfoMsg(player.serverId, player.playerId);
}

// The player is taken by value, because the routine goes on after OnClickBetBtn has returned and a
// reference might no longer hold after a co_await.
Routine UITabPage_RaceTree::Bet(LadderWarPlayerData player) {
  const auto odds = co_await Ask(msg::CSGetLadderWarGuessInfo{player.playerId});
  if (!odds) co_return;
  // The odds are fetched before this check, since the notice about an earlier bet names the
  // earnings as well.
  if (player.isBetPlayer) {
    MessageBoxManager::CreateMessageBox({.content = T("LadderWar_BetDuplicateNotice", odds->earn)});
    co_return;
  }
  const std::string question = T("LadderWar_BetSecNotice", odds->earn, odds->expend);
  const std::string title = T("LadderWar_BetSecNoticeTitle");
  // An empty question ends the routine before any box is shown, so no bet goes out that the player
  // was not asked about.
  if (question.empty() || !co_await Confirm({.title = title, .content = question, .boxType = BoxType::TwoButtom})) {
    co_return;
  }
  const auto bet = co_await Ask(msg::CSLadderWarGuessRequest{player.playerId});
  if (!bet || !bet->succ) co_return;
  // Only a bet the server accepted is marked. Marking it in the local tree lets the bracket be
  // redrawn at once, without asking for the whole tree again.
  WarTree().MarkBet(player.playerId);
  Refresh();
}

void UITabPage_RaceTree::OnClickCheckGrpBtn(const LadderWarRaceGrp& group) {
  const auto* region = At(WarTree().regionData, regionIndex);
  // A region without data and a group without an id get the same tip, as there is no fight page to
  // open for either.
  if (!region || !group.grpId) return Tip(T("LadderWar_NotArriveWinner"));
  OpenPage<OnceLadderCompetitionPage>(
      {.VSGroupId = group.grpId, .raceType = group.raceProgressType, .regionInfo = region->regionId});
}
