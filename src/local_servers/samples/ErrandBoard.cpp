#include "base/Find.h"
#include "base/Text.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Tasks.h"
#include "protocol/daily.h"

// The notes on the board at the harbour office. Each is a task of its own, and there again the next morning.
namespace sample::errand_board {
using enum msg::DailyTaskLevel;
using enum msg::TargetType;
constexpr int firstTask = 3200, firstOfTeams = 11, clerk = 100109;
constexpr int plank = 211002, crab = 200103, thief = 200101, lostParrot = 1;
constexpr auto rocks = "200116", dunes = "200119", driftwood = "200112,1,1", market = "100108";

static constexpr struct Note {
  int id;
  msg::DailyTaskLevel level;
  const char *name, *icon, *words, *goal;
  msg::TargetType type;
  int what, count;
  const char* where;
} notes[] = {
    {3, B, "Lost parrot", "task_parrot", "It swears. Follow that.", "Find the parrot", PASS_TOWN_RUN_MAP, lostParrot, 0,
     market},
    {1, C, "Wet powder", "task_bomb", "The rain came in.", "Gather wood to dry it", COLLECT_ITEM, plank, 1, driftwood},
    {2, A, "Night watch", "task_moon", "Bring a warm coat.", "Beat the thieves on Palm Shore", KILL_MONSTER, thief, 1,
     dunes},
    {4, D, "Fish for the cat", "task_fish", "A small one will do.", "Beat a shore crab", KILL_MONSTER, crab, 1, rocks},
    {11, B, "Crocodile in the cellar", "task_boss", "It likes it there.", "Beat the thieves who let it in",
     KILL_MONSTER, thief, 1, dunes},
    {12, A, "The old cannon", "task_bomb", "It is heavy.", "Gather wood for its carriage", COLLECT_ITEM, plank, 2,
     driftwood},
    {13, C, "A house to move", "task_house", "Mind the stairs.", "Gather logs to roll it on", COLLECT_ITEM, plank, 1,
     driftwood},
    {14, D, "The big net", "task_fish", "Supper for all.", "Beat the crabs that cut it", KILL_MONSTER, crab, 2, rocks}};

static bool IsOfBoard(int taskId) { return taskId > firstTask && taskId <= firstTask + notes[std::size(notes) - 1].id; }

static msg::TaskInfo TaskOf(const Note& note) {
  const int type = note.id >= firstOfTeams ? msg::TaskType::DAILY_TASK_TEAM : msg::TaskType::DAILY_TASK_PERSON;
  std::vector<std::string> where;
  for (const auto part : text::Split(std::string_view(note.where), ",")) where.emplace_back(part);
  auto task = ErrandTask(firstTask + note.id, type, clerk, note.name, note.words,
                         Goal(note.type, note.goal, note.what, note.count, std::move(where)));
  task.rewards = Rewards(note.id, 2);
  return task;
}

static msg::DailyTaskInfo Told(const TaskBook& book, const Note& note) {
  using enum msg::DailyTaskState;
  const int task = firstTask + note.id;
  return {.taskId = note.id,
          .taskLevel = note.level,
          .taskName = note.name,
          .taskDesc = note.words,
          .icon = note.icon,
          .taskState = book.handedIn.contains(task) ? HAS_FINISHED
                       : book.tasks.contains(task)  ? HAS_ACCEPTED
                                                    : CAN_ACCEPT,
          .goals = {msg::TaskTarget{.targetDesc = note.goal}},
          .rewards = Rewards(note.id, 2)};
}

static msg::SCGetDailyTaskList Board(const TaskBook& book) {
  msg::SCGetDailyTaskList board{
      .totalPersonGetNum = 4, .totalTeamGetNum = 4, .refreshTimes = 1, .totalRefreshTimes = 3};
  for (const Note& note : notes) {
    const auto told = Told(book, note);
    const bool isOfTeam = note.id >= firstOfTeams, isTaken = told.taskState != msg::DailyTaskState::CAN_ACCEPT;
    (isOfTeam ? board.teamTaskGetNum : board.personTaskGetNum) += isTaken;
    (isOfTeam ? board.teamTaskList : board.personTaskList).push_back(told);
  }
  return board;
}

static SampleReplies entry{[](GameServer& server) {
  TaskBook& book = TasksOf(server);
  if (IsNew(server)) book.handedIn.merge(Past(server, std::set{firstTask + 4, firstTask + 14}));
  server.EachDay([&] { std::erase_if(book.handedIn, IsOfBoard); });
  server.Show([&](const msg::CSGetDailyTaskList&) { return Board(book); });
  server.Answer([&](const msg::CSAcceptDailyTask& asked) {
    const auto* note = Find(notes, &Note::id, asked.dailyTaskId);
    if (!note || Told(book, *note).taskState != msg::DailyTaskState::CAN_ACCEPT)
      throw Refusal{"You have taken that note already."};
    const msg::TaskInfo task = TaskOf(*note);
    book.Take(task);
    const auto board = Board(book);
    const bool isOfTeam = task.type == msg::TaskType::DAILY_TASK_TEAM;
    return msg::SCAcceptDailyTask{note->id, task.type, isOfTeam ? board.teamTaskGetNum : board.personTaskGetNum};
  });
}};
}
