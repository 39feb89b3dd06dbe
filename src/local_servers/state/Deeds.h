#pragma once
#include "local_servers/GameServer.h"
#include "local_servers/state/Things.h"

namespace sample {
// What the player has done on which day, for the tasks of passes and events. These name a deed by the way that leads
// there (TableGameModuleTarget), so whoever follows a task's way gets on with it:
//   server.Shared<Deeds>().Note(Deeds::Recruit, 10);
class Deeds {
 public:
  enum Way {
    ComeAboard = 0,
    FightInArena = 41001,
    Recruit,
    DoErrand,
    Brew,
    TeachHero,
    GoOnOuting,
    ReadOldLog = 1,  // these have no row
    SendExpedition,
    FightOnLadder,
    WinBloodyStars,
    WinChapterFight,
    SpendDiamonds,
    PayMoney,
    PlayChess,
    WinChess,
    ReachPodium,
    ReachUpperHalf,
    WinChessRound,
    WinFourRounds,
    SaveGold,
    BuyPiece,
    MergePieces,
    UpgradeShip,
    EarnChessCoins,
    Invest,
    FindPartner,
    BuyInShop,
    WinInField,
    GatherWood,
    CatchFish,
    CookDish,
    WinDuel,
    FinishVoyage
  };
  explicit Deeds(GameServer& server);

  static int DayAt(int64_t time);  // of the player's own clock
  static int Today() { return DayAt(Now()); }
  static int Monday() { return Today() - Today() % 7; }  // the week's
  void Note(int way, int times = 1) {
    if (times > 0) days[Today()][way] += times;
  }
  int Count(int way, int since = 0) const;  // since that day
  int Days(int way, int since = 0) const;   // on which it was done

  enum State { Open, Done, Paid };
  struct Task {
    int state, reached;
  };
  Task TaskOf(int state, int way, int needed, int since = 0) const;  // an open one is done with its deed
  auto Saved() { return std::tie(days); }

 private:
  std::map<int, std::map<int, int>> days;
};
}
