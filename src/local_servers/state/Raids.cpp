/*
 * Builds made-up outcomes of a raid, one for the attacker and one for the defender, each with its
 * own freshly built list of the same three fights.
 */
#include "local_servers/state/Raids.h"

namespace sample {
Raid RaidFights() {
  // Reads up to `crew[7]`, so the crew must have at least eight entries.
  const std::vector<int> crews[] = {{crew[0], crew[1], crew[2]}, {crew[3], crew[4], crew[5]}, {crew[6], crew[7]}};
  Raid fights;
  for (int i = 0; i < 3; ++i) {
    // The last fight sets `crews[2]` at 182400 - 18000 = 164400 against `crews[0]` at 170250 +
    // 8000 = 178250; `win` goes by the index alone.
    fights.push_back(msg::HomeLandClientFightResult{.index = i,
                                                    .fightId = 7001 + i,
                                                    .win = i != 1,
                                                    .leftFightPower = 182'400 - 9'000 * i,
                                                    .rightFightPower = 170'250 + 4'000 * i,
                                                    .leftHeroIds = crews[i],
                                                    .rightHeroIds = crews[2 - i]});
  }
  return fights;
}

msg::SCHomeLandFightSettle WonRaid() {
  return {.result = 1,
          .get = {Money(msg::ItemBaseType::HOMELAND_CREAM, 640)},
          .wv = 1236,
          .canFightTimes = 2,
          .defenderName = Other(5).nickName,
          .fightResult = RaidFights()};
}

msg::SCHomeLandDefenderFightSettle LostDefence() {
  return {.result = 1,
          .cream = 320,
          .wv = 1180,
          .attackerName = Other(7).nickName,
          .attackerShipId = 130002,
          .fightResult = RaidFights()};
}
}
