#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Rows.h"
#include "local_servers/state/World.h"
#include "protocol/crafting.h"
#include "queries/SpringCookBlo.h"
#include "tables/ItemStrings.h"

namespace sample::cooking {
constexpr int64_t aMinute = 60'000;
enum State { Making = 1, Ready = 2 };

struct Hearth {
  msg::CookingInfo cook{.cooklv = 1};
  std::map<int64_t, msg::DishInfo> dishes{};
  std::map<int, int> made{};
  std::vector<int> taken{};
  int64_t nextGuid = 1;

  msg::DishInfo& Put(int dishId, int64_t startedAgo) {
    const auto* row = SpringCookBlo::GetSpringCookBook(dishId);
    const int64_t begun = Now() - startedAgo * aMinute;
    const msg::DishInfo dish{nextGuid, dishId, Making, begun, begun + (row ? row->needTime * aMinute : 0)};
    ++made[dishId];
    return dishes[nextGuid++] = dish;
  }
  void Look() {
    for (auto& [guid, dish] : dishes)
      if (dish.endTime <= Now()) dish.dishState = Ready;
  }
};

static msg::DishNumInfo Made(const Hearth& hearth, const TableSpringCookbook& row) {
  const auto made = hearth.made.find(row.dishId);
  return {row.dishId, made == hearth.made.end() ? 0 : made->second, row.maxCookNum};
}

static void ServeDishes(GameServer& server, Hearth& hearth) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSGetCookingInfo&) {
    hearth.Look();
    msg::SCGetCookingInfo told{.cookingInfo = hearth.cook, .activityId = 11, .receiveLevels = hearth.taken};
    for (const auto& [guid, dish] : hearth.dishes) told.dishInfos.push_back(dish);
    for (const auto* row : tableSpringCookbookDao) told.dishNumInfos.push_back(Made(hearth, *row));
    return told;
  });
  server.Answer([&](const msg::CSStartCookDish& asked) {
    const auto* row = SpringCookBlo::GetSpringCookBook(asked.dishItemId);
    const bool isFull = std::ssize(hearth.dishes) >= SpringCookBlo::GetCurLevelCookingNum(hearth.cook.cooklv);
    if (!row || isFull || row->level > hearth.cook.cooklv) throw Refusal{"All fireplaces are taken."};
    if (hearth.made[row->dishId] >= row->maxCookNum) throw Refusal{"That was the last one for today."};
    const auto dish = hearth.Put(row->dishId, 0);
    return msg::SCStartCookDish{dish, Made(hearth, *row)};
  });
  server.Answer([&](const msg::CSAccelerateCook& asked) {
    const auto dish = hearth.dishes.find(asked.dishGuid);
    if (dish == hearth.dishes.end()) throw Refusal{"Nothing cooks there."};
    const auto saves = SpringCookBlo::GetSpringSpeedItems();
    for (const auto& item : asked.SpeedUpItems) {
      const auto saved = saves.find(item->id);
      if (saved == saves.end()) throw Refusal{"That doesn't help a cook."};
      me.Take(*item);
      dish->second.endTime = dish->second.endTime - item->num * saved->second->num * aMinute;
    }
    hearth.Look();
    return msg::SCAccelerateCook{dish->second};
  });
}

static void ServeRewards(GameServer& server, Hearth& hearth) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSReceiveReward& asked) {
    hearth.Look();
    const auto found = hearth.dishes.find(asked.guid);
    if (found == hearth.dishes.end() || found->second.dishState != Ready) throw Refusal{"It still cooks."};
    const auto dish = found->second;
    const auto* row = &Needed(SpringCookBlo::GetSpringCookBook(dish.dishId));
    hearth.dishes.erase(found);
    server.Shared<Deeds>().Note(Deeds::CookDish);
    hearth.cook.cookExp = hearth.cook.cookExp + row->dishExp;
    while (hearth.cook.cooklv < SpringCookBlo::GetMaxCookLevel() &&
           hearth.cook.cookExp >= SpringCookBlo::GetLevelExp(hearth.cook.cooklv)) {
      hearth.cook.cookExp = hearth.cook.cookExp - SpringCookBlo::GetLevelExp(hearth.cook.cooklv);
      hearth.cook.cooklv = hearth.cook.cooklv + 1;
    }
    return msg::SCReceiveReward{dish, me.Give(CommonMethod::ParseItemBase(row->rewards)), hearth.cook};
  });
  server.Answer([&](const msg::CSReceiveLevelReward& asked) {
    const Things rewards = SpringCookBlo::GetLevelReward(asked.level);
    if (rewards.empty() || asked.level > hearth.cook.cooklv || std::ranges::count(hearth.taken, asked.level))
      throw Refusal{"Not yet."};
    hearth.taken.push_back(asked.level);
    return msg::SCReceiveLevelReward{me.Give(rewards), hearth.taken};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& hearth = server.Keep(Past(server, Hearth{.cook = {.cooklv = 2, .cookExp = 15}, .taken = {1}}));
  for (auto& [guid, dish] : hearth.dishes) dish.endTime = server.PutRight(dish.endTime);
  server.EachDay([&] { hearth.made.clear(); });
  server.AtLogin([&] {
    if (hearth.nextGuid == 1 && !me.isNewcomer) hearth.Put(1, 90), hearth.Put(2, 20);
    server.Push(msg::SCKVInfo{{msg::KeyValueEntry{msg::KeyValueEnum::SpringActivity, "1"}}});
  });
  server.Answer([&](const msg::CSLeaveSpringScene&) { WorldOf(server).Bring(World::firstScene); });
  ServeDishes(server, hearth);
  ServeRewards(server, hearth);
}};
}
