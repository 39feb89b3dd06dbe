/*
 * Runs the summer event: a board of cards to flip, weekly tasks and lasting challenges, and chests
 * bought with the points that tasks bring. One kept Summer object holds the state, and the request
 * handlers and red dots share it by reference. Task states come from the shared Deeds through
 * Follow, which therefore has to run before tasks are shown or paid. The day refills the flips,
 * the week resets points, chests and weekly tasks, and a full board gives way to the next round if
 * there is one.
 */
#include "local_servers/state/Summer.h"
#include "base/WallClock.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/RedDots.h"
#include "local_servers/state/Rows.h"
#include "protocol/system.h"
#include "queries/SummerActivityBlo.h"
#include "tables/ItemStrings.h"

namespace sample {
Summer::Summer() {
  for (const auto* row : SummerActivityBlo::GetTasksByGroup(groupId)) {
    // Spreads the tasks over three states by id, so that the sample shows a mixture: id 7 gets
    // state 1, id 9 state 0.
    tasks[row->id] = row->id % 3;
    reached[row->id] = row->needTimes / 2;
  }
}

msg::SummerTaskItem Summer::Task(int id) const {
  const auto* row = &Needed(SummerActivityBlo::GetTask(id));
  const int state = tasks.at(id);
  // Progress counts while a task is open; after that the full number is shown, whatever was last
  // noted. Both maps are read with at(), so an id that is not in them throws.
  return {id, IsChallenge(id), state == Deeds::Open ? reached.at(id) : row->needTimes, state};
}

void Summer::Follow(const Deeds& deeds) {
  std::map<int, int> states;
  for (const auto* row : SummerActivityBlo::GetTasksByGroup(groupId)) {
    const auto known = tasks.find(row->id);
    // Challenges count from the start of the event, weekly tasks from Monday, or from the start if
    // the event began later in that week.
    const int since = IsChallenge(row->id) ? began : std::max(began, Deeds::Monday());
    const auto task =
        deeds.TaskOf(known == tasks.end() ? Deeds::Open : known->second, row->jumpId, row->needTimes, since);
    states[row->id] = task.state;
    reached[row->id] = task.reached;
  }
  // Replacing the whole map drops tasks the table no longer has, while unknown ones have come in
  // as open.
  tasks = states;
}

void Summer::BeginTheWeek() {
  points = 0;
  chests.clear();
  // Challenges keep their state over the week. The weekly tasks removed here return as open with
  // the next Follow.
  std::erase_if(tasks, [](const auto& task) { return !IsChallenge(task.first); });
}

int Summer::TasksDone(bool areChallenges) const {
  return static_cast<int>(std::ranges::count_if(
      tasks, [=](const auto& task) { return task.second == Deeds::Done && IsChallenge(task.first) == areChallenges; }));
}

msg::SCSummerActivityInfo Summer::Info() const {
  msg::SCSummerActivityInfo info{.actId = activityId,
                                 .flip = msg::SummerFlipInfo{round, leftFlips, dailyFlips, flipped, cards},
                                 .active = msg::SummerActiveInfo{points, {chests.begin(), chests.end()}},
                                 .weeklyResetTime = MidnightIn(Deeds::Monday() + 7 - Deeds::Today()),
                                 .endTime = InHours(221)};
  for (const auto& [id, state] : tasks) info.tasks.push_back(Task(id));
  return info;
}

int Summer::CardAt(int position) const {
  const auto all = SummerActivityBlo::GetFlipCardsByGroupAndRound(groupId, round);
  // Steps through the cards by three: of 8 cards, the positions 0, 1, 2, 3 show the indexes 1, 4,
  // 7, 2. The position must not be negative and the round needs at least one card; a number of
  // cards divisible by three would repeat some.
  return all.at(static_cast<size_t>(position * 3 + 1) % all.size())->cardId;
}

namespace summer {
static Summer AtFirst(bool isNewcomer) {
  Summer event;
  event.began = Deeds::Today();
  if (!isNewcomer) return event;
  event.points = 0;
  event.chests.clear();
  // The constructor has filled in sample tasks; without them, Follow starts a newcomer with open
  // ones.
  event.tasks.clear();
  return event;
}

// Once all of a board is turned, the next one takes its place.
static bool HasNewBoard(Summer& event) {
  const auto boardOf = [](int round) { return SummerActivityBlo::GetFlipRoundByGroupAndRound(Summer::groupId, round); };
  const auto* board = boardOf(event.round);
  // On the last round there is no next board, so the full one stays and further flips find no free
  // place.
  if (!board || std::ssize(event.flipped) < board->cardCount || !boardOf(event.round + 1)) return false;
  ++event.round;
  event.flipped.clear();
  event.cards.clear();
  return true;
}

static void TurnCards(GameServer& server, Summer& event) {
  auto& me = PlayerOf(server);
  // Sets the number instead of adding to it, so unused flips do not pile up.
  server.EachDay([&] { event.leftFlips = Summer::dailyFlips; });
  server.Answer([&](const msg::CSSummerFlipCard& asked) {
    const auto* board = &Needed(SummerActivityBlo::GetFlipRoundByGroupAndRound(Summer::groupId, event.round));
    const int place = asked.showIndex;
    const bool isFree = place >= 0 && place < board->cardCount && std::ranges::count(event.flipped, place) == 0;
    // A taken or impossible place, or a day without flips left, is answered with a code and
    // changes nothing.
    if (!isFree || event.leftFlips < 1) return msg::SCSummerFlipCard{.code = 1};
    --event.leftFlips;
    event.flipped.push_back(place);
    event.cards.push_back(event.CardAt(place));
    const auto* card =
        SummerActivityBlo::GetFlipCardByGroupRoundAndCardId(Summer::groupId, event.round, event.cards.back());
    Things awards = CommonMethod::ParseItemBase(card->faceAward);
    awards.push_back(CommonMethod::ParseItemBaseOne(Needed(SummerActivityBlo::GetTime(Summer::activityId)).fixedAward));
    // The reply takes the places and cards before HasNewBoard can clear them, so the client still
    // gets the finished board.
    msg::SCSummerFlipCard reply{.awards = me.Give(awards),
                                .leftTimes = event.leftFlips,
                                .flippedIndex = event.flipped,
                                .flippedCardIds = event.cards};
    if (std::ssize(event.flipped) < board->cardCount) return reply;
    reply.roundFinished = true;
    reply.bigAwards = me.Give(CommonMethod::ParseItemBase(board->bigAward));
    if (HasNewBoard(event)) reply.newRound = event.round;
    return reply;
  });
}

static bool IsReady(const Summer& event, const TableSummerActivityActiveAward& chest) {
  return chest.needActiveValue <= event.points && !event.chests.contains(chest.id);
}

static void PayTasks(GameServer& server, Summer& event) {
  auto& me = PlayerOf(server);
  server.EachWeek([&] { event.BeginTheWeek(); });
  server.Answer([&](const msg::CSSummerTaskAward& asked) {
    // Brings in what was done since the last look, so that a task just completed can be paid.
    event.Follow(server.Shared<Deeds>());
    const auto task = event.tasks.find(asked.taskId);
    if (task == event.tasks.end() || task->second != Deeds::Done) throw Refusal{"That is not done yet."};
    // Marked before the reply is built, so that Task reports it as paid and a second request is
    // refused.
    task->second = Deeds::Paid;
    const auto* row = &Needed(SummerActivityBlo::GetTask(task->first));
    event.points += row->activeValue;
    return msg::SCSummerTaskAward{
        {event.Task(task->first)}, me.Give(CommonMethod::ParseItemBase(row->award)), row->activeValue};
  });
  server.Answer([&](const msg::CSSummerActiveAward&) {
    msg::SCSummerActiveAward reply;
    for (const auto* row : SummerActivityBlo::GetActiveAwardsByGroup(Summer::groupId)) {
      if (!IsReady(event, *row)) continue;
      // Noting the chest at once keeps IsReady from offering it again this week. One request opens
      // all that are ready.
      event.chests.insert(row->id);
      std::ranges::copy(me.Give(CommonMethod::ParseItemBase(row->award)), std::back_inserter(reply.awards));
    }
    // Lists the chests opened so far this week, not just those opened now.
    reply.tierIds.assign(event.chests.begin(), event.chests.end());
    return reply;
  });
}

static void LightDots(GameServer& server, Summer& event) {
  using enum msg::RedPointType;
  auto& dots = server.Shared<RedDots>().of;
  dots[SUMMER_ACTIVITY_FLIP] = [&] {
    const auto* board = SummerActivityBlo::GetFlipRoundByGroupAndRound(Summer::groupId, event.round);
    // Flips left over light no dot once the last board is full, since there is nothing to use them
    // on.
    return board && std::ssize(event.flipped) < board->cardCount ? event.leftFlips : 0;
  };
  dots[SUMMER_ACTIVITY_TASK] = [&] {
    event.Follow(server.Shared<Deeds>());
    const auto chests = SummerActivityBlo::GetActiveAwardsByGroup(Summer::groupId);
    // Weekly tasks waiting for their pay and chests ready to open share this dot; challenges have
    // their own.
    return event.TasksDone(false) +
           static_cast<int>(std::ranges::count_if(chests, [&](const auto* row) { return IsReady(event, *row); }));
  };
  dots[SUMMER_ACTIVITY_ACTIVE] = [&] { return event.TasksDone(true); };
}

static SampleReplies entry{[](GameServer& server) {
  auto& event = server.Keep(AtFirst(PlayerOf(server).isNewcomer), ForDays(9));
  HasNewBoard(event);  // there were fewer of them once
  server.AtLogin([&] {
    server.Push(msg::SCKVInfo{
        {msg::KeyValueEntry{msg::KeyValueEnum::SummerActivity, fmt::format("1,{}", Summer::activityId)}}});
  });
  server.Answer([&](const msg::CSSummerActivityInfo&) {
    event.Follow(server.Shared<Deeds>());
    auto info = event.Info();
    // Replaces the fixed 221 hours from Info with the real end of the kept event.
    info.endTime = server.EndOf(event);
    return info;
  });
  TurnCards(server, event);
  PayTasks(server, event);
  LightDots(server, event);
}};
}
}
