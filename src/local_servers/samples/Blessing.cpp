#include "protocol/blessing.h"
#include "base/Parse.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Ranking.h"
#include "local_servers/state/Shop.h"
#include "protocol/system.h"
#include "tables/ItemStrings.h"
#include "tables/TableBlessTask.h"
#include "tables/TableConfig.h"

namespace sample::blessing {
struct Tree {
  int waters = 6, blessings = 0, boxes = 0;
  int luck = 40;
  bool isFinalGot = false;
  std::vector<int64_t> asked{};                     // friends whom the player has invited
  std::map<int, int> done{{1, 0}, {2, 0}, {3, 0}};  // by the type of a task
  std::vector<int> claimed{};
  int drawn = 0;                           // cards
  std::set<int64_t> watered{}, emptied{};  // today, whose trees
};

static msg::BlessRelationInfo Person(int which) {
  const auto other = Other(which);
  return {.playerId = other.playerId,
          .name = other.nickName,
          .online = which % 2 == 0,
          .canBless = which % 3 != 0,
          .icon = other.icon};
}

static msg::SCBlessInfo Info(const Tree& tree) {
  msg::BlessTaskInfo tasks{.alreadyTaskRewards = tree.claimed};
  for (const auto& [type, count] : tree.done) {
    tasks.taskTypes.push_back(type);
    tasks.taskTypeNums.push_back(count);
  }
  return {.inviteFriends = tree.asked,
          .invitedFriends = {Other(3).playerId},
          .friends = {Person(1), Person(2), Person(3), Person(4), Person(5)},
          .members = {Person(6), Person(7)},
          .strangers = {Person(11), Person(12), Person(13)},
          .blessTimes = tree.blessings,
          .waterTimes = tree.waters,
          .taskInfo = tasks};
}

static Things BoxOf(Tree& tree) { return std::exchange(tree.boxes, 0) > 0 ? Rewards(3, 4) : Things(); }

static void Bless(GameServer& server, Tree& tree) {
  auto& me = PlayerOf(server);
  const TimesADay watering{server, "trees watered", 10}, boxes{server, "boxes below trees", 10};
  server.Answer([&](const msg::CSBless&) {
    if (tree.blessings > 0) throw Refusal{"Your tree was blessed today."};
    tree.boxes = std::clamp(std::exchange(tree.waters, 0) / 2, 1, 5);
    ++tree.done[1];
    return msg::SCBless{.blessTimes = ++tree.blessings, .rewardNum = tree.boxes};
  });
  server.Answer([&](const msg::CSGetBlessReward&) {
    const Things found = BoxOf(tree);
    if (found.empty()) throw Refusal{"The box is empty."};
    return msg::SCGetBlessReward{me.Give(found)};
  });
  server.Answer([&, watering](const msg::CSBlessWater& asked) {
    const bool isThirsty = tree.watered.insert(asked.masterId).second;
    tree.done[2] += isThirsty;
    const Things thanks = isThirsty ? watering.Pay(Rewards(2, 2)) : Things();
    return msg::SCBlessWater{.waterId = me.info.playerId, .waterTimes = 5, .rewards = me.Give(thanks)};
  });
  server.Answer([&, boxes](const msg::CSGetBlessTreeReward& asked) {
    if (!tree.emptied.insert(asked.masterId).second) throw Refusal{"The boxes are empty."};
    boxes.Use();
    return msg::SCGetBlessTreeReward{me.Give(Rewards(1, 2))};
  });
}

static void VisitFriends(GameServer& server, Tree& tree) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSBlessRefreshStranger&) {
    return msg::SCBlessRefreshStranger{{Person(14), Person(15), Person(16)}};
  });
  server.Answer([&](const msg::CSBlessInvite& asked) {
    if (std::ranges::count(tree.asked, int64_t{asked.targetId}) > 0) throw Refusal{"They know already."};
    tree.asked.push_back(asked.targetId);
    ++tree.done[3];
    return msg::SCBlessInvite{.type = asked.type, .targetId = asked.targetId};
  });
  server.Answer([&](const msg::CSBlessGetTaskReward& asked) {
    const auto* task = tableBlessTaskDao.GetById(asked.taskId);
    if (!task || tree.done[task->type] < task->num || std::ranges::count(tree.claimed, asked.taskId) > 0)
      throw Refusal{"That is not done yet."};
    tree.claimed.push_back(asked.taskId);
    return msg::SCBlessGetTaskReward{asked.taskId, me.Give(CommonMethod::ParseItemBase(task->reward))};
  });
}

// The things that the page shows take turns.
static Things Drawn(Tree& tree, int count) {
  const Things all = CommonMethod::ParseItemBase(TableConfig::blessPreViewRewards);
  Things drawn;
  for (int i = 0; i < count && !all.empty(); ++i) drawn.push_back(all[static_cast<size_t>(tree.drawn++) % all.size()]);
  return drawn;
}

static void DrawCards(GameServer& server, Tree& tree) {
  auto& me = PlayerOf(server);
  server.Show([&](const msg::CSBlessLotteryInfo&) {
    return msg::SCBlessLotteryInfo{.lucky = tree.luck, .finalRewardState = tree.isFinalGot};
  });
  server.Answer([&](const msg::CSBlessLottery& asked) {
    const int count = asked.num == 10 ? 10 : 1;
    auto price = CommonMethod::ParseItemBaseOne(TableConfig::blessLotteryCost);
    price.num = price.num * count;
    me.Take(price);
    tree.luck = std::min(tree.luck + 10 * count, TableConfig::blessLotteryMaxLucky);
    return msg::SCBlessLottery{.rewards = me.Give(Drawn(tree, count)), .lucky = tree.luck};
  });
  server.Answer([&](const msg::CSGetBlessFinalReward&) {
    if (tree.luck < TableConfig::blessLotteryMaxLucky || std::exchange(tree.isFinalGot, true))
      throw Refusal{"The box stays shut."};
    return msg::SCGetBlessFinalReward{me.Give(CommonMethod::ParseItemBase(TableConfig::blessFinalReward))};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& tree = server.Keep(Past(server, Tree{.done = {{1, 3}, {2, 1}, {3, 0}}}), ForHours(7 * 24));
  server.WhenOver(tree, [&] { SendRest(server, "The blessed tree", BoxOf(tree)); });
  server.EachDay([&] {
    tree.waters = Tree().waters;
    tree.blessings = 0;
    tree.watered.clear();
    tree.emptied.clear();
  });
  server.Shared<Shop>().goods[9140] = {Money(msg::ItemBaseType::DIAMOND, 30), Item(511301)};
  server.AtLogin([&] { server.Push(msg::SCKVInfo{{msg::KeyValueEntry{msg::KeyValueEnum::Bless, "1"}}}); });
  server.Show([&](const msg::CSBlessInfo&) { return Info(tree); });
  Bless(server, tree);
  VisitFriends(server, tree);
  DrawCards(server, tree);
}};
}
