/*
 * Leads the player through a maze of five layers, each behind a door that is paid for on the first
 * passage. Descent carries the state: the deepest layer is a reference to a kept number, while the
 * current layer and the things found are held for now. ServeDoors moves the player and pays
 * rewards, and ServeCamp sends fog and camping messages on timers after the maze scene is entered.
 */
#include "protocol/maze.h"

#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/World.h"
#include "protocol/scene.h"

namespace sample::maze {
constexpr int maze = 19001, layers = 5;

// A door is paid for once, and so is what lies behind it.
static Things PriceOf(int layer, int deepest) {
  // With deepest at 2, layer 3 costs 3000 and layer 2 nothing.
  return layer > deepest ? Things{Money(msg::ItemBaseType::COIN2, layer * 1000)} : Things();
}

static msg::MazePlayerLayerInfo Layer(int layer, int deepest) {
  return {.layer = layer,
          .isOpen = layer <= deepest + 1,
          .isPass = layer <= deepest,
          .costItems = PriceOf(layer, deepest),
          .openLv = 20 + layer * 5,
          .passRewards = Rewards(layer)};
}

struct Descent {
  int& deepest;
  int current = 1;
  Things found{};
};

static void ServeDoors(GameServer& server, Descent& descent) {
  auto& me = PlayerOf(server);
  server.Show([&](const msg::CSMazeGetTranserInfo&) {
    const int deepest = descent.deepest;
    msg::SCMazeGetTranserInfo told{.playerInfo = msg::MazePlayerInfo{}};
    // Lists the layers passed and the next one, never beyond the fifth.
    for (int layer = 1; layer <= std::min(layers, deepest + 1); ++layer)
      told.playerInfo->playerLayerInfos.push_back(Layer(layer, deepest));
    told.memberInfos.push_back(msg::MazeMemberInfo{me.info.nickName, deepest});
    for (const int which : {4, 5, 6})
      told.memberInfos.push_back(msg::MazeMemberInfo{Other(which).nickName, 7 - which + 1});
    return told;
  });
  server.Answer([&](const msg::CSMazeEnter&) {
    descent.current = 1;
    WorldOf(server).Bring(maze, 1);
    return Message();
  });
  server.Answer([&](const msg::CSMazeTranser& asked) {
    if (asked.layer > std::min(descent.deepest + 1, layers)) throw Refusal{"That door is still locked."};
    // The price has to be worked out before deepest moves on, or the new layer would count as paid
    // for.
    me.Take(PriceOf(asked.layer, descent.deepest));
    if (asked.layer > descent.deepest) {
      descent.deepest = asked.layer;
      std::ranges::copy(me.Give(Rewards(asked.layer)), std::back_inserter(descent.found));
    }
    descent.current = asked.layer;
    // All layers share one scene, which is entered anew each time. That also sets off the messages
    // of ServeCamp.
    WorldOf(server).Bring(maze, 1);
    return msg::SCMazeTranser{};
  });
  server.Show(
      [&](const msg::CSMazeGetRewards&) { return msg::SCMazeGetRewards{Rewards(descent.current), descent.found}; });
  server.Answer([&](const msg::CSMazeQuit&) {
    WorldOf(server).Bring(World::firstScene);
    return msg::SCMazeQuit{};
  });
}

static void ServeCamp(GameServer& server, const Descent& descent) {
  auto& world = WorldOf(server);
  world.atEntry.push_back([&] {
    // The callback runs on entering other scenes too.
    if (world.sceneId != maze) return;
    // Fog closes in with depth: 10 on layer 1, 4 on layer 4, and no less further down.
    world.Later(1, [&] { server.Push(msg::SCFogSync{std::max(4, 12 - descent.current * 2)}); });
    world.Later(12, [&] { server.Push(msg::SCMazeCampingInit{30}); });
  });
  server.Answer([&](const msg::CSMazeCampingActionConfirm& asked) {
    // The action is copied, as the request is gone when the timer fires.
    world.Later(1, [&server, action = asked.action] {
      const int64_t self = PlayerOf(server).info.playerId;
      server.Push(msg::SCMazeCampingStart{{msg::MazeMemberCampingInfo{self, action}}});
    });
    world.Later(6, [&] { server.Push(msg::SCMazeCampingEnd{}); });
    return msg::SCMazeCampingActionConfirm{};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& descent = server.KeepForNow(Descent{server.Keep("deepest layer of the maze", Past(server, 2))});
  // Reads the live value, so the maze counts as open until the fifth layer is reached.
  server.Shared<Attempts>().left[msg::DailyActivityModuleType::MAZE_TYPE] = [&] { return descent.deepest < layers; };
  ServeDoors(server, descent);
  ServeCamp(server, descent);
}};
}
