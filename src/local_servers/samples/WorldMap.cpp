/*
 * Answers the world map page with each region and its places, asking `World` which of them are
 * open.
 */
#include "local_servers/SampleReplies.h"
#include "local_servers/state/World.h"
#include "protocol/scene.h"
#include "queries/TableWorldMapBlo.h"

namespace sample::worldMap {
static SampleReplies entry{[](GameServer& server) {
  const World& travels = WorldOf(server);
  server.Show([&](const msg::CSGetOpenWorldMaps&) {
    msg::SCGetOpenWorldMaps world;
    for (const auto& [region, places] : TableWorldMapBlo::GetWorldMapInfo()) {
      msg::WorldMap shown{.mapId = region->id};
      for (const auto* place : places) {
        const bool isThere = travels.IsOpen(place->sceneId);
        // One open place opens the region.
        shown.open |= isThere;
        // The first place's level stands for the whole region; inside the loop, `places[0]` surely
        // exists.
        shown.message = fmt::format("Opens at level {}", places[0]->levelLimit);
        shown.subMapList.push_back(msg::WorldMap{.mapId = place->sceneId, .open = isThere, .message = shown.message});
      }
      world.worldMaps.push_back(shown);
    }
    return world;
  });
}};
}
