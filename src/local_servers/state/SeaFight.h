#pragma once
#include <random>

#include "local_servers/memory/PlayerFile.h"
#include "protocol/union_sea_fight.h"

class GameServer;
struct TableUSFRoute;

namespace sample {
class Tape;

// A sea war between the player's union and another, on the first map that the tables have. Ships look for the nearest
// fortress that is not theirs, take it, and fight whom they meet; the fall of a home ends the war. It goes on while the
// player is in it, also over a lost connection.
class SeaFight {
 public:
  static constexpr Span span = ForNow;
  explicit SeaFight(GameServer& server);

  void Open();  // the town's sign leads to it
  void Step();

  msg::SCUSFPlayerEnter Enter();
  void Quit() { isWatched = false; }
  void Order(int fortressId, bool dives);
  bool SwitchBot() { return own.isBot = !own.isBot; }
  void Promote(int fortress, int promotion);  // builds it up into another kind
  bool SwitchMic(int64_t playerId);
  std::vector<msg::Ref<msg::USFClientCampFightInfo>> Sides();  // with what each captain has done
  const std::vector<msg::Ref<msg::USFFightRecord>>& Battles(int ship) { return battles[ship]; }  // of the player's

  // A war that is fought in no time and told to nobody, as a file for the client. The same number is the same war.
  static std::string Record(GameServer& server, int number);

 private:
  struct Ship {
    msg::USFClientUnitInfo unit;
    int berth = 0;  // the fortress where it lies, or which it left
    std::vector<int> way{};
    double busyUntil = 0;
    int foe = 0;  // the unit that it fights
    bool dives = false;
    msg::USFClientPlayerFightInfo score{};
  };

  double Time() const;
  void Say(const Message& news);
  msg::USFClientInfo Map() const;

  void Begin();
  void PlaceShips(msg::USFCampType camp, int count);
  bool IsOwn(const Ship& ship) const { return &ship == &ships.front(); }
  void Tell(msg::USFClientUnitInfo& unit, msg::USFClientUnitStateInfo state);
  void Tell(msg::USFClientUnitInfo& unit, int property, int value);
  void Give(msg::USFClientUnitInfo& unit, msg::USFClientBuffInfo buff);  // for good, or for a moment
  void TellOwn();

  msg::USFClientUnitInfo& Fortress(int uid);
  int HomeOf(msg::USFCampType camp);
  std::vector<int> WayTo(int from, int goal, int closed = 0) const;  // not through that one
  std::vector<int> WayToPrey(const Ship& ship);

  void GoOn(Ship& ship);
  void Lie(Ship& ship);
  void Sail(Ship& ship);
  void Arrive(Ship& ship);
  void SailOn(Ship& ship);  // from a stop that is its side's
  void Fight(Ship& ship, int foe, double seconds);
  void TakeFortress(Ship& ship);
  bool Wins(const Ship& ship, const Ship& foe);
  void EndDuel(Ship& winner, Ship& loser);
  void Sink(Ship& ship);
  void Revive(Ship& ship);
  void FireCannons();
  void EndPromotions();
  void End(msg::USFResultType result, msg::USFWinReason reason);

  GameServer* server;
  int mapId = 0;
  int64_t fightId = 0;
  msg::USFClientStateInfo phase;
  std::vector<msg::USFClientCampInfo> camps;
  std::vector<msg::USFClientUnitInfo> fortresses;
  std::deque<Ship> ships;  // the player's first
  msg::USFClientMyPrivateInfo own;
  double phaseEnd = 0, nextShot = 0;
  std::map<int, double> promotions;  // when they end, by fortress
  bool isWatched = false;
  std::minstd_rand chance;
  std::map<int, std::vector<msg::Ref<msg::USFFightRecord>>> battles;  // by the player's ship, from 0 on

  msg::USFClientInfo ViewersMap() const;  // with all ships

  // Of a war that is only written down.
  Tape* tape = nullptr;
  double timeOfTape = 0;
  std::shared_ptr<Tape> record;  // of one that the player sees
  double began = 0;
};

SeaFight& SeaFightOf(GameServer& server);
}
