#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Figure.h"
#include "protocol/battle.h"
#include "protocol/challenges.h"

namespace sample::battle_scenes {
static constexpr int deck = 2;

static SampleReplies entry{[](GameServer& server) {
  auto& invitation = server.Keep("invited to the old deck", true, ForHours(60.5));
  server.Show([&](const msg::CSGetUnlockFightMapId&) {
    return msg::SCGetUnlockFightMapId{.unlockFightMapIds = {msg::UnlockFightMapInfo{deck, server.EndOf(invitation)}},
                                      .currMapId = server.Shared<Figure>().fightMapId};
  });
  server.Answer([&](const msg::CSSetCurrFightMapId& asked) {
    if (asked.currMapId != 0 && asked.currMapId != deck) throw Refusal{"Nobody has invited you there."};
    return msg::SCSetCurrFightMapId{server.Shared<Figure>().fightMapId = asked.currMapId};
  });
  server.Answer([&](const msg::CSPveFightPreview& asked) {
    int& own = server.Shared<Figure>().fightMapId;
    const int before = std::exchange(own, +asked.mapId);
    StartFight(server, {.foes = Band(Brigand)});
    own = before;
    return msg::SCPveFightPreview{};
  });
}};
}
