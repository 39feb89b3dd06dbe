#pragma once
#include <map>

#include "base/Handle.h"
#include "battle/states/ResLoadStateChess.h"

class Node;

struct WCHeroInsLoaded {
  std::map<int64_t, Handle<Node>> dicts;  // the units by their uid
};

// The pieces of a war-chess copy, which are then handed to its board.
class ResLoadStateWarChess : public ResLoadStateChess {
 public:
  using ResLoadStateChess::ResLoadStateChess;
  void OnFightDataCallback(const msg::SCFightBegin& begin) override;

  static void SendHeroInsLoadedEvent(BattleViewCtrl& battle);
  static void Rest(BattleViewCtrl& battle);  // the panel and all units
  static void FilmBoard();                   // by the board's own camera

 private:
  Routine Load();
};
