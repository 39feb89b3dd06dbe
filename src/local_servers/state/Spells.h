#pragma once
#include "local_servers/state/Player.h"
#include "protocol/scene.h"

struct TableItem;

namespace sample {
// What works on the player for a while: soup, hot grog, a lucky hour.
class Spells {
 public:
  explicit Spells(GameServer& server) : server(&server) {}

  bool Take(const TableItem& item, const std::vector<std::string>& params);  // false where it does nothing of the kind
  void NoteFight();                                                          // a drink gives courage for so many
  int WithLuck(int experience) const;                                        // twice as much in a lucky hour
  void Strengthen(const msg::Hero& hero, Gains& gains) const;
  void Tell();  // what still works

  auto Saved() { return std::tie(buffs, nextGuid, luck, luckEnds); }
  std::vector<msg::Ref<msg::SceneBuffInfo>> buffs;

 private:
  void Eat(const TableItem& item, int64_t heroGuid);
  void TryLuck(const TableItem& item);
  void TellChange();

  GameServer* server;
  int64_t nextGuid = 1, luckEnds = 0, nextEnd = 0;
  double luck = 1;
};
}
