#include "base/Cells.h"
#include "base/Text.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Memberships.h"
#include "local_servers/state/Rows.h"
#include "protocol/guide.h"
#include "protocol/player.h"
#include "queries/TableNewbieGuideBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"

namespace sample::noob_book {
using enum msg::NewbieGuideStateType;
using enum msg::NewbieGuideGroup;

struct Book {
  std::map<int, std::map<int, int>> states{};  // of the tasks, days or levels of each group that were taken
  int level = 1, experience = 0;
  bool hasPass = false;
  int began = Deeds::Today();

  int DaysLeft() const {
    constexpr int days = 14;
    return std::max(began + days - Deeds::Today(), 0);
  }
  void Gain(int points) {
    experience += points;
    for (const auto* row = TableNewbieGuideBlo::GetExpByLevel(level);
         row && row->experience >= 0 && experience >= row->experience; row = TableNewbieGuideBlo::GetExpByLevel(level))
      experience -= row->experience, ++level;
  }
};

static std::vector<int> TasksOf(int group) {
  if (group == SEVENDAY) return {1, 2, 3, 4, 5, 6, 7};
  std::vector<int> ids;
  if (group == GROWSPRINT) {
    for (const auto* row : tableNewbieGuideGrowSprintDao) ids.push_back(row->leve);
  } else {
    for (const auto* row : tableNewbieGuideGrowGuideAndConsumerFeedbackDao)
      if (row->id / 1000 == group) ids.push_back(row->id);
  }
  return ids;
}

// What a task asks for, as often as the book says.
struct Goal {
  int way, count;
};
static const Goal* GoalOf(int task) {
  using enum Deeds::Way;
  static const std::map<int, Goal> goals{
      {1101, {Recruit, 3}},         {1102, {GoOnOuting, 3}}, {1201, {Recruit, 10}},       {1202, {GoOnOuting, 10}},
      {2101, {SpendDiamonds, 100}}, {2102, {BuyInShop, 1}},  {2201, {SpendDiamonds, 500}}};
  const auto goal = goals.find(task);
  return goal == goals.end() ? nullptr : &goal->second;
}

static bool IsReached(GameServer& server, const Book& book, int group, int id) {
  constexpr int fullSet = 1103, levelThirty = 1301;
  const auto& deeds = server.Shared<Deeds>();
  if (group == GROWSPRINT) return id <= book.level;
  if (group == SEVENDAY) return id <= std::max(deeds.Count(Deeds::ComeAboard), 1);
  if (const Goal* goal = GoalOf(id)) return deeds.Count(goal->way) >= goal->count;
  return std::ranges::any_of(PlayerOf(server).heroes, [&](const auto& hero) {
    return id == fullSet ? hero->equips.size() >= 4 : id == levelThirty && hero->level >= 30;
  });
}

static int StateOf(GameServer& server, const Book& book, int group, int id) {
  const auto states = book.states.find(group);
  if (states != book.states.end()) {
    const auto state = states->second.find(id);
    if (state != states->second.end() && state->second != NEWBIEGUIDE_LOCK) return state->second;
  }
  return IsReached(server, book, group, id) ? NEWBIEGUIDE_OK : NEWBIEGUIDE_LOCK;
}

// Tasks come in stages, one after the other: the first that has something left. 0: this group has none.
static int StageOf(GameServer& server, const Book& book, int group) {
  int current = 0, last = 0;
  for (const int id : TasksOf(group)) {
    const auto* row = TableNewbieGuideBlo::GetDescByTaskId(id);
    if (!row) return 0;
    last = std::max(last, int{row->stage});
    const bool isTaken = StateOf(server, book, group, id) >= NEWBIEGUIDE_FINISH;
    if (!isTaken && (current == 0 || row->stage < current)) current = row->stage;
  }
  return current == 0 ? last + 1 : current;
}

static void Add(Things& all, std::string_view rewards) {
  std::ranges::copy(CommonMethod::ParseItemBase(rewards), std::back_inserter(all));
}

static Things TakeLevel(Book& book, int level, int state) {
  const auto& row = Needed(TableNewbieGuideBlo::GetExpByLevel(level));
  Things rewards;
  if (state == NEWBIEGUIDE_OK) Add(rewards, row.reward);
  if (book.hasPass && state < NEWBIEGUIDE_HIGH_FINISH) Add(rewards, row.highReward);
  book.states[GROWSPRINT][level] = book.hasPass ? NEWBIEGUIDE_HIGH_FINISH : NEWBIEGUIDE_FINISH;
  return rewards;
}

// None where there is nothing to take. A stage's last task brings its reward, too.
static Things Take(GameServer& server, Book& book, int group, int id) {
  constexpr int experience = 110;
  const int state = StateOf(server, book, group, id);
  if (group == GROWSPRINT) {
    const bool isReady = state == NEWBIEGUIDE_OK || (book.hasPass && state == NEWBIEGUIDE_FINISH);
    return isReady ? TakeLevel(book, id, state) : Things();
  }
  const int stage = StageOf(server, book, group);
  const auto* row = TableNewbieGuideBlo::GetDescByTaskId(id);
  if (state != NEWBIEGUIDE_OK || (stage > 0 && (!row || row->stage != stage))) return {};
  book.states[group][id] = NEWBIEGUIDE_FINISH;
  book.Gain(experience);
  Things rewards = Rewards(id, 2);
  if (StageOf(server, book, group) == stage) return rewards;
  for (const auto* own : TableNewbieGuideBlo::GetByStateAndGroup(stage, group)) Add(rewards, own->reward);
  return rewards;
}

static msg::SCNewbieGuide Told(GameServer& server, const Book& book, int group) {
  msg::SCNewbieGuide told{.stage = group == GROWSPRINT ? book.level : StageOf(server, book, group),
                          .experience = group == GROWSPRINT ? book.experience : 0,
                          .highState = book.hasPass,
                          .remaindays = book.DaysLeft()};
  for (const int id : TasksOf(group)) {
    const Goal* goal = GoalOf(id);
    const int state = StateOf(server, book, group, id), needed = goal ? goal->count : 1;
    const int reached = state != NEWBIEGUIDE_LOCK ? needed : goal ? server.Shared<Deeds>().Count(goal->way) : 0;
    told.info.push_back(msg::NewbieGuideInfo{id, std::min(reached, needed), state, Rewards(id, 2), needed});
  }
  return told;
}

static void ServeTasks(GameServer& server, Book& book) {
  auto& me = PlayerOf(server);
  server.TellToday([&] {
    server.Push(
        msg::SCKVInfo{{msg::KeyValueEntry{msg::KeyValueEnum::NewbieGuide, book.DaysLeft() > 0 ? "true" : "false"}}});
  });
  server.Show([&](const msg::CSNewbieGuide& asked) { return Told(server, book, asked.group); });
  server.Answer([&](const msg::CSNewbieGuideGetAward& asked) {
    const Things rewards = Take(server, book, asked.group, asked.taskId);
    if (rewards.empty()) throw Refusal{"There is nothing to take."};
    return msg::SCNewbieGuideGetAward{asked.taskId, me.Give(rewards)};
  });
  server.Answer([&](const msg::CSNewbieGuideGetAllAward& asked) {
    msg::SCNewbieGuideGetAllAward reply;
    for (const int id : TasksOf(asked.group)) {
      const Things rewards = Take(server, book, asked.group, id);
      if (!rewards.empty()) reply.taskId.push_back(id);
      std::ranges::copy(rewards, std::back_inserter(reply.items));
    }
    me.Give(reply.items);
    return reply;
  });
}

static void SellLevels(GameServer& server, Book& book) {
  server.Answer([&](const msg::CSNewbieGuideExperienceUp& asked) {
    const auto offer = text::Split(TableConfig::NewbieGuideSprinyBuyExperience, ";");  // "4,0,1;1:10"
    const auto rate = Numbers(offer.at(1), ":");
    auto price = CommonMethod::ParseItemBaseOne(offer.at(0));
    price.num = asked.num / (rate.at(1) / rate.at(0));
    PlayerOf(server).Take(price);
    book.Gain(asked.num);
    return msg::SCNewbieGuideExperienceUp{1, book.level, book.experience};
  });
  server.Answer([&](const msg::CSNewbieGuideByPass&) {
    if (std::exchange(book.hasPass, true)) throw Refusal{"You have it already."};
    NotePayment(server, TableConfig::NewbieGuideSprinyBuyPrise);
    return msg::SCNewbieGuideByPass{1};
  });
}

static SampleReplies entry{[](GameServer& server) {
  const Book begun{.states = {{GROWSPRINT, {{1, NEWBIEGUIDE_FINISH}}},
                              {GROWGGUIDE, {{1101, NEWBIEGUIDE_OK}, {1103, NEWBIEGUIDE_FINISH}}},
                              {CONSUMER_FEEDBACK, {{2101, NEWBIEGUIDE_OK}, {2102, NEWBIEGUIDE_OK}}},
                              {SEVENDAY, {{1, NEWBIEGUIDE_FINISH}, {2, NEWBIEGUIDE_OK}, {3, NEWBIEGUIDE_OK}}}},
                   .level = 3,
                   .experience = 60};
  auto& book = server.Keep("first steps", Past(server, begun));
  ServeTasks(server, book);
  SellLevels(server, book);
  server.Reply(msg::SCSkipNewUser{});
}};
}
