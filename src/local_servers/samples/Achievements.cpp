#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Honours.h"
#include "protocol/achievement.h"

namespace sample::achievements {
using enum msg::AchievementType;
using enum msg::AchievementState;

static int Crew(const Player& me) { return static_cast<int>(me.heroes.size()); }
static int Ships(const Player& me) { return static_cast<int>(me.ships.size()); }
static int HighestLevel(const Player& me) {
  return std::ranges::max(me.heroes | std::views::transform([](const auto& hero) { return int{hero->level}; }));
}

static constexpr struct {
  msg::AchievementType type;
  const char *title, *name, *task;
  int target, way;                             // a deed that is counted
  int past = 0;                                // of the sample player
  int (*reached)(const Player& me) = nullptr;  // in place of deeds
} all[] = {
    {ACHIVE_TYPE_PLAY, "Sea legs", "Voyages I", "Finish 10 voyages", 10, Deeds::FinishVoyage, 10},
    {ACHIVE_TYPE_COLLECTION, "A motley crew", "Sailors II", "Hire 12 different sailors", 12, 0, 0, &Crew},
    {ACHIVE_TYPE_GROWTH, "Old salt", "Captain III", "Raise a hero to level 60", 60, 0, 0, &HighestLevel},
    {ACHIVE_TYPE_CONSUME, "Drinks for everyone", "Spender I", "Spend 500 diamonds", 500, Deeds::SpendDiamonds, 500},
    {ACHIVE_TYPE_PLAY, "Beyond the chart", "Expeditions I", "Send out 8 expeditions", 8, Deeds::SendExpedition, 3},
    {ACHIVE_TYPE_PLAY, "Terror of the shallows", "Battles II", "Win 100 battles in the open field", 100,
     Deeds::WinInField, 64},
    {ACHIVE_TYPE_GROWTH, "Bookish", "Lessons I", "Teach your heroes 30 levels", 30, Deeds::TeachHero, 30},
    {ACHIVE_TYPE_COLLECTION, "A shelf of bottles", "Potions I", "Brew 20 potions", 20, Deeds::Brew, 6},
    {ACHIVE_TYPE_GROWTH, "Three sheets to the wind", "Ships I", "Own 3 ships", 3, 0, 0, &Ships},
    {ACHIVE_TYPE_CONSUME, "Friend of the tavern", "Recruits I", "Recruit 50 times", 50, Deeds::Recruit, 17},
};

static msg::AchievementInfo Info(GameServer& server, const std::set<int>& claimed) {
  const Player& me = PlayerOf(server);
  msg::AchievementInfo info{.type = ACHIVE_TYPE_ALL};
  for (int id = 1; id <= std::ssize(all); ++id) {
    const auto& [type, title, name, task, target, way, past, reached] = all[id - 1];
    const int done = reached ? reached(me) : Past(server, int{past}) + server.Shared<Deeds>().Count(way);
    info.achievements.push_back(
        msg::Achievement{.id = id,
                         .state = claimed.contains(id) ? ACHIVE_STATE_REWARD
                                  : done >= target     ? ACHIVE_STATE_DONE
                                                       : ACHIVE_STATE_BEGIN,
                         .conditions = {msg::AchievementCondition{
                             .id = 1, .progress = std::min(done, target), .target = target, .desc = task}},
                         .type = type,
                         .title = title,
                         .rewards = Rewards(id, 1 + id % 3),
                         .name = name});
  }
  return info;
}

static SampleReplies entry{[](GameServer& server) {
  auto& claimed = server.Keep("achievements", Past(server, std::set{4}));
  server.Show([&](const msg::CSGetAchievementInfo&) { return msg::SCGetAchievementInfo{Info(server, claimed)}; });
  server.Answer([&](const msg::CSGetAchievementReward& asked) {
    const int id = asked.achievementId;
    const auto achievement = Find(Info(server, claimed).achievements, &msg::Achievement::id, id);
    if (!achievement || achievement->state != msg::AchievementState::ACHIVE_STATE_DONE)
      throw Refusal{"There is nothing to claim."};
    claimed.insert(id);
    return msg::SCGetAchievementReward{Info(server, claimed), PlayerOf(server).Give(achievement->rewards)};
  });
  server.Shared<Honours>().achieved = [&] {
    const auto info = Info(server, claimed);
    return std::ranges::count_if(info.achievements, [](const auto& each) { return each->state != ACHIVE_STATE_BEGIN; });
  };
}};
}
