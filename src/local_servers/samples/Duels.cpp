#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/World.h"
#include "protocol/arena.h"
#include "protocol/battle.h"
#include "protocol/scene.h"

// Whoever is asked for a duel accepts it, and who has lost one asks for another.
namespace sample::duels {
constexpr int nobody = -1;

static void Begin(GameServer& server, int& beaten, int other) {
  const auto foe = Other(other);
  const auto ended = [&server, &beaten, other, foe](const Referee& fight) {
    const bool isWon = fight.Winner() == 0;
    server.Push(msg::SCScenePvPBattleResult{.isWin = isWon,
                                            .mine = msg::ArenaFightPlayerData{PlayerOf(server).Display(), isWon},
                                            .other = msg::ArenaFightPlayerData{foe, !isWon}});
    server.Shared<Deeds>().Note(Deeds::WinDuel, isWon);
    if (isWon) beaten = other;
  };
  server.Push(msg::SCDiscussFightStart{PlayerOf(server).info.playerId, foe.playerId});
  StartFight(
      server,
      {.foes = sample::Rivals(other), .ended = ended, .roomType = msg::RoomType::DiscussFight, .isUnasked = true});
}

static SampleReplies entry{[](GameServer& server) {
  auto& beaten = server.KeepForNow(int{nobody});
  WorldOf(server).atEntry.push_back([&] {
    if (beaten == nobody) return;
    constexpr double toGetUp = 12;
    WorldOf(server).Later(toGetUp, [&server, foe = Other(std::exchange(beaten, nobody))] {
      server.Push(msg::SCDiscussFightRequest{foe.playerId, foe.nickName});
    });
  });
  server.Answer([&](const msg::CSDiscussFightRequest& asked) {
    WorldOf(server).Later(2, [&, other = WhichOther(asked.playerId)] {
      server.Push(msg::SCDiscussFightResponse{1, Other(other).playerId, Other(other).nickName});
      Begin(server, beaten, other);
    });
    return Message();
  });
  server.Answer([&](const msg::CSDiscussFightResponse& answer) {
    if (answer.isAgree == 1) Begin(server, beaten, WhichOther(answer.playerId));
    return Message();
  });
}};
}
