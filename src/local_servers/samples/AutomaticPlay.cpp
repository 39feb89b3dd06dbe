#include "local_servers/SampleReplies.h"
#include "protocol/collection.h"
#include "protocol/scene.h"

namespace sample::automaticPlay {
static msg::SceneBuffInfo Meal(int64_t guid, int itemId, double hours, int uses, int showType) {
  return {.sceneBuffGuid = guid,
          .sceneBuffId = 14,
          .endTime = InHours(hours),
          .itemId = itemId,
          .heroGuid = HeroGuid(crew[0]),
          .leftTimes = uses,
          .maxUseTimes = uses > 0 ? 10 : 0,
          .showType = showType};
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  server.AtLogin([&] {
    server.Push(msg::SCGetAllExistSceneBuff{
        {Meal(1, 216003, 0.2, 0, 1), Meal(2, 216001, 1.5, 7, 0), Meal(3, 216002, 26, 2, 2)}});
  });
  server.Answer([&](const msg::CSFastGatherResource& asked) {
    me.Take(Money(msg::ItemBaseType::ENERGY, 10));
    const bool isWood = asked.resourceType == msg::SceneResourceTypeEnum::SCENE_RESOURCE_TYPE_WOOD;
    return msg::SCFastGatherResource{me.Give(Item(isWood ? 211002 : 212001, 8))};
  });
}};
}
