/*
 * Stores what the server tells of the season and of the running match, then raises events so that
 * others can read the new values from here. Matchmaking messages set matchState and open or close
 * the page that announces a match. During the match UpdateServerState follows the phases and their
 * end times, and UpdatePlayerInfo passes player data on to the shared objects in playerMap. Fields
 * are written before the events that concern them, an order that listeners depend on.
 */
#include "features/auto_chess/AutoChessCacheData.h"

#include "base/Log.h"
#include "data/player/PlayerData.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/pages/mode/AutoChessMatchSucceedPage.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "tables/TableConfig.h"
#include "ui/pages/PageManager.h"

using enum msg::AutoChessStateType;

static constexpr auto foundPage = "ChessMatchSuccessPage", modePage = "AutoChessModePage";

// Carries no data, so it must be raised after the fields are stored.
static void TellOfSeason() { EventManager::TriggerEvent(CommonEvent::ON_AUTOCHESS_MATCH_INFO_UPDATE); }

static void CloseFoundPage() {
  // Exists is asked first so that Instance is not called when there is no manager.
  if (PageManager::Exists() && PageManager::Instance().IsOpen(foundPage)) ClosePage(foundPage);
}

void AutoChessCacheData::UpdateMatchInfo(const msg::SCAutoChessInfo& info) {
  DefaultShipId = info.shipId;
  matchState = info.state;
  isOpen = info.isOpen;
  seasonEndTime = ServerTimerTool::Java2CSTimeLocale(info.seasonEndTime);
  startMatchTime = ServerTimerTool::Java2CSTimeLocale(info.startMatchTime);
  // The server's raw number is kept beside the converted date.
  startMatchServerUTCTime = info.startMatchTime;
  score = info.score;
  grade = info.grade;
  rank = info.rank;
  mapId = info.mapId;
  isOpenHeroPackage = info.isHeroPackOpen == 1;
  weekFightCount = info.weekFightCount;
  weekRewardCoin = info.weekRewardCoin;
  lastSeasonRanks = info.lastSeasonRanks;
  currentRanks = info.rankList;
  TellOfSeason();
}

void AutoChessCacheData::OnMatchStartInfoUpdate(const msg::SCAutoChessMatch& info) {
  matchState = info.state;
  startMatchTime = ServerTimerTool::Java2CSTimeLocale(info.startMatchTime);
  startMatchServerUTCTime = info.startMatchTime;
  TellOfSeason();
  CloseFoundPage();
}

// Both pages give way for good: after the match the player is back in the world.
void AutoChessCacheData::OnMatchSuccessInfoUpdate(const msg::SCAutoChessMatchSucess& info) {
  matchState = info.state;
  TellOfSeason();
  // The time is cast to int64_t explicitly, which fixes the argument type that the event is raised
  // with.
  EventManager::TriggerEvent(CommonEvent::ON_AUTOCHESS_MATCH_SUCCESS, int64_t{info.enterBattleTime});
  auto& pages = PageManager::Instance();
  if (Page* page = pages.FindPage(modePage)) page->SetSaveToHistory(false);
  pages.RemoveHistory(modePage);
  // Both moments are in milliseconds: with entry at 105000 and the time now 100000, 5000 are left.
  const TimeSpan left = ServerTimerTool::GetTimeSpan(info.enterBattleTime - ServerTimerTool::CurrentUTCJavaTime());
  OpenPage(foundPage, AutoChessMatchSucceedPageParam{.countDownSeconds = left.Seconds()});
  // The page can be looked up only after OpenPage, and the lookup may still find none.
  if (Page* page = pages.FindPage(foundPage)) page->SetSaveToHistory(false);
}

void AutoChessCacheData::OnMatchCancelInfoUpdate(const msg::SCCancelAutoChessMatch& info) {
  matchState = info.state;
  TellOfSeason();
  CloseFoundPage();
}

void AutoChessCacheData::UpdateDataAtBegin(const msg::AutoChessInfo& chessInfo) {
  // Set before the state is read, because an adjust phase brings a round number of its own that
  // then replaces this one.
  roundNum = chessInfo.roundNum;
  if (chessInfo.stateInfo) UpdateServerState(*chessInfo.stateInfo);
  for (const auto& player : chessInfo.playerInfos) UpdatePlayerInfo(*player);
}

static Date EndOf(const auto& phase) {
  // endTime is taken as the milliseconds still to run, so 30000 ends half a minute from now. A
  // phase without details ends at once.
  return ServerTimerTool::CurrentTime() + TimeSpan::FromMilliseconds(phase ? phase->endTime : 0);
}

void AutoChessCacheData::UpdateServerState(const msg::AutoChessStateInfo& state) {
  // The old state moves to lastServerDataState. If the same state is sent twice, both fields hold
  // it.
  lastServerDataState = std::exchange(curServerDataState, state.stateType);
  switch (curServerDataState) {
    case AUTO_CHESS_STATE_FIGHTING:
      fightEndTime = EndOf(state.fightingInfo);
      EventManager::TriggerEvent(CommonEvent::ON_STATE_TO_CHANGE_BY_SERVER, curServerDataState);
      EventManager::TriggerEvent(CommonEvent::ON_AUTOCHESS_SWITCH_BATTLE);
      break;
    // Only the end time is noted; no event goes out for this phase.
    case AUTO_CHESS_STATE_MATCHING: matchingEndTime = EndOf(state.matchingInfo); break;
    case AUTO_CHESS_STATE_ADJUST:
      if (state.adjustInfo) roundNum = state.adjustInfo->roundNum;
      adjustEndTime = EndOf(state.adjustInfo);
      EventManager::TriggerEvent(CommonEvent::ON_STATE_TO_CHANGE_BY_SERVER, curServerDataState);
      // Before the scene is ready the data is stored and the event raised, but the mode's state is
      // left alone.
      if (auto& mode = AutoChessManager::Ins(); mode.IsEnterSceneInit) {
        mode.SwitchState(AutoChessModeState::GameFieldtate);
      }
      break;
    default: break;
  }
}

void AutoChessCacheData::UpdatePlayerInfo(const msg::AutoChessPlayerInfo& playerInfo) {
  // Indexing creates an empty entry for a new guid, which is then filled. A known player keeps the
  // same object, so pointers already handed out see the update.
  auto& player = playerMap[playerInfo.guid];
  if (!player) player = std::make_shared<ACPlayerData>();
  player->UpdatePlayerInfo(playerInfo);
}

AutoChessCacheData::Players AutoChessCacheData::GetAllPlayerList() const {
  Players sorted;
  for (const auto& [guid, player] : playerMap) sorted.push_back(player);
  // Sorts by hp as shown, not by hpCacheValue, so the order does not give away a fight still being
  // watched. Equal players stay in guid order.
  std::ranges::stable_sort(sorted, std::greater(), &ACPlayerData::hp);
  return sorted;
}

AutoChessCacheData::Player AutoChessCacheData::GetPlayerData(int64_t guid) const {
  const auto found = playerMap.find(guid);
  if (found != playerMap.end()) return found->second;
  Log::Error("玩家数据不存在：{}", guid);
  return nullptr;
}

AutoChessCacheData::Player AutoChessCacheData::GetSelfPlayerData() const { return GetPlayerData(Me().playerId); }

AutoChessCacheData::Player AutoChessCacheData::GetCurFieldPlayerData() const {
  const auto& shown = EntityManager::Ins().currentPlayer;
  // With no player on the board this gives null without an error in the log; GetPlayerData would
  // write one.
  return shown ? GetPlayerData(shown->playerGuid) : nullptr;
}

AutoChessCacheData::Player AutoChessCacheData::SwitchFieldPlayer(int64_t guid) {
  auto player = GetPlayerData(guid);
  // An unknown guid leaves the watched player as they were, and the null result tells the caller
  // so.
  if (player) curPlayerData = player;
  return player;
}

int AutoChessCacheData::GetPlayerHeroFathionId(int64_t guid, int heroId) const {
  const auto player = GetPlayerData(guid);
  return player ? player->GetHeroFashionId(heroId) : 0;
}

// Builds a player who is not entered in playerMap and whose guid stays 0, so GetPlayerData cannot
// find them.
AutoChessCacheData::Player AutoChessCacheData::CreateEnemyPlayer(const msg::SCAutoChessMatchRes& matchRes,
                                                                 const Pieces* left) {
  auto enemy = std::make_shared<ACPlayerData>();
  enemy->shipId = matchRes.right ? matchRes.right->shipId : 0;
  if (enemy->shipId < 1) enemy->shipId = TableConfig::autochessDefaultShip;
  // Pieces passed in win over those of the pairing. A list that is given but empty still counts,
  // and leaves the opponent without pieces.
  if (!left && matchRes.right) left = &matchRes.right->resultChess;
  if (!left) return enemy;
  for (const auto& piece : *left) enemy->AddHeroData(msg::AutoChessAreaType::AUTO_CHESS_AREA_FIGHT, *piece);
  return enemy;
}

void AutoChessCacheData::ResetFieldData() {
  lastServerDataState = curServerDataState = AUTO_CHESS_STATE_WAITINT_SYNC_DATA;
  adjustEndTime = fightEndTime = matchingEndTime = {};
  // The round starts again from 0, and UpdateDataAtBegin or an adjust phase sets it anew.
  roundNum = 0;
  playerMap.clear();
  reconnectData = nullptr;
  overScoreData = nullptr;
  fighResult = nullptr;
  isGameOverOpen = false;
  // The matchmaking fields go as well, so isOpen reads 0 until the next UpdateMatchInfo.
  ResetMatchingData();
}

void AutoChessCacheData::ResetMatchingData() {
  isOpenHeroPackage = false;
  matchState = msg::AutoChessMatchState::FREE;
  seasonEndTime = startMatchTime = {};
  startMatchServerUTCTime = 0;
  grade = weekFightCount = isOpen = score = 0;
}
