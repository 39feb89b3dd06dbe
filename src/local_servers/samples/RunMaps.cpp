#include "local_servers/SampleReplies.h"
#include "protocol/raid.h"

namespace sample::run_maps {
static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  server.Reply(msg::SCEnterRunMapRaid{.runMapId = 1, .raidData = msg::RaidCopyData{.monsters = {1, 2}}});
  server.Answer([&](const msg::CSOpenRunMapRaidBox& asked) {
    return msg::SCOpenRunMapRaidBox{me.Give(Rewards(asked.boxId, 2)), asked.boxId};
  });
}};
}
