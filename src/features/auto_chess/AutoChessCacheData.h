#pragma once
#include "base/Date.h"
#include "features/auto_chess/ACPlayerData.h"

// What the server has told of auto-chess: how the player stands in the season, and the match that they play.
class AutoChessCacheData {
 public:
  using Player = std::shared_ptr<ACPlayerData>;
  using Players = std::vector<Player>;
  using Ranks = std::vector<msg::Ref<msg::AutoChessRankPlayerInfo>>;

  // The season.
  msg::AutoChessMatchState matchState = msg::AutoChessMatchState::FREE;
  Date seasonEndTime, startMatchTime;   // on the player's own clock face
  int64_t startMatchServerUTCTime = 0;  // the same moment, of the server in milliseconds
  int isOpen = 0;                       // 1 is open
  int score = 0, rank = 0;
  int grade = 0;  // 0 before the first match
  int mapId = 0;  // the player's own board
  bool isOpenHeroPackage = false;
  int weekFightCount = 0, weekRewardCoin = 0;
  bool matchPageIsOpening = false;  // the mode's page stands
  Ranks lastSeasonRanks, currentRanks;
  int DefaultShipId = 0;  // that the player brings; 0 before they chose one

  // The match.
  msg::AutoChessStateType lastServerDataState{}, curServerDataState{};
  Date adjustEndTime, fightEndTime, matchingEndTime;  // of the server's phases, as `ServerTimerTool::CurrentTime()`
  int roundNum = 0;
  msg::Ref<msg::SCAutoChessRoundFightResult> fighResult;  // the player's own
  msg::Ref<msg::SCAutoChessReconnect> reconnectData;      // a match to go back into
  msg::Ref<msg::SCAutoChessScoreChange> overScoreData;    // the player's match is over
  bool isGameOverOpen = false;                            // and they have seen it
  Player curPlayerData;                                   // whose board is watched
  std::map<int64_t, Player> playerMap;

  void UpdateMatchInfo(const msg::SCAutoChessInfo& info);
  void OnMatchStartInfoUpdate(const msg::SCAutoChessMatch& info);
  void OnMatchSuccessInfoUpdate(const msg::SCAutoChessMatchSucess& info);
  void OnMatchCancelInfoUpdate(const msg::SCCancelAutoChessMatch& info);

  void UpdateDataAtBegin(const msg::AutoChessInfo& chessInfo);
  void UpdateServerState(const msg::AutoChessStateInfo& state);
  void UpdatePlayerInfo(const msg::AutoChessPlayerInfo& playerInfo);

  Players GetAllPlayerList() const;          // the healthiest first
  Player GetPlayerData(int64_t guid) const;  // none, with a line in the log, for a stranger
  Player GetSelfPlayerData() const;
  Player GetCurFieldPlayerData() const;  // whose pieces stand on the board
  Player SwitchFieldPlayer(int64_t guid);
  int GetPlayerHeroFathionId(int64_t guid, int heroId) const;

  // The opponent of a fight, with these pieces if any are given, or with those that the pairing names.
  using Pieces = std::vector<msg::Ref<msg::AutoChessChessInfo>>;
  static Player CreateEnemyPlayer(const msg::SCAutoChessMatchRes& matchRes, const Pieces* left = nullptr);

  void ResetFieldData();
  void ResetMatchingData();
};
