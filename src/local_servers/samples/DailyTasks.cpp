/*
 * Serves the list of daily activities, the errands alone and with a team, the quick trips that
 * replace them, and the smith's wish for an item. What is left of the day lies in one Day object;
 * the handlers lower its counts, and the shared Attempts read them through functions. Taking an
 * errand puts a task into the player's TaskBook, while a trip pays at once and puts nothing there.
 * Both the trips and the choice of the next personal errand use the DoErrand count in Deeds, so
 * trips move the turn of the errands too.
 */
#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Tasks.h"
#include "protocol/daily.h"
#include "protocol/player.h"
#include "tables/ItemStrings.h"

namespace sample::daily_tasks {
using Module = msg::DailyActivityModuleType;
constexpr auto pay = "4,0,3000;1001,212001,2;1001,214011,1";
constexpr int personErrand = 3001, teamErrand = 3101, choice = 2003, smith = 100102, clerk = 100109;

// What is left of the day.
struct Day {
  int errands = 10, teamErrands = 3, trips = 2;
};

// Modules listed here are sent with activityType 2, the others with 1.
constexpr int forATime[] = {Module::INTEGRAL_TYPE, Module::BLOOD_BATTLE_TYPE, Module::SURVIVAL_CHALLENGE,
                            Module::SECRETPLACEFIGHT, Module::CRAWL_TOWER_TYPE};

// The opening text also decides isOpen: whatever differs from the default \"All day\" is sent as
// not open, as with the maze, whose text says whom to ask.
static msg::DailyActivityInfo Activity(int module, std::string icon, std::string title, std::string words, int total,
                                       int left, std::string open = "All day") {
  return {.moduleIndex = module,
          .moduleIcon = std::move(icon),
          .moduleTitle = std::move(title),
          .activityType = std::ranges::count(forATime, module) ? 2 : 1,
          .reward = pay,
          .playDesc = std::move(words),
          .canEnterSys = 1,
          .isSysOpen = 1,
          .isOpen = open == "All day",
          .description = open,
          .canOpenToday = 1,
          .totalTimes = total,
          .leftTimes = left};
}

// Apart from the two errand rows the numbers left are fixed here. ServeActivities puts live counts
// over them where a module has a counter and a total above 0.
static msg::SCGetDailyActivityList Activities(const Day& day) {
  return {{
      Activity(Module::ARENA_TYPE, "daily_swords", "Arena", "Other captains wait for you at the old fort.", 5, 3),
      Activity(Module::DAILY_PERSON_TASK, "daily_scroll", "Errands", "Clerk Odo pays for every step.", 10, day.errands),
      Activity(Module::DAILY_TEAM_TASK, "daily_team", "Team errands", "Bring friends, and strong ones.", 3,
               day.teamErrands),
      Activity(Module::SOLO_SWEEP_TYPE, "daily_compass", "Chapters", "Old adventures still hide something.", 0, 0),
      Activity(Module::SAIL_LOG_TYPE, "daily_book", "Old logs", "Live through what your heroes tell.", 10, 8),
      Activity(Module::ACTIVITY_RAID_TYPE, "daily_treasure", "Raids", "Gold on Monday, gems on Friday.", 6, 6),
      Activity(Module::INTEGRAL_TYPE, "daily_trophy", "Ladder", "Climb it, and stay there.", 0, 0),
      Activity(Module::BLOOD_BATTLE_TYPE, "daily_fire", "Bloody fight", "Wounds stay until the run is over.", 1, 1),
      Activity(Module::MAZE_TYPE, "daily_portal", "Maze", "Mind the third door.", 1, 1, "Ask Lampkeeper Ulf"),
      Activity(Module::MSEA_TYPE, "daily_wave", "Strange sea", "Fog, gold, and something that breathes.", 1, 1),
      Activity(Module::CRAWL_TOWER_TYPE, "daily_tower", "Climbing tower",
               "A fight on every floor. Nobody has seen the roof.", 0, 0),
      Activity(Module::SURVIVAL_CHALLENGE, "daily_skull", "Survival", "One crew, many fights, and no doctor.", 0, 0),
      Activity(Module::SECRETPLACEFIGHT, "daily_mine", "Secret place", "It counts how you win.", 0, 0),
      Activity(Module::EXPEDITION_TYPE, "daily_telescope", "Expedition", "Far islands, and nobody to ask the way.", 2,
               0),
  }};
}

// Any module other than DAILY_TEAM_TASK gets the text and the count of the personal errands. The
// trips left are the same number for both.
static msg::SCGetSpecialDailyActivityInfo Errand(const Day& day, int module) {
  const bool isTeam = module == Module::DAILY_TEAM_TASK;
  const msg::SpecialInformation terms{
      .levelRegion = "30-50", .openSweep = 1, .leftSweepTimes = day.trips, .totalSweepTimes = 2};
  return isTeam
             ? msg::SCGetSpecialDailyActivityInfo{Activity(
                                                      module, "", "Team errands",
                                                      "Some jobs take more than two hands: a cannon to move, a "
                                                      "crocodile to move out.\\nThe leader takes them for everybody.",
                                                      3, day.teamErrands),
                                                  terms}
             : msg::SCGetSpecialDailyActivityInfo{Activity(module, "", "Errands",
                                                           "Somebody in the harbour always needs a hand, ten times a "
                                                           "day.\\nEach time pays.",
                                                           10, day.errands),
                                                  terms};
}

static msg::TaskInfo TeamErrand() {
  return AskThePorter(teamErrand, msg::TaskType::TEAMONE, clerk, "A cannon for the hill",
                      "The fort wants its cannon back.", "Speak to Porter Tam");
}

// They take turns, also from one evening to the next.
static msg::TaskInfo PersonErrand(int done) {
  using enum msg::TargetType;
  constexpr int porter = 100107, crab = 200103, plank = 211002, herb = 212001;
  // The four errands share one task id, so the book can hold only one of them at a time, and
  // taking another is refused until it is gone.
  const auto errand = [](std::string name, std::string words, msg::TaskTarget goal) {
    return ErrandTask(personErrand, msg::TaskType::LOOPONE, clerk, std::move(name), std::move(words), std::move(goal));
  };
  // The remainder picks the errand: 0 done gives the porter, 5 done gives 1, the firewood, and 7
  // done gives 3, the crabs, which is the default branch.
  switch (done % 4) {
    case 0:
      return errand("A word with the porter", "Clerk Odo wants to know what came in today.",
                    Goal(CHAT_WITH_NPC, "Ask Porter Tam what came in", porter, 0, {"30010", "1"}));
    case 1:
      return errand("Cold feet", "The harbour office has run out of firewood.",
                    Goal(COLLECT_ITEM, "Gather driftwood on Palm Shore", plank, 1, {"200112", "1", "1"}));
    case 2:
      return errand("Tea for the office", "Odo has a cough, and forty forms to go.",
                    Goal(COLLECT_ITEM, "Pick herbs on Palm Shore", herb, 1, {"200115", "1", "2"}));
    default:
      return errand("Pinched again", "The crabs have been at the mooring ropes.",
                    Goal(KILL_MONSTER, "Beat the shore crabs", crab, 1, {"200116"}));
  }
}

// Asks for one piece of the given item, to be handed to the smith, who both gives the task and
// takes it back. The goal's id is ten times the task's, 20030, and a hand-over has to name it.
static msg::TaskInfo ChoiceTask(int itemId) {
  return {.taskId = choice,
          .taskName = "Something shiny",
          .taskDesc = "Smith Garda would like a recruit order for her nephew.",
          .type = msg::TaskType::SIDE_LINE,
          .goals = {msg::TaskTarget{.targetId = choice * 10,
                                    .targetDesc = "Give Smith Garda an order",
                                    .targetType = msg::TargetType::HAND_OVER_ITEM_CHOICE,
                                    .param1 = fmt::to_string(itemId),
                                    .param2 = "1",
                                    .paramList = {fmt::to_string(smith)},
                                    .current = "0",
                                    .state = msg::TargetState::TARGET_DOING}},
          .state = msg::TaskState::TASK_DOING,
          .getType = fmt::format("2,{}", smith),
          .handOverType = fmt::format("2,{}", smith),
          .rewards = Rewards(3, 2),
          .giveUpType = 2};
}

// What a trip of the crew brings.
static void TellOfTrips(GameServer& server, int taskType, int count, Things things) {
  // PersonErrand goes by this count, so a team trip for 3 errands moves its turn on by three.
  server.Shared<Deeds>().Note(Deeds::DoErrand, count);
  server.PushAfterReply(msg::SCPushDailyTaskRewardNotice{
      .loopReward = std::move(things), .isSweep = 1, .taskType = taskType, .doneNum = count});
}

static void ServeActivities(GameServer& server, const Day& day) {
  auto& left = server.Shared<Attempts>().left;
  // These functions hold on to day by reference and run long after this method has returned, so
  // day has to be an object the server keeps.
  left[Module::DAILY_PERSON_TASK] = [&] { return day.errands; };
  left[Module::DAILY_TEAM_TASK] = [&] { return day.teamErrands; };
  server.Answer([&](const msg::CSGetDailyActivityList&) {
    auto list = Activities(day);
    // Here left is the counter function of one module and hides the map of the same name outside.
    // It is called for each request, so the list shows the counts of that moment.
    for (const auto& [module, left] : server.Shared<Attempts>().left) {
      const auto activity = Find(list.itemList, &msg::DailyActivityInfo::moduleIndex, module);
      // A module with a total of 0 keeps its 0, even if it has a counter: the chapters register
      // one, yet their row stays at 0 of 0.
      if (activity && activity->totalTimes > 0) activity->leftTimes = left();
    }
    return list;
  });
  server.Show([&](const msg::CSGetSpecialDailyActivityInfo& asked) { return Errand(day, asked.moduleType); });
}

static void ServeErrands(GameServer& server, Day& day) {
  server.Answer([&](const msg::CSAcceptDailyLoopTask& asked) {
    TaskBook& book = TasksOf(server);
    // Type 2 means the team; any other value is served as a personal errand.
    const bool isTeam = asked.taskType == 2;
    // A reference, so that Use below works on the count in day and not on a copy.
    int& left = isTeam ? day.teamErrands : day.errands;
    const msg::TaskInfo task = isTeam ? TeamErrand() : PersonErrand(server.Shared<Deeds>().Count(Deeds::DoErrand));
    // Stands before Use, so being refused here costs none of the day's errands.
    if (book.tasks.contains(task.taskId)) throw Refusal{"First finish what you have taken."};
    TimesADay(server, left).Use();
    book.Take(task);
    return msg::SCAcceptDailyLoopTask{};
  });
  server.Answer([&](const msg::CSTaskTeamHintTeleport&) {  // the team is always there
    server.Push(msg::SCTaskTeamHintFightReadyStatus{});
  });
  // A trip uses up one personal errand and one trip, then pays what PayErrand gives for one
  // errand.
  server.Answer([&](const msg::CSDailyTaskSweep&) {
    for (int* left : {&day.errands, &day.trips}) TimesADay(server, *left).Use();
    TellOfTrips(server, msg::TaskType::LOOPONE, 1, PayErrand(server));
    return msg::SCDailyTaskSweep{};
  });
  server.Answer([&](const msg::CSTeamTaskSweep&) {
    // One call spends all team errands that are left. The number is copied first, because Use
    // works on the count itself and the pay and the notice still need it.
    const int count = day.teamErrands;
    TimesADay(server, day.teamErrands).Use(count);
    Things things = CommonMethod::ParseItemBase(pay);
    // The reward is paid once with its amounts multiplied: with 3 errands left, 2 of a thing
    // become 6. This way does not go through PayErrand, so it adds nothing to the good name.
    for (const auto& thing : things) thing->num = thing->num * count;
    TellOfTrips(server, msg::TaskType::TEAMONE, count, PlayerOf(server).Give(things));
    return msg::SCTeamTaskSweep{};
  });
}

// Smith Garda has one each morning, once the last one is handed in.
static void ServeWishes(GameServer& server) {
  auto& book = TasksOf(server);
  constexpr int order = 214011;
  // A new server gets the wish straight into the book; from then on it arrives through Take in the
  // daily step below.
  if (IsNew(server)) book.tasks[choice] = ChoiceTask(order);
  server.EachDay([&book] {
    // A wish still in the book is left alone, so wishes do not pile up over several days.
    if (!book.tasks.contains(choice)) book.Take(ChoiceTask(order));
  });
  server.Answer([&](const msg::CSTaskHandOverBagItem& asked) {
    msg::TaskInfo& task = book.TaskOf(asked.taskId);
    const auto goal = Find(task.goals, &msg::TaskTarget::targetId, asked.targetId);
    auto& cells = PlayerOf(server).bags[asked.bagType];
    // Cuts off a negative index, one past the end and an empty cell, in that order, so the cell is
    // read only once the index is known to fit. cmp_less compares the signed index with the
    // unsigned size without turning it into a large number.
    const bool isThere = asked.cellIndex >= 0 && std::cmp_less(asked.cellIndex, cells.size()) && cells[asked.cellIndex];
    if (!goal || !isThere) throw Refusal{"That is not possible now."};
    // Takes one piece: a stack of 3 becomes 2, while the last piece leaves an empty cell in place,
    // so the other cells keep their indexes.
    if (--cells[asked.cellIndex]->itemNumber < 1) cells[asked.cellIndex] = nullptr;
    PlayerOf(server).SyncBag(asked.bagType);
    book.Finish(task, *goal);
    server.PushAfterReply(msg::SCTaskInfoUpdate{.taskInfo = {task}});
    return msg::SCTaskHandOverBagItem{};
  });
}

static SampleReplies dailyTasks{[](GameServer& server) {
  // The reference goes into handlers that run later, so it has to name the kept object; a plain
  // Day here would be a copy they outlive.
  Day& day = server.Keep(Past(server, Day{.errands = 9}), ForToday);
  ServeActivities(server, day);
  ServeErrands(server, day);
  ServeWishes(server);
}};
}

// Settles one personal errand: it raises the good name, tells the task book that a daily task was
// done, then gives the fixed pay and returns what Give reports.
sample::Things sample::PayErrand(GameServer& server) {
  EarnAGoodName(server);
  TasksOf(server).Note(msg::TargetType::PASS_ANY_ACTION_TIMES, msg::TaskActionType::ACTION_DAILY_TASK);
  return PlayerOf(server).Give(CommonMethod::ParseItemBase(daily_tasks::pay));
}
