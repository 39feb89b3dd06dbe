#pragma once
#include "local_servers/fights/Foes.h"
#include "local_servers/GameServer.h"
#include "local_servers/state/Things.h"
#include "protocol/raid.h"

namespace sample {
// The fight that the sample player is in. A mode starts one within the answer that sends the client into battle:
//   StartFight(server, {.foes = Band(SeaWolf), .ended = [&](const Referee& fight) { server.Push(Result(fight)); }});
struct FightPlan {
  Side foes;
  std::function<void(const Referee&)> ended{};   // after the result has been told; not where the player leaves
  std::function<void(const Referee&)> goesOn{};  // before what has just happened in it is told
  std::optional<Side> own{};                     // else the player's first five
  int ground = 0;                                // a row of TableSceneFight; else where the foes are at home
  uint32_t seed = 0;                             // else another one for each fight
  int roomType = msg::RoomType::FieldPveCopy;    // by which a client that comes back knows the mode
  bool isUnasked = false;                        // begun by the server, not within an answer
  int which = 0;                                 // for whoever is told that it was left
  std::function<void()> loaded{};                // whenever the client has all of it on the screen
};
void StartFight(GameServer& server, FightPlan plan);
// Fought out at once; the client gets the recording after the reply. Answers who has won it.
const Referee& FightAtOnce(GameServer& server, const Side& foes);
void AnnounceRunningFight(GameServer& server);  // to a client that enters a scene
msg::RaidSettleInfo Settle(GameServer& server, const Referee& fight, const Things& loot);  // the winner gets it
std::vector<int> Stars(const Referee& fight, std::string_view conditions);  // of a fight that was won: 1 or 0 for each
int KeepStars(std::vector<int>& kept, const std::vector<int>& earned);      // answers how many are new
// As after a victory, without a fight. `own` fought, else the player's first five.
msg::RaidSettleInfo Sweep(GameServer& server, const Things& loot, const std::optional<Side>& own = {});
// With another captain, as they are met in the field. Answers the type.
int FightRival(GameServer& server, int which, int roomType, std::function<void(bool isWon)> ended);
Side Rivals(int which);                                                                   // the crew of another player
Side SideOf(GameServer& server, const std::vector<msg::Ref<msg::FormationItem>>& items);  // some of the player's heroes
Side OwnSide(GameServer& server);                        // the formation that the player fights with
Side SideOfMode(GameServer& server, int formationType);  // that a mode keeps, else the player's own

struct ModeFormations {
  std::map<int, msg::Ref<msg::CommonFormationData>> byType;  // CommonFormationType
};

struct Fights {
  static constexpr Span span = ForNow;
  std::optional<Referee> referee;  // of the last one
  msg::FightRoom beginning;        // with the referee's records, its replay
  std::function<void(const Referee&)> ended, goesOn;
  std::function<void()> loaded;
  // What it costs to leave a fight of that type (RoomType). Whoever ends the client in its middle has left it, too.
  std::map<int, std::function<void(int which)>> left;
  bool isRunning = false;
  uint32_t count = 0;
  int roomType = 0;
  msg::FightRoom Room() const;
};
}
