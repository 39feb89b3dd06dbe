#include "base/Cells.h"
#include "base/Text.h"
#include "local_servers/SampleDeeds.h"
#include "local_servers/SampleReplies.h"
#include "protocol/guide.h"
#include "protocol/player.h"
#include "queries/TableNewbieGuideBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"

namespace sample::noob_book {
using enum msg::NewbieGuideStateType;
using enum msg::NewbieGuideGroup;

struct Book {
  std::map<int, std::map<int, int>> states;  // of the tasks, days or levels of each group
  int level = 1, experience = 0;
  bool hasPass = false;
};

// What a task asks for, as often as the book says.
struct Goal {
  int way, count;
};
static const Goal* GoalOf(int task) {
  using enum Deeds::Way;
  static const std::map<int, Goal> goals{{1101, {Recruit, 3}},         {1102, {GoOnOuting, 3}},
                                         {1201, {Recruit, 10}},        {1202, {GoOnOuting, 10}},
                                         {2101, {SpendDiamonds, 100}}, {2201, {SpendDiamonds, 500}}};
  const auto goal = goals.find(task);
  return goal == goals.end() ? nullptr : &goal->second;
}

// Opens what the player has come to.
static void Follow(Book& book, GameServer& server) {
  const auto& deeds = server.Shared<Deeds>();
  const auto open = [&](int group, auto isReached) {
    for (auto& [id, state] : book.states[group])
      if (state == NEWBIEGUIDE_LOCK && isReached(id)) state = NEWBIEGUIDE_OK;
  };
  const auto isDone = [&](int id) {
    constexpr int fullSet = 1103, levelThirty = 1301;
    const Goal* goal = GoalOf(id);
    if (goal) return deeds.Count(goal->way) >= goal->count;
    return std::ranges::any_of(PlayerOf(server).heroes, [&](const auto& hero) {
      return id == fullSet ? hero->equips.size() >= 4 : id == levelThirty && hero->level >= 30;
    });
  };
  open(GROWGGUIDE, isDone);
  open(CONSUMER_FEEDBACK, isDone);
  open(SEVENDAY, [&](int day) { return day <= deeds.Count(Deeds::ComeAboard); });
}

static Book NewBook(bool isNewcomer) {
  Book book;
  if (!isNewcomer) book.level = 3, book.experience = 60;
  const int first = isNewcomer ? NEWBIEGUIDE_OK : NEWBIEGUIDE_FINISH;  // may be taken, or was
  for (int level = 1; level <= 10; ++level) {
    book.states[GROWSPRINT][level] = level == 1 ? first : level <= book.level ? NEWBIEGUIDE_OK : NEWBIEGUIDE_LOCK;
  }
  const int begun = isNewcomer ? NEWBIEGUIDE_LOCK : NEWBIEGUIDE_OK;
  book.states[GROWGGUIDE] = {{1101, begun},
                             {1102, NEWBIEGUIDE_LOCK},
                             {1103, isNewcomer ? begun : first},
                             {1201, NEWBIEGUIDE_LOCK},
                             {1202, NEWBIEGUIDE_LOCK},
                             {1301, NEWBIEGUIDE_LOCK}};
  book.states[CONSUMER_FEEDBACK] = {{2101, begun}, {2102, NEWBIEGUIDE_OK}, {2201, NEWBIEGUIDE_LOCK}};
  for (int day = 1; day <= 7; ++day)
    book.states[SEVENDAY][day] = day == 1 ? first : day <= 3 && !isNewcomer ? NEWBIEGUIDE_OK : NEWBIEGUIDE_LOCK;
  return book;
}

// Marks it as taken, unless there is nothing to take.
static bool Take(Book& book, int group, int id) {
  const auto found = book.states[group].find(id);
  if (found == book.states[group].end()) return false;
  int& state = found->second;
  const bool isHigh = group == GROWSPRINT && book.hasPass;
  if (state != NEWBIEGUIDE_OK && !(isHigh && state == NEWBIEGUIDE_FINISH)) return false;
  state = isHigh ? NEWBIEGUIDE_HIGH_FINISH : NEWBIEGUIDE_FINISH;
  return true;
}

static void Gain(Book& book, int experience) {
  book.experience += experience;
  while (const auto* row = TableNewbieGuideBlo::GetExpByLevel(book.level)) {
    if (row->experience < 0 || book.experience < row->experience) return;
    book.experience -= row->experience;
    int& state = book.states[GROWSPRINT][++book.level];
    state = std::max(state, int{NEWBIEGUIDE_OK});
  }
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& book = server.Keep("first steps", NewBook(me.isNewcomer));
  server.AtLogin([&] { server.Push(msg::SCKVInfo{{msg::KeyValueEntry{msg::KeyValueEnum::NewbieGuide, "true"}}}); });
  server.Answer([&](const msg::CSNewbieGuide& asked) {
    Follow(book, server);
    msg::SCNewbieGuide told{.stage = 1, .highState = book.hasPass, .remaindays = 12};
    if (asked.group == GROWSPRINT) told.stage = book.level, told.experience = book.experience;
    for (const auto& [id, state] : book.states[asked.group]) {
      const Goal* goal = GoalOf(id);
      const int needed = goal ? goal->count : 1;
      const int reached = state != NEWBIEGUIDE_LOCK ? needed : goal ? server.Shared<Deeds>().Count(goal->way) : 0;
      told.info.push_back(msg::NewbieGuideInfo{id, std::min(reached, needed), state, Rewards(id, 2), needed});
    }
    return told;
  });
  server.Answer([&](const msg::CSNewbieGuideGetAward& asked) {
    if (!Take(book, asked.group, asked.taskId)) throw Refusal{"There is nothing to take."};
    return msg::SCNewbieGuideGetAward{asked.taskId, me.Give(Rewards(asked.taskId, 2))};
  });
  server.Answer([&](const msg::CSNewbieGuideGetAllAward& asked) {
    msg::SCNewbieGuideGetAllAward reply;
    for (const auto& [id, state] : std::map(book.states[asked.group]))
      if (Take(book, asked.group, id)) reply.taskId.push_back(id);
    if (!reply.taskId.empty()) reply.items = me.Give(Rewards(static_cast<int>(reply.taskId.size()), 4));
    return reply;
  });
  server.Answer([&](const msg::CSNewbieGuideExperienceUp& asked) {
    const auto offer = text::Split(TableConfig::NewbieGuideSprinyBuyExperience, ";");  // "4,0,1;1:10"
    const auto rate = Numbers(offer.at(1), ":");
    auto price = CommonMethod::ParseItemBaseOne(offer.at(0));
    price.num = asked.num / (rate.at(1) / rate.at(0));
    me.Take(price);
    Gain(book, asked.num);
    return msg::SCNewbieGuideExperienceUp{1, book.level, book.experience};
  });
  server.Answer([&](const msg::CSNewbieGuideByPass&) {
    book.hasPass = true;
    return msg::SCNewbieGuideByPass{1};
  });
  server.Reply(msg::SCSkipNewUser{});
}};
}
