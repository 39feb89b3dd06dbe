#include "base/Find.h"
#include "local_servers/SampleHonours.h"
#include "local_servers/SampleReplies.h"
#include "protocol/achievement.h"

namespace sample::achievements {
using enum msg::AchievementType;
using enum msg::AchievementState;

static constexpr struct {
  msg::AchievementType type;
  const char *title, *name, *task;
  int progress, target;                        // of the sample player
  int (*reached)(const Player& me) = nullptr;  // where it can be told
} all[] = {
    {ACHIVE_TYPE_PLAY, "Sea legs", "Voyages I", "Finish 10 voyages", 10, 10},
    {ACHIVE_TYPE_COLLECTION, "A motley crew", "Sailors II", "Hire 12 different sailors", 12, 12,
     [](const Player& me) { return static_cast<int>(me.heroes.size()); }},
    {ACHIVE_TYPE_GROWTH, "Old salt", "Captain III", "Raise a hero to level 60", 40, 60,
     [](const Player& me) {
       return std::ranges::max(me.heroes | std::views::transform([](const auto& hero) { return int{hero->level}; }));
     }},
    {ACHIVE_TYPE_CONSUME, "Drinks for everyone", "Spender I", "Spend 5000 coins in taverns", 5000, 5000},
    {ACHIVE_TYPE_PLAY, "Beyond the chart", "Islands I", "Find 8 islands", 3, 8},
    {ACHIVE_TYPE_PLAY, "Terror of the shallows", "Battles II", "Win 100 battles in the open field", 64, 100},
    {ACHIVE_TYPE_GROWTH, "Sharp and shiny", "Equipment I", "Refine a weapon to level 10", 10, 10},
    {ACHIVE_TYPE_COLLECTION, "A shelf of bottles", "Potions I", "Brew 20 kinds of potion", 6, 20},
    {ACHIVE_TYPE_GROWTH, "Three sheets to the wind", "Ships I", "Own 3 ships", 2, 3,
     [](const Player& me) { return static_cast<int>(me.ships.size()); }},
    {ACHIVE_TYPE_CONSUME, "Friend of the merchants", "Market I", "Buy 50 things on the market", 17, 50},
};

static msg::AchievementInfo Info(const Player& me, const std::set<int>& claimed) {
  msg::AchievementInfo info{.type = ACHIVE_TYPE_ALL};
  for (int id = 1; id <= std::ssize(all); ++id) {
    const auto& [type, title, name, task, past, target, reached] = all[id - 1];
    const int progress = std::min(reached ? reached(me) : me.isNewcomer ? 0 : past, target);
    info.achievements.push_back(msg::Achievement{
        .id = id,
        .state = claimed.contains(id) ? ACHIVE_STATE_REWARD
                 : progress >= target ? ACHIVE_STATE_DONE
                                      : ACHIVE_STATE_BEGIN,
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
  auto& claimed = server.Keep("achievements", Past(server, std::set{4}));
  server.Answer([&](const msg::CSGetAchievementInfo&) { return msg::SCGetAchievementInfo{Info(me, claimed)}; });
  server.Answer([&](const msg::CSGetAchievementReward& asked) {
    const int id = asked.achievementId;
    const auto achievement = Find(Info(me, claimed).achievements, &msg::Achievement::id, id);
    if (!achievement || achievement->state != msg::AchievementState::ACHIVE_STATE_DONE)
      throw Refusal{"There is nothing to claim."};
    claimed.insert(id);
    return msg::SCGetAchievementReward{Info(me, claimed), me.Give(Rewards(id, 1 + id % 3))};
  });
  server.Shared<Honours>().achieved = [&] {
    const auto info = Info(me, claimed);
    return std::ranges::count_if(info.achievements, [](const auto& each) { return each->state != ACHIVE_STATE_BEGIN; });
  };
}};
}
