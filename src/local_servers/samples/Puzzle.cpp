#include "protocol/puzzle.h"
#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "queries/PuzzleRewardBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"

namespace sample::jigsaw {
struct Table {
  int chapter = 1, jokers = 0, draws = 0;
  std::vector<int> pieces = std::vector<int>(25);
  std::vector<int> taken{}, tasks{};
  bool isPassTaken = false;
  int64_t endTime = 0;         // which earlier versions kept here
  std::map<int, int> deeds{};  // before anybody looked, by the type of a task
};

// To the client a later end is another event, in which all pieces are new.
static msg::SCPuzzleInfo Told(const GameServer& server, const Table& table) {
  return {table.chapter, table.jokers, table.pieces, table.taken, table.isPassTaken, server.EndOf(table)};
}

static int Draw(Table& table) {
  const int piece = (7 + 11 * table.draws++) % 25;
  ++table.pieces[static_cast<size_t>(piece)];
  return piece;
}

static void FindPieces(GameServer& server, Table& table) {
  auto& me = PlayerOf(server);
  server.Show([&](const msg::CSPuzzleInfo&) { return Told(server, table); });
  server.Answer([&](const msg::CSGetPuzzleFrag& asked) {
    auto price = CommonMethod::ParseItemBaseOne(TableConfig::puzzleCost);
    price.num = price.num * asked.times;
    me.Take(price);
    msg::SCGetPuzzleFrag got;
    for (int i = 0; i < asked.times; ++i) got.fragIndexes.push_back(Draw(table));
    if (asked.times >= 5) got.anyFragNum = 1, ++table.jokers;
    return got;
  });
}

// The rewards of a picture's rows, then those of its columns, each from 1.
static const TablePuzzleReward* RewardOf(const Table& table, int type, int number) {
  for (const auto* row : PuzzleRewardBlo::GetAllTablePuzzleReward())
    if (row->chapterId == table.chapter && row->type == type && --number == 0) return row;
  return nullptr;
}

static bool IsComplete(const Table& table, int type, int number) {
  constexpr int size = 5, rows = 0;
  return std::ranges::all_of(std::views::iota(0, size), [&](int place) {
    const int piece = type == rows ? (number - 1) * size + place : place * size + number - 1;
    return table.pieces.at(static_cast<size_t>(piece)) > 0;
  });
}

static void PayRows(GameServer& server, Table& table) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSPuzzleReward& asked) {
    const auto* row = RewardOf(table, asked.type, asked.num);
    if (!row || !IsComplete(table, asked.type, asked.num)) throw Refusal{"Not yet."};
    if (std::ranges::count(table.taken, row->id)) throw Refusal{"That was yours already."};
    table.taken.push_back(row->id);
    me.Give(CommonMethod::ParseItemBase(row->reward));
    return msg::SCPuzzleReward{asked.type, asked.num};
  });
  server.Answer([&](const msg::CSPuzzlePassReward&) {
    if (table.isPassTaken || std::ranges::count(table.pieces, 0)) throw Refusal{"Not yet."};
    table.isPassTaken = true;
    me.Give(CommonMethod::ParseItemBase(PuzzleRewardBlo::GetTablePuzzleChapterByChapterId(table.chapter)->passReward));
    return msg::SCPuzzlePassReward{};
  });
  server.Answer([&](const msg::CSPuzzleNextChapter&) {
    if (!PuzzleRewardBlo::GetTablePuzzleChapterByChapterId(table.chapter + 1))
      throw Refusal{"This is the last picture."};
    ++table.chapter;
    table.pieces.assign(25, 0);
    table.taken.clear();
    table.isPassTaken = false;
    return Told(server, table);
  });
  server.Answer([&](const msg::CSPuzzleExchangeAnyFrag& asked) {
    int* amount = At(table.pieces, asked.index);
    if (!amount) throw Refusal{"There is no such piece."};
    if (asked.type == 0 ? *amount < TableConfig::puzzleExchangeRate : table.jokers < 1)
      throw Refusal{"That is more than you have."};
    if (asked.type == 0) {
      *amount -= TableConfig::puzzleExchangeRate;
      ++table.jokers;
    } else {
      ++*amount;
      --table.jokers;
    }
    return msg::SCPuzzleExchangeAnyFrag{asked.type, asked.index, 1, 1};
  });
}

static void ServeTasks(GameServer& server, Table& table) {
  auto& me = PlayerOf(server);
  const auto reached = [&](int type) {
    using enum Deeds::Way;
    static const std::map<int, int> ways{
        {1, GoOnOuting}, {4, DoErrand}, {8, FightOnLadder}, {9, WinBloodyStars}, {12, SendExpedition}};
    const auto before = table.deeds.find(type);
    return (before == table.deeds.end() ? 0 : before->second) +
           server.Shared<Deeds>().Count(ways.at(type), Deeds::DayAt(server.BeganOf(table)));
  };
  const auto tasks = [&, reached] {
    msg::SCPuzzleTaskInfo told{.alreadyTaskRewards = table.tasks};
    for (const int type : {1, 4, 8, 9, 12}) {
      told.taskTypes.push_back(type);
      told.taskTypeNums.push_back(reached(type));
    }
    return told;
  };
  server.Show([tasks](const msg::CSPuzzleTaskInfo&) { return tasks(); });
  server.Answer([&, reached](const msg::CSPuzzleGetTaskReward& asked) {
    const auto* task = Find(PuzzleRewardBlo::GetAllTablePuzzleTasks(), &TablePuzzleTask::id, int{asked.taskId});
    if (!task || reached(task->type) < task->num || std::ranges::count(table.tasks, task->id))
      throw Refusal{"There is nothing to take."};
    table.tasks.push_back(task->id);
    me.Give(CommonMethod::ParseItemBase(task->reward));
    msg::SCPuzzleGetTaskReward got{.taskId = task->id, .anyFragNum = task->anyFragNum};
    for (int i = 0; i < task->fragNum; ++i) got.fragIndexes.push_back(Draw(table));
    table.jokers += task->anyFragNum;
    return got;
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& table = server.Keep(
      Past(server, Table{.jokers = 1,
                         .pieces = {1, 2, 1, 1, 1, 0, 1, 0, 9, 0, 1, 0, 1, 1, 0, 0, 1, 0, 1, 0, 0, 1, 0, 0, 0},
                         .tasks = {4},
                         .deeds = {{1, 3}, {4, 2}, {9, 6}, {12, 2}}}),
      ForHours(75));
  server.WhenOver(table, [] {});
  server.AtLogin([&] { server.Push(msg::SCKVInfo{{msg::KeyValueEntry{msg::KeyValueEnum::Puzzle, "1"}}}); });
  FindPieces(server, table);
  PayRows(server, table);
  ServeTasks(server, table);
}};
}
