#include "local_servers/SampleReplies.h"
#include "local_servers/state/Spells.h"
#include "protocol/collection.h"

namespace sample::automaticPlay {
static msg::SceneBuffInfo Meal(int64_t guid, int itemId, int spell, double hours, int64_t hero, int uses) {
  return {.sceneBuffGuid = -guid,
          .sceneBuffId = spell,
          .endTime = InHours(hours),
          .itemId = itemId,
          .heroGuid = hero,
          .leftTimes = uses,
          .maxUseTimes = uses > 0 ? 10 : 0,
          .showType = hero == 0};
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& spells = server.Shared<Spells>();
  if (IsNew(server) && !me.isNewcomer)
    spells.buffs = {Meal(1, 216003, 14, 0.2, 0, 0), Meal(2, 213003, 15, 0.9, HeroGuid(crew[0]), 7)};
  me.strengthens.push_back([&](const msg::Hero& hero, Gains& gains) { spells.Strengthen(hero, gains); });
  server.AtLogin([&] { spells.Tell(); });
  server.Answer([&](const msg::CSFastGatherResource& asked) {
    me.Take(Money(msg::ItemBaseType::ENERGY, 10));
    const bool isWood = asked.resourceType == msg::SceneResourceTypeEnum::SCENE_RESOURCE_TYPE_WOOD;
    return msg::SCFastGatherResource{me.Give(Item(isWood ? 211002 : 212001, 8))};
  });
}};
}
