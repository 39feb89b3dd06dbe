/*
 * Answers what a client asks for on entering the game: the player with heroes, currencies and
 * ships, the feature switches, the profiles of others, and the system settings. Most replies are
 * built from the live Player when asked for, while bags and settings are pushed at login. Settings
 * changed by the client go into the kept message, which the next login sends back.
 */
#include "protocol/login.h"
#include "local_servers/state/Union.h"
#include "protocol/system.h"
#include "tables/TableSwitchCondition.h"

namespace sample::login {
// Those that the device keeps too are told only once the client has reported them, or they would undo its choice.
static void ServeSettings(GameServer& server) {
  // Counting goes on from 2, so the other two keys are 3 and 4.
  enum { HealsByItself = 2, HealsBelowPercent, HealingItem };
  using Entry = msg::KeyValueEntry;
  auto& settings = server.Keep(
      "settings",
      msg::SCSystemSettings{{Entry{HealsByItself, "0"}, Entry{HealsBelowPercent, "50"}, Entry{HealingItem, "0"}}});
  server.Answer([&](const msg::CSUpdateSystemSettings& change) {
    for (const auto& entry : change.values) {
      // The old entry goes before the new one is added, so a key that changes from 50 to 70 is
      // there once, with 70.
      std::erase_if(settings.values, [&](const auto& old) { return old->key == entry->key; });
      settings.values.push_back(entry);
    }
    return Message();
  });
  server.AtLogin([&] { server.Push(settings); });
}

static msg::SCGetSwitchStates EverythingOpen() {
  msg::SCGetSwitchStates switches;
  for (const TableSwitchCondition* row : tableSwitchConditionDao)
    switches.states.push_back(msg::SwitchState{.name = std::string(row->switchName), .state = 1, .forceSwitch = 1});
  return switches;
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& created = server.Keep("began to play", InHours(Past(server, -24. * 30)));
  server.Show([&](const msg::CSPlayerInfo&) {
    // Power is counted first, because the reply copies me.info as it stands.
    me.CountPower();
    return msg::SCPlayerInfo{.player = me.info, .heros = me.heroes, .createTime = created};
  });
  server.Show([&](const msg::CSGetCurrency&) { return msg::SCGetCurrency{me.Currencies()}; });
  server.Show([&](const msg::CSGetAllShipInfo&) { return msg::SCGetAllShipInfo{.infos = me.ships}; });
  server.AtLogin([&] {
    for (const int bagType : me.bags | std::views::keys) me.SyncBag(bagType);
  });
  server.Reply(EverythingOpen());
  auto& own = server.Shared<Union>();
  server.Show([&](const msg::CSPlayerInformation& asked) {
    auto other = OtherWithCrew(WhichOther(asked.otherId));
    // Membership is looked up at each request, so the union's name appears on its members alone.
    if (own.Has(asked.otherId)) other.disPlay->unionName = own.info.unionName;
    return msg::SCPlayerInformation{other};
  });
  ServeSettings(server);
}};
}
