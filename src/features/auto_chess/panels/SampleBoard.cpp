/*
 * Builds a made-up match of eight players and lays it out as the current one. LaySampleBoard
 * clears the old pieces and field data, fills the match from PlayerOn and AreaOf, and then
 * switches to the player's own board. The map and the current player come last, since they are
 * made from that match data.
 */
#include "features/auto_chess/panels/SampleBoard.h"

#include "data/player/PlayerData.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/field/FieldMap.h"
#include "local_servers/state/Things.h"

using Pieces = std::vector<msg::Ref<msg::AutoChessChessInfo>>;
using enum msg::AutoChessAreaType;

static msg::AutoChessAreaInfo AreaOf(msg::AutoChessAreaType area, std::initializer_list<int> chessIds) {
  Pieces pieces;
  for (const int id : chessIds) {
    // Slots count from 1 within an area, so the three waiting pieces get the area's number times
    // 100, plus 1, 2 and 3.
    const int slot = static_cast<int>(pieces.size()) + 1;
    pieces.push_back(msg::AutoChessChessInfo{static_cast<int>(area) * 100 + slot, id});
  }
  return {area, pieces};
}

static msg::AutoChessPlayerInfo PlayerOn(int place, int64_t guid, const std::string& name) {
  const bool isSelf = guid == Me().playerId;
  // Places count from 0, ranks from 1. The health of the others falls by 16 a place: 96 at place
  // 0, 16 at place 5, 0 at place 6; at place 7 the sum gives -16 and std::max holds it at 0.
  return {.guid = guid,
          .areaInfos = {AreaOf(AUTO_CHESS_AREA_FIGHT, {1002, 1021, 1041, 1051, 1061}),
                        AreaOf(AUTO_CHESS_AREA_WAITING, {1001, 1001, 1071}),
                        AreaOf(AUTO_CHESS_AREA_BUG, {1001, 1031, 1071, 1091, 1131})},
          .shipInfo = msg::AutoChessShipInfo{.shipLevel = isSelf ? 4 : 3,
                                             .shipExp = 5,
                                             .hp = isSelf ? 84 : std::max(96 - 16 * place, 0),
                                             .fightChessNumLimit = 6,
                                             .gold = isSelf ? 12 : 3 * place,
                                             .rank = place + 1,
                                             .interest = 1,
                                             .seriesWin = 2},
          .nickname = name,
          .grade = 8 - place,
          .mapId = 1};
}

void LaySampleBoard() {
  auto& match = AutoChessManager::Ins().cacheData;
  EntityManager::Ins().Release();
  match.ResetFieldData();
  msg::AutoChessInfo begun{
      .stateInfo = msg::AutoChessStateInfo{.stateType = msg::AutoChessStateType::AUTO_CHESS_STATE_ADJUST,
                                           .adjustInfo = msg::AutoChessStateAdjustInfo{28'000, 3}},
      .roundNum = 3,
      .playerInfos = {PlayerOn(1, Me().playerId, Me().playerName)}};
  // Place 1 is left out because the player already has it.
  for (const int place : {0, 2, 3, 4, 5, 6, 7}) {
    const auto other = sample::Other(place);
    begun.playerInfos.push_back(PlayerOn(place, other.playerId, other.nickName));
  }
  match.UpdateDataAtBegin(begun);
  match.SwitchFieldPlayer(Me().playerId);
  FieldMap::Ins().InitMap();
  // curPlayerData is dereferenced here, so the watched player must be set by now.
  EntityManager::Ins().currentPlayer = EntityManager::CreatePlayerData(*match.curPlayerData);
}
