#include "local_servers/SampleReplies.h"
#include "protocol/secret_place.h"

namespace sample::secret_place {
static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSGetSecretPlaceFormationFightPower& asked) {
    int64_t power = 0;
    for (const auto& hero : asked.heroInfos) power += Power(me.HeroOf(hero->heroGuid));
    return msg::SCGetSecretPlaceFormationFightPower{power};
  });
}};
}
