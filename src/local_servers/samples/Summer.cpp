#include "local_servers/SampleDeeds.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/SampleRows.h"
#include "local_servers/SampleSummer.h"
#include "protocol/system.h"
#include "queries/SummerActivityBlo.h"
#include "tables/ItemStrings.h"

namespace sample {
Summer::Summer() {
  for (const auto* row : SummerActivityBlo::GetTasksByGroup(groupId)) {
    tasks[row->id] = row->id % 3;
    reached[row->id] = row->needTimes / 2;
  }
}

msg::SummerTaskItem Summer::Task(int id) const {
  const auto* row = &Needed(SummerActivityBlo::GetTask(id));
  const int state = tasks.at(id);
  return {id, id >= challengesFrom, state == Deeds::Open ? reached.at(id) : row->needTimes, state};
}

void Summer::Follow(const Deeds& deeds) {
  for (auto& [id, state] : tasks) {
    const auto& row = Needed(SummerActivityBlo::GetTask(id));
    const auto task = deeds.TaskOf(state, row.jumpId, row.needTimes, began);
    state = task.state;
    reached[id] = task.reached;
  }
}

msg::SCSummerActivityInfo Summer::Info() const {
  msg::SCSummerActivityInfo info{.actId = activityId,
                                 .flip = msg::SummerFlipInfo{round, leftFlips, dailyFlips, flipped, cards},
                                 .active = msg::SummerActiveInfo{points, {chests.begin(), chests.end()}},
                                 .weeklyResetTime = InHours(76),
                                 .endTime = InHours(221)};
  for (const auto& [id, state] : tasks) info.tasks.push_back(Task(id));
  return info;
}

int Summer::CardAt(int position) const {
  const auto all = SummerActivityBlo::GetFlipCardsByGroupAndRound(groupId, round);
  return all.at(static_cast<size_t>(position * 3 + 1) % all.size())->cardId;
}

namespace summer {
static Summer AtFirst(bool isNewcomer) {
  Summer event;
  event.began = Deeds::Today();
  if (!isNewcomer) return event;
  event.points = 0;
  event.chests.clear();
  for (auto& [id, state] : event.tasks) state = Deeds::Open;
  return event;
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  const auto& deeds = server.Shared<Deeds>();
  auto& event = server.Keep(AtFirst(me.isNewcomer), ForHours(221));
  server.EachDay([&] { event.leftFlips = Summer::dailyFlips; });
  server.AtLogin([&] {
    server.Push(msg::SCKVInfo{
        {msg::KeyValueEntry{msg::KeyValueEnum::SummerActivity, fmt::format("1,{}", Summer::activityId)}}});
    msg::SCRedPoingList waiting;
    using enum msg::RedPointType;
    for (const int type : {SUMMER_ACTIVITY_FLIP, SUMMER_ACTIVITY_TASK, SUMMER_ACTIVITY_ACTIVE})
      waiting.redPointList.push_back(msg::RedPointInfo{.type = type, .num = 1});
    server.Push(waiting);
  });
  server.Answer([&](const msg::CSSummerActivityInfo&) {
    event.Follow(deeds);
    auto info = event.Info();
    info.endTime = server.EndOf(event);
    return info;
  });
  server.Answer([&](const msg::CSSummerFlipCard& asked) {
    const auto* board = &Needed(SummerActivityBlo::GetFlipRoundByGroupAndRound(Summer::groupId, event.round));
    const int place = asked.showIndex;
    const bool isFree = place >= 0 && place < board->cardCount && std::ranges::count(event.flipped, place) == 0;
    if (!isFree || event.leftFlips < 1) return msg::SCSummerFlipCard{.code = 1};
    --event.leftFlips;
    event.flipped.push_back(place);
    event.cards.push_back(event.CardAt(place));
    const auto* card =
        SummerActivityBlo::GetFlipCardByGroupRoundAndCardId(Summer::groupId, event.round, event.cards.back());
    msg::SCSummerFlipCard reply{.awards = me.Give(CommonMethod::ParseItemBase(card->faceAward)),
                                .leftTimes = event.leftFlips,
                                .flippedIndex = event.flipped,
                                .flippedCardIds = event.cards};
    if (std::ssize(event.flipped) < board->cardCount) return reply;
    reply.roundFinished = true;
    reply.bigAwards = me.Give(CommonMethod::ParseItemBase(board->bigAward));
    if (SummerActivityBlo::GetFlipRoundByGroupAndRound(Summer::groupId, event.round + 1)) {
      reply.newRound = ++event.round;
      event.flipped.clear();
      event.cards.clear();
    }
    return reply;
  });
  server.Answer([&](const msg::CSSummerTaskAward& asked) {
    event.Follow(deeds);
    const auto task = event.tasks.find(asked.taskId);
    if (task == event.tasks.end() || task->second != Deeds::Done) throw Refusal{"That is not done yet."};
    task->second = Deeds::Paid;
    const auto* row = &Needed(SummerActivityBlo::GetTask(task->first));
    event.points += row->activeValue;
    return msg::SCSummerTaskAward{
        {event.Task(task->first)}, me.Give(CommonMethod::ParseItemBase(row->award)), row->activeValue};
  });
  server.Answer([&](const msg::CSSummerActiveAward&) {
    msg::SCSummerActiveAward reply;
    for (const auto* row : SummerActivityBlo::GetActiveAwardsByGroup(Summer::groupId)) {
      if (row->needActiveValue > event.points || !event.chests.insert(row->id).second) continue;
      std::ranges::copy(me.Give(CommonMethod::ParseItemBase(row->award)), std::back_inserter(reply.awards));
    }
    reply.tierIds.assign(event.chests.begin(), event.chests.end());
    return reply;
  });
}};
}
}
