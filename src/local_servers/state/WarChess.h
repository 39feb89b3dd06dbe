#pragma once
#include <deque>
#include <set>

#include "local_servers/state/Player.h"
#include "protocol/war_chess.h"

struct TableWarChessChapter;
namespace msg {
struct FightHero;
}

namespace sample {
struct Move;
// The war-chess copy that the player is in: the board of the client's tables, and enemies that walk up to the nearest
// hero and strike. Each of their moves waits until the client has shown the one before.
class WarChessGame {
 public:
  explicit WarChessGame(GameServer& server) : server(server) {}

  struct Piece {
    int64_t uid = 0;
    int type = 0, camp = 0, objectId = 0, heroId = 0, level = 1, cell = 0;
    bool hasMoved = false, hasActed = false, isDead = false;
  };
  int chapterId = 0;  // 0: none is played
  int round = 0, turn = 0;
  std::deque<Piece> pieces;      // both sides, the dead too
  std::map<int, double> health;  // of heroes that are hurt, as a part; it outlasts a copy
  int healings = 0;              // today
  auto Saved() { return std::tie(health, healings); }

  msg::SCWarChessEnter Enter(int chapter);
  void Leave();
  void Begin(const msg::CSWarChessHeroChange& team);
  msg::SCWarChessMoveChess Move(const msg::CSWarChessMoveChess& asked);
  msg::SCWarChessOperateChess Operate(const msg::CSWarChessOperateChess& asked);
  msg::SCWarChessSkipRound SkipRound();
  msg::SCWarChessSkipChapter SkipChapter(const msg::CSWarChessSkipChapter& asked);
  msg::SCWarChessGetFightHeroInfo Describe(int64_t uid) const;
  msg::WarChessRefreshMap AllNews();
  void GoOn();  // the client has shown what came last

 private:
  const TableWarChessChapter& Chapter() const;
  Piece* On(int cell);
  Piece& Own(int cell);  // or the request is refused
  std::vector<Piece*> Standing(int camp);
  int Distance(int from, int to) const;
  bool IsFree(int cell);
  std::vector<int> WayTo(const Piece& piece, int steps, int goal, int reach);

  double HealthOf(int heroId) const;  // who begins a fight

  void AddEnemies();
  void StartFight();
  void BeginTurn(int camp);
  void Act();
  std::vector<Piece*> Reached(const Piece& piece, int cell, const sample::Move& move);
  void Call(const Piece& piece, int cell, const msg::FightHero& called);
  msg::SCWarChessOperateChess Strike(Piece& piece, int cell, int skillClass, int skillId);
  void Judge();
  void Reward(Piece& hero, const Piece& beaten);
  void Win();
  void Lose();

  msg::WarChessMap Map() const;
  msg::WarChessUnit Unit(const Piece& piece) const;
  msg::WarChessHeroData Record(const Piece& piece) const;
  msg::WarChessRefreshMap News(const std::set<int>& cells);

  GameServer& server;
  std::set<int> blocked, opened;    // cells with an obstacle; chests that are empty
  std::map<int, int> chests, high;  // by cell; whoever strikes from a high one hits harder
  size_t next = 0;                  // of the enemies, who acts
  bool hasWalked = false;
};
}
