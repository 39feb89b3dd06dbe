#include "local_servers/SampleReplies.h"
#include "local_servers/SampleWorld.h"
#include "local_servers/fights/Fights.h"
#include "protocol/arena.h"
#include "protocol/battle.h"
#include "protocol/scene.h"

// Whoever is asked for a duel accepts it, and who has lost one asks for another.
namespace sample::duels {
static void Begin(GameServer& server, int other) {
  const auto foe = Other(other);
  const auto ended = [&server, foe](const Referee& fight) {
    const bool isWon = fight.Winner() == 0;
    server.Push(msg::SCScenePvPBattleResult{.isWin = isWon,
                                            .mine = msg::ArenaFightPlayerData{PlayerOf(server).Display(), isWon},
                                            .other = msg::ArenaFightPlayerData{foe, !isWon}});
    if (!isWon) return;
    WorldOf(server).Later(20, [&server, foe] { server.Push(msg::SCDiscussFightRequest{foe.playerId, foe.nickName}); });
  };
  server.Push(msg::SCDiscussFightStart{PlayerOf(server).info.playerId, foe.playerId});
  StartFight(server,
             {.foes = sample::Rivals(other), .ended = ended, .roomType = msg::RoomType::DiscussFight, .isUnasked = true});
}

static SampleReplies entry{[](GameServer& server) {
  server.Answer([&](const msg::CSDiscussFightRequest& asked) {
    WorldOf(server).Later(2, [&server, other = WhichOther(asked.playerId)] {
      server.Push(msg::SCDiscussFightResponse{1, Other(other).playerId, Other(other).nickName});
      Begin(server, other);
    });
    return Message();
  });
  server.Answer([&](const msg::CSDiscussFightResponse& answer) {
    if (answer.isAgree == 1) Begin(server, WhichOther(answer.playerId));
    return Message();
  });
}};
}
