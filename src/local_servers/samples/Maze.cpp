#include "protocol/maze.h"

#include "local_servers/SampleReplies.h"
#include "local_servers/SampleWorld.h"
#include "protocol/scene.h"

namespace sample::maze {
constexpr int maze = 19001, layers = 5;

static msg::MazePlayerLayerInfo Layer(int layer, int deepest) {
  return {.layer = layer,
          .isOpen = layer <= deepest + 1,
          .isPass = layer <= deepest,
          .costItems = {Money(msg::ItemBaseType::COIN2, layer * 1000)},
          .openLv = 20 + layer * 5,
          .passRewards = Rewards(layer)};
}

static SampleReplies entry{[](GameServer& server) {
  auto& deepest = server.Keep("deepest layer of the maze", Past(server, 2));
  auto& current = server.KeepForNow(1);
  auto& found = server.KeepForNow(Things());
  auto& me = PlayerOf(server);
  auto& world = WorldOf(server);
  server.Answer([&](const msg::CSMazeGetTranserInfo&) {
    msg::SCMazeGetTranserInfo told{.playerInfo = msg::MazePlayerInfo{}};
    for (int layer = 1; layer <= std::min(layers, deepest + 1); ++layer)
      told.playerInfo->playerLayerInfos.push_back(Layer(layer, deepest));
    told.memberInfos.push_back(msg::MazeMemberInfo{me.info.nickName, deepest});
    for (const int which : {4, 5, 6})
      told.memberInfos.push_back(msg::MazeMemberInfo{Other(which).nickName, 7 - which + 1});
    return told;
  });
  server.Answer([&](const msg::CSMazeEnter&) {
    current = 1;
    world.Bring(maze, 1);
    return Message();
  });
  server.Answer([&](const msg::CSMazeTranser& asked) {
    if (asked.layer > deepest + 1) throw Refusal{"That door is still locked."};
    me.Take(Money(msg::ItemBaseType::COIN2, asked.layer * 1000));
    if (asked.layer > deepest) {
      deepest = asked.layer;
      std::ranges::copy(me.Give(Rewards(deepest)), std::back_inserter(found));
    }
    current = asked.layer;
    world.Bring(maze, 1);
    return msg::SCMazeTranser{};
  });
  world.atEntry.push_back([&] {
    if (world.sceneId != maze) return;
    world.Later(1, [&] { server.Push(msg::SCFogSync{std::max(4, 12 - current * 2)}); });
    world.Later(12, [&] { server.Push(msg::SCMazeCampingInit{30}); });
  });
  server.Answer([&](const msg::CSMazeCampingActionConfirm& asked) {
    world.Later(1, [&server, &me, action = asked.action] {
      server.Push(msg::SCMazeCampingStart{{msg::MazeMemberCampingInfo{me.info.playerId, action}}});
    });
    world.Later(6, [&] { server.Push(msg::SCMazeCampingEnd{}); });
    return msg::SCMazeCampingActionConfirm{};
  });
  server.Answer([&](const msg::CSMazeGetRewards&) { return msg::SCMazeGetRewards{Rewards(current), found}; });
  server.Answer([&](const msg::CSMazeQuit&) {
    world.Bring(World::firstScene);
    return msg::SCMazeQuit{};
  });
}};
}
