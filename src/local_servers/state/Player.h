#pragma once
#include "local_servers/memory/PlayerFile.h"
#include "local_servers/state/Things.h"
#include "protocol/bag.h"
#include "protocol/ship.h"

class GameServer;
namespace msg {
struct UnionBaseInfo;
}

namespace sample {
// What the sample player has, as the server keeps it: a dozen heroes, ships, some of every currency and of every item
// in the tables. The operations tell the client what they changed.
class Player {
 public:
  static constexpr Span span = ForNow;  // whoever serves the player keeps what is here, part by part
  explicit Player(GameServer& server);
  void BeginAtTheBeginning();  // as a newcomer

  msg::Player info;
  bool isNewcomer = false;   // who plays the whole game
  int serverId = ownServer;  // that the client chose
  std::vector<msg::Ref<msg::Hero>> heroes;
  std::vector<msg::Ref<msg::ShipInfo>> ships;
  std::map<int, int64_t> money;                          // by ItemBaseType; diamonds and experience are in `info`
  std::map<int, std::vector<msg::Ref<msg::Item>>> bags;  // by BagType: the open cells, none for an empty one

  // Money, items, equipment, heroes and ships. Answers what has come, for the reply: of a hero who is there, fragments.
  // What does not fit into the bags comes by mail.
  Things Give(const Things& things);
  void Take(const Things& price);  // all of it, or the request is refused; money pays for missing gold
  Things Give(const msg::ItemBase& thing) { return Give(Things{thing}); }
  void Take(const msg::ItemBase& price) { Take(Things{price}); }
  bool CanPay(const Things& price) const { return BillFor(price).has_value(); }
  bool HasRoomFor(const Things& things) const;
  int64_t Count(const msg::ItemBase& thing) const;

  // By their guids. The request is refused where there is none.
  msg::Hero& HeroOf(int64_t guid);
  msg::Item& StackOf(int64_t guid);  // in a bag, or worn
  msg::Ref<msg::Item>& FreePlaceIn(int bagType);

  // After a change by hand.
  void Sync();                        // `info` and `money`
  void Sync(const msg::Hero& hero);   // with its properties, and the player's power
  void Sync(const msg::Item& piece);  // of equipment; whoever wears it grows with it
  void SyncBag(int bagType);

  // The one list of what strengthens the crew beside what is each hero's own. Whoever promises strength adds to it, and
  // tells of a change with `SyncStrength`:
  //   me.strengthens.push_back([&](const msg::Hero& hero, Gains& gains) { gains.Add(RowOf(worn).propAdd); });
  std::vector<std::function<void(const msg::Hero& hero, Gains& gains)>> strengthens;
  int PowerOf(const msg::Hero& hero) const;
  msg::HeroBasePropInfo PropertiesOf(const msg::Hero& hero) const;
  void SyncStrength();
  std::vector<std::function<void()>> afterGrowth;  // a hero has joined or grown: for lists of the crew, and for dots
  void CountPower();                               // what the line-up is worth by now

  void KeepIn(PlayerFile& file);  // makes it what it was when the player was last here
  Things Currencies() const;
  msg::PlayerDisplayInformation Display() const;                               // as lists of players show one
  msg::PlayerDisplayInformation Display(const msg::UnionBaseInfo& own) const;  // likewise, of that union

 private:
  using Bill = std::map<std::pair<int, int>, int64_t>;  // by type and id
  std::optional<Bill> BillFor(const Things& price) const;
  void Add(const msg::ItemBase& thing, int64_t count);
  void PutIntoBag(int itemId, int64_t count);
  void TakeFromBag(int itemId, int64_t count);
  size_t RoomIn(int bagType) const;  // how many cells are free, or may still be opened
  void AddHero(int heroId);
  msg::Ref<msg::ItemBase> WhatComesOf(const msg::Ref<msg::ItemBase>& hero) const;
  void AddShip(int shipId);
  void FillBags(const Things& things);
  Gains Beside(const msg::Hero& hero) const;

  GameServer* server;
  int64_t nextGuid = 1;  // no two things ever have one number, whether they lie in a bag, are worn or for sale
};

Player& PlayerOf(GameServer& server);

// What the sample player has done before anybody looks. Whoever plays the whole game begins at the beginning:
//   auto& climb = server.Keep(Past(server, Climb{.highest = 9}));
template <class T>
T Past(GameServer& server, T deeds) {
  return PlayerOf(server).isNewcomer ? T() : std::move(deeds);
}
}
