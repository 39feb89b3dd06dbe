#pragma once
#include "local_servers/fights/Referee.h"
#include "local_servers/GameServer.h"
#include "local_servers/state/AutoChessSearch.h"
#include "protocol/player.h"

namespace sample {
class Deeds;

// A match of auto-chess against seven others. Everybody fights a copy of somebody else's board, so that all rounds are
// independent. It goes on by itself, at the pace of the tables, until the player is out or the last round is over.
class AutoChessMatch {
 public:
  static constexpr Span span = ForNow;
  explicit AutoChessMatch(GameServer& server);

  void Search();
  void Cancel();  // too late once the others are found
  bool IsRunning() const { return phase != Phase::AUTO_CHESS_STATE_CLOSED; }
  void Leave();
  void Resume();  // the world has begun anew, without what was to come in it
  msg::AutoChessInfo Info() const;
  void Rejoin();  // the client has lost its board: a fight that it saw is over

  // What the player asks for. Each may be refused, and tells the client what has changed.
  void Report(const msg::AutoChessLoadingProgress& progress);
  void Buy(int shopPlace, int target);  // 0: the next free place
  void Move(int from, int to);
  void Grow(int place);
  void Sell(int place);
  void RefreshShop();
  void LockShop();
  void UpgradeShip();
  void HaveSeenFight();
  int GoldOfFight() const;  // that the last one brings

  std::vector<msg::Ref<msg::AutoChessFightRecordWaveInfo>> Records() const;
  void Replay(int64_t fightId) const;

 private:
  using Phase = msg::AutoChessStateType;
  using OpType = msg::AutoChessOpType;
  using Pieces = std::map<int, int>;  // by the place: area * 100 + slot, from 1
  struct Seat {
    msg::PlayerDisplayInformation player;
    msg::AutoChessShipInfo ship;
    Pieces pieces{};
    int grade = 0, mapId = 0;
    int outSince = 0;  // the round
    bool IsOut() const { return ship.hp <= 0; }
    Pieces Fighters() const { return {pieces.begin(), pieces.upper_bound(lastFightPlace)}; }
  };
  struct Fight {
    Side left, right;
    uint32_t seed;
    int wave;
    msg::AutoChessFightRecordInfo record{};
  };
  static constexpr int lastFightPlace = 12, bench = 101, benchSize = 8, shop = 201, shopSize = 5;

  const Seat& Own() const {
    if (seats.empty()) throw Refusal{"You are in no match"};
    return seats.front();
  }
  Seat& Own() { return const_cast<Seat&>(std::as_const(*this).Own()); }
  void Await(double seconds, void (AutoChessMatch::*next)());
  void GoOn(double seconds);
  void EnterPhase(Phase next, int milliseconds);

  void MeetOthers();
  void Begin();
  void BeginRound();
  void PairUp();
  void FightOut();
  void FightOne(Seat& seat, const Seat& foe);
  void RankAll();
  Things PrizeOf(const Seat& seat) const;
  void Reward(const Things& prize);
  void Judge();
  void TellOutcome();
  void EndMatch();
  void Quit();

  void Earn(Seat& seat);
  void FillShop(Seat& seat);
  void Strengthen(Seat& other);
  void SendHomeTooMany(Seat& seat);
  int Draw(const Seat& seat);
  int FreePlace(const Seat& seat) const;
  int PieceAt(int place) const;  // of the player's; or the request is refused
  void Pay(int gold);

  using Changes = std::vector<std::pair<int, int>>;  // from a place to a place, 0 being off the board
  void Tell(const Seat& seat, OpType why, const Changes& moves, const Pieces& added) const;
  void TellOfShip(const Seat& seat) const;
  msg::AutoChessFightResSide SideOf(const Seat& seat, const Pieces& pieces) const;

  GameServer& server;
  AutoChessSearch& search;
  Deeds& deeds;
  std::vector<Seat> seats;  // the player's first
  std::vector<Fight> fights;
  Phase phase = Phase::AUTO_CHESS_STATE_CLOSED;
  int64_t began = 0, phaseEnds = 0;
  int round = 0;
  bool isDecided = false;
  msg::SCAutoChessScoreChange outcome;
  void (AutoChessMatch::*next)() = nullptr;
  int64_t nextAt = 0;
  int step = 0;
  std::mt19937 dice{static_cast<uint32_t>(Now())};
};
}
