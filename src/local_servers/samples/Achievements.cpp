#include "local_servers/SampleReplies.h"
#include "protocol/achievement.h"

namespace sample::achievements {
using enum msg::AchievementType;

static constexpr struct {
  msg::AchievementType type;
  const char *title, *name, *task;
  int progress, target;
} all[] = {
    {ACHIVE_TYPE_PLAY, "Sea legs", "Voyages I", "Finish 10 voyages", 10, 10},
    {ACHIVE_TYPE_COLLECTION, "A motley crew", "Sailors II", "Hire 12 different sailors", 12, 12},
    {ACHIVE_TYPE_GROWTH, "Old salt", "Captain III", "Raise a hero to level 60", 40, 60},
    {ACHIVE_TYPE_CONSUME, "Drinks for everyone", "Spender I", "Spend 5000 coins in taverns", 5000, 5000},
    {ACHIVE_TYPE_PLAY, "Beyond the chart", "Islands I", "Find 8 islands", 3, 8},
    {ACHIVE_TYPE_PLAY, "Terror of the shallows", "Battles II", "Win 100 battles in the open field", 64, 100},
    {ACHIVE_TYPE_GROWTH, "Sharp and shiny", "Equipment I", "Refine a weapon to level 10", 10, 10},
    {ACHIVE_TYPE_COLLECTION, "A shelf of bottles", "Potions I", "Brew 20 kinds of potion", 6, 20},
    {ACHIVE_TYPE_GROWTH, "Three sheets to the wind", "Ships I", "Own 3 ships", 2, 3},
    {ACHIVE_TYPE_CONSUME, "Friend of the merchants", "Market I", "Buy 50 things on the market", 17, 50},
};

static msg::AchievementInfo Info(const std::set<int>& claimed) {
  using enum msg::AchievementState;
  msg::AchievementInfo info{.type = ACHIVE_TYPE_ALL};
  for (int id = 1; id <= std::ssize(all); ++id) {
    const auto& [type, title, name, task, progress, target] = all[id - 1];
    info.achievements.push_back(msg::Achievement{
        .id = id,
        .state = claimed.contains(id) ? ACHIVE_STATE_REWARD : progress >= target ? ACHIVE_STATE_DONE : ACHIVE_STATE_BEGIN,
        .conditions = {msg::AchievementCondition{.id = 1, .progress = progress, .target = target, .desc = task}},
        .type = type,
        .title = title,
        .rewards = Rewards(id, 1 + id % 3),
        .name = name});
  }
  return info;
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& claimed = server.Keep("achievements", std::set{4});
  server.Answer([&](const msg::CSGetAchievementInfo&) { return msg::SCGetAchievementInfo{Info(claimed)}; });
  server.Answer([&](const msg::CSGetAchievementReward& asked) {
    const int id = asked.achievementId;
    if (id > std::ssize(all) || !claimed.insert(id).second) throw Refusal{"This reward has been claimed."};
    return msg::SCGetAchievementReward{Info(claimed), me.Give(Rewards(id, 1 + id % 3))};
  });
}};
}
