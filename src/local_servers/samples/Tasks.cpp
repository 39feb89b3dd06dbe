/*
 * Keeps the sample player's task book: the story, the side tasks and the errands other code adds.
 * A task goes from acceptable to doing to ready and is then handed in. Goals advance through Note,
 * which hears what happens in the game, or when the client reports one as finished. TaskBook holds
 * the tasks in hand and the ids already handed in; those ids decide which story task comes next
 * and how far the chapter is. ChangeState checks each step the client asks for, and HandIn pays
 * and moves the story on.
 */
#include "local_servers/state/Tasks.h"
#include "base/Find.h"
#include "base/Parse.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "protocol/raid.h"

namespace sample {
using enum msg::TargetType;
using enum msg::TaskState;

// What the tasks ask for: people, places and beasts of the tables.
namespace task_things {
constexpr int driftwood = 1, plank = 211002, herb = 212001, crab = 200103;
constexpr int beach = 200112, crabRocks = 200116, herbs = 200115, market = 100108, lostParrot = 1, quay = 100111,
              sail = 2;
constexpr int thief = 200101, dunes = 200119;
}

// A count of 0 is sent as empty text, which Note later reads as one time. Numbers travel as text,
// and progress starts at "0".
msg::TaskTarget Goal(msg::TargetType type, std::string words, int what, int count, std::vector<std::string> more) {
  return {.targetDesc = std::move(words),
          .targetType = type,
          .param1 = fmt::to_string(what),
          .param2 = count > 0 ? fmt::to_string(count) : "",
          .paramList = std::move(more),
          .current = "0",
          .trustClient = 1,
          .state = msg::TargetState::TARGET_DOING};
}

static msg::TaskInfo Task(int id, msg::TaskType type, std::string name, std::string words, int npcId,
                          std::vector<msg::Ref<msg::TaskTarget>> goals) {
  const auto atNpc = [npcId](int plot) { return fmt::format("2,{},{},0,1", npcId, plot); };  // they speak first
  // Ids of goals derive from the task: the goals of 1001 are 10010 and 10011. With more than ten
  // goals they would run into those of the next task.
  for (size_t i = 0; i < goals.size(); ++i) goals[i]->targetId = id * 10 + static_cast<int>(i);
  constexpr int greatBook = 215005;
  const bool isOfStory = type == msg::TaskType::MAIN_LINE;
  // Story tasks give single rewards and books, and cannot be given up; ChangeState lets go of
  // tasks with giveUpType 2 only.
  Things rewards = Rewards(id % 7, isOfStory ? 1 : 2);
  if (isOfStory) rewards.push_back(Item(greatBook, 3));
  return {.taskId = id,
          .taskName = std::move(name),
          .taskDesc = std::move(words),
          .type = type,
          .goals = std::move(goals),
          .state = TASK_ACCEPTABLE,
          .getType = atNpc(id * 10),
          .handOverType = atNpc(id * 10 + 9),
          .rewards = std::move(rewards),
          .giveUpType = isOfStory ? 1 : 2};
}

// The first fight is the one that teaches how to fight.
static std::vector<msg::TaskInfo> Story() {
  using namespace task_things;
  using enum msg::TaskActionType;
  constexpr int master = 100101, smith = 100102, brother = 100105, fishwife = 100106, porter = 100107, clerk = 100109,
                pilot = 100154, raid = 101;
  const auto text = [](int number) { return fmt::to_string(number); };
  // The order of this list is the order of the story, whatever the ids say: 2002 comes second. The
  // chapters below count positions in it, so adding or removing a task means changing their
  // bounds, too.
  return {
      Task(1001, msg::TaskType::MAIN_LINE, "Supper for the harbour", "Harbour master Ilo has a job for you.", master,
           {Goal(CHAT_WITH_NPC, "Ask Porter Tam about the beach", porter, 0, {"10011", "1"}),
            Goal(COLLECT_ITEM, "Gather driftwood on Palm Shore", plank, 1, {text(beach), "1", text(driftwood)})}),
      Task(2002, msg::TaskType::MAIN_LINE, "Salt in the powder room", "Brann's brother is looking for him.", brother,
           {Goal(PASS_RAID_FIRST, "Find the ship in Smugglers' Cove", raid, 0,
                 {"0", text(brother), "He took our ship, too. Would you fetch it?"})}),
      Task(1002, msg::TaskType::MAIN_LINE, "The biggest pot in town", "Fishwife Marta wants a word.", fishwife,
           {Goal(KILL_MONSTER, "Beat the shore crabs", crab, 2, {text(crabRocks)})}),
      Task(1003, msg::TaskType::MAIN_LINE, "A parrot at large", "Harbour master Ilo misses his parrot.", master,
           {Goal(PASS_TOWN_RUN_MAP, "Look for the parrot at the market", lostParrot, 0, {text(market)})}),
      Task(1004, msg::TaskType::MAIN_LINE, "Light fingers", "Smith Garda counts her hammers.", smith,
           {Goal(KILL_MONSTER, "Beat the thieves on Palm Shore", thief, 1, {text(dunes)})}),
      Task(1005, msg::TaskType::MAIN_LINE, "In triplicate", "Clerk Odo has a list, and you are on it.", clerk,
           {Goal(PASS_ANY_ACTION_TIMES, "Run an errand for the harbour", ACTION_DAILY_TASK, 1)}),
      Task(1006, msg::TaskType::MAIN_LINE, "What the pilot saw", "Old Pilot Fenn has seen something.", pilot,
           {Goal(PASS_ANY_ACTION_TIMES, "Win a fight in a chapter", ACTION_SWEEP_RAID, 1)}),
      Task(1007, msg::TaskType::MAIN_LINE, "A page for the book", "Harbour master Ilo writes you down.", master,
           {Goal(PASS_SAIL_LOG_TIMES, "Live through an old log", 0, 1)}),
  };
}

// Whoever has been through the story goes on as everybody does, day after day.
static msg::TaskInfo AfterTheStory() {
  // This task is not part of Story, so having handed it in does not keep ShowNext from offering it
  // again.
  constexpr int clerk = 100109, errands = 3;
  return Task(
      1008, msg::TaskType::MAIN_LINE, "Always somebody", "Clerk Odo has errands every day.", clerk,
      {Goal(PASS_ANY_ACTION_TIMES, "Run errands for the harbour", msg::TaskActionType::ACTION_DAILY_TASK, errands)});
}

static std::vector<msg::TaskInfo> SideTasks() {
  using namespace task_things;
  constexpr int healer = 100103, lookout = 100108;
  return {
      Task(2001, msg::TaskType::SIDE_LINE, "Wen's empty shelf", "Healer Wen is out of herbs.", healer,
           {Goal(COLLECT_ITEM, "Pick herbs on Palm Shore", herb, 2, {fmt::to_string(herbs), "1", "2"}),
            Goal(HAND_OVER_ITEM, "Bring Healer Wen the herbs", herb, 2, {fmt::to_string(healer)})}),
      Task(2004, msg::TaskType::SIDE_LINE, "Two masts", "Lookout Nell has seen something.", lookout,
           {Goal(PASS_TOWN_RUN_MAP, "Look where Lookout Nell points", sail, 0, {fmt::to_string(quay)})}),
  };
}

// The client plays at once what a goal brings about, so the goals come when the task is taken.
static msg::TaskInfo Offered(msg::TaskInfo task) {
  task.goals.clear();
  return task;
}

static void Accept(msg::TaskInfo& task) {
  task.state = TASK_DOING;
  // Builds the tables anew to find the goals that Offered removed. A task that is in none of them
  // keeps the goals it has.
  for (const auto& tasks : {Story(), SideTasks(), std::vector{AfterTheStory()}})
    if (const auto* whole = Find(tasks, &msg::TaskInfo::taskId, int{task.taskId})) task.goals = whole->goals;
}

TaskBook::TaskBook(GameServer& server) : server(&server) {
  // Side tasks are all offered at once, while ShowNext adds a single task of the story.
  for (const msg::TaskInfo& task : SideTasks()) tasks[task.taskId] = Offered(task);
  ShowNext();
}

void TaskBook::Begin() {
  constexpr int first = 1001, besideTheStory = 2002;
  if (shownOnce > 0) handedIn.insert(besideTheStory);  // then
  // Turns a plain count into handed-in ids and uses it up, so this happens once. With a count of 3
  // and 1003 still in the book, 1001 and 1002 are marked; an id in the book is passed over but
  // uses up one of the count.
  for (int id = first; shownOnce > 0; ++id, --shownOnce)
    if (!tasks.contains(id)) handedIn.insert(id);
  ShowNext();
}

TaskBook& TasksOf(GameServer& server) { return server.Shared<TaskBook>(); }

msg::TaskInfo ErrandTask(int id, int type, int whoAsks, std::string name, std::string words, msg::TaskTarget goal) {
  // Errands have one goal, so its id ends in 0. They start as being done, with the goal in place,
  // and need no Accept.
  goal.targetId = id * 10;
  const auto toNpc = fmt::format("2,{}", whoAsks);
  return {.taskId = id,
          .taskName = std::move(name),
          .taskDesc = std::move(words),
          .type = type,
          .goals = {std::move(goal)},
          .state = TASK_DOING,
          .getType = toNpc,
          .handOverType = toNpc,
          .rewards = Rewards(id, 2),
          .giveUpType = 2};
}

msg::TaskInfo AskThePorter(int id, int type, int whoAsks, std::string name, std::string words, std::string goal) {
  constexpr int porter = 100107;
  // The talk with the porter gets the same number as the goal, the task id times ten.
  return ErrandTask(id, type, whoAsks, std::move(name), std::move(words),
                    Goal(CHAT_WITH_NPC, std::move(goal), porter, 0, {fmt::to_string(id * 10), "1"}));
}

const msg::TaskInfo* TaskBook::ShowNext() {
  // One main task at a time: while one is in the book, nothing is added and the caller gets null.
  if (std::ranges::any_of(tasks, [](const auto& task) { return task.second.type == msg::TaskType::MAIN_LINE; }))
    return nullptr;
  // Kept in a variable because next points into it until the task has been copied.
  const auto story = Story();
  const auto* next = Find(story, [this](const msg::TaskInfo& task) { return !handedIn.contains(task.taskId); });
  const msg::TaskInfo task = Offered(next ? *next : AfterTheStory());
  // The pointer leads into the map and holds until that task is erased.
  return &(tasks[task.taskId] = task);
}

int TaskBook::Finished() const {
  // Counts by the story list, so side tasks, errands and the task after the story do not move the
  // chapters.
  return static_cast<int>(
      std::ranges::count_if(Story(), [this](const auto& task) { return handedIn.contains(task.taskId); }));
}

// A chapter is over with its last task.
static const struct Chapter {
  const char* name;
  int first, end;
  // The bounds are numbers of finished story tasks: the first chapter covers tasks 0 to 3, the
  // second 4 to 7, and end is the count at which the reward is due.
  msg::ItemBase reward;
} chapters[] = {{"Saffron Harbour", 0, 4, Item(214011, 10)}, {"A name in the harbour", 4, 8, Item(214011, 20)}};

msg::SCTaskChapterInfo TaskBook::Progress() const {
  const int finished = Finished();
  // With 4 finished the second chapter stands at 0 percent, with 5 at 100 * 1 / 4 = 25. After the
  // last task it stays at 100.
  const auto& now = finished < chapters[0].end ? chapters[0] : chapters[1];
  return {.chapterId = static_cast<int>(&now - chapters) + 1,
          .chapterDesc = now.name,
          .chapterSchedule = 100 * (finished - now.first) / (now.end - now.first),
          .chapterReward = now.reward};
}

Things TaskBook::ChapterReward(int taskId) const {
  // The daily task after the story leaves the count at 8, the end of the last chapter, and would
  // earn that reward again each time if it were not excluded.
  const bool isOfStory = taskId != AfterTheStory().taskId;
  // Needs the task to be among the handed-in ones already, since the count has to hit the end of a
  // chapter exactly.
  const auto* over = isOfStory ? Find(chapters, &Chapter::end, Finished()) : nullptr;
  return over ? Things{over->reward} : Things();
}

msg::TaskInfo& TaskBook::TaskOf(int taskId) {
  const auto found = tasks.find(taskId);
  if (found == tasks.end()) throw Refusal{"You have no such task."};
  return found->second;
}

void TaskBook::Finish(msg::TaskInfo& task, msg::TaskTarget& goal) const {
  goal.state = msg::TargetState::TARGET_DONE;
  const bool isOver =
      std::ranges::all_of(task.goals, [](const auto& each) { return each->state == msg::TargetState::TARGET_DONE; });
  // The task becomes ready to hand in with its last goal, in whatever order the goals are
  // finished.
  if (isOver) task.state = TASK_OK;
}

void TaskBook::Take(const msg::TaskInfo& task) {
  tasks[task.taskId] = task;
  // Sent after the reply, so the client hears the answer to its request before the new task.
  server->PushAfterReply(msg::SCTaskInfoUpdate{.taskInfo = {task}});
}

// What tasks hear of counts for others, too.
static void Count(Deeds& deeds, int targetType, int what) {
  deeds.Note(Deeds::WinInField, targetType == KILL_MONSTER);
  deeds.Note(Deeds::GatherWood, targetType == COLLECT_ITEM && what == task_things::plank);
  deeds.Note(Deeds::CatchFish, targetType == COMPLETE_ONE_OPERATION && what == std::to_underlying(SeaDeed::Fish));
}

void TaskBook::Note(int targetType, int what) {
  // Comes before the search for goals, so deeds count even if no task asks for them.
  Count(server->Shared<Deeds>(), targetType, what);
  for (auto& [id, task] : tasks) {
    if (task.state != TASK_DOING) continue;
    for (const auto& goal : task.goals) {
      // Finished goals are skipped, so their progress does not run past the wanted number.
      if (goal->targetType != targetType || goal->state != msg::TargetState::TARGET_DOING) continue;
      // The parameter is text, so the number is compared as text as well.
      if (goal->param1 != fmt::to_string(what)) continue;
      // For two crabs, the first call makes it "1" and the second "2", which finishes the goal. A
      // goal without a count is done after the first.
      const int count = std::stoi(goal->current) + 1, wanted = text::ParseOr(goal->param2, 1);
      goal->current = fmt::to_string(count);
      if (count >= wanted) Finish(task, *goal);
      server->Push(msg::SCTaskInfoUpdate{.taskInfo = {task}});
    }
  }
}
}

namespace sample::tasks {
// What a task brings besides its own rewards, and what follows it.
static void HandIn(GameServer& server, const msg::TaskInfo& task, msg::SCTaskInfoUpdate& reply) {
  using enum msg::TaskType;
  TaskBook& book = TasksOf(server);
  Player& me = PlayerOf(server);
  const bool isDaily = task.type == DAILY_TASK_PERSON || task.type == DAILY_TASK_TEAM;
  const bool isLoop = task.type == LOOPONE || task.type == TEAMONE;  // a round of one step
  // Has to precede ChapterReward and ShowNext, which both go by the handed-in ids.
  book.handedIn.insert(task.taskId);
  reply.getResources = me.Give(task.rewards);
  if (isLoop || isDaily) server.Shared<Deeds>().Note(Deeds::DoErrand);
  if (task.type == KRA_TASK) EarnAGoodName(server);
  if (isLoop) {
    // The notice repeats the rewards just given and adds the pay for the round, which PayErrand
    // supplies.
    server.PushAfterReply(
        msg::SCPushDailyTaskRewardNotice{.taskReward = reply.getResources,
                                         .loopReward = PayErrand(server),
                                         .rewardShow = {msg::SingleReward{.step = 1, .rewards = reply.getResources}},
                                         .taskType = task.type});
  }
  // From here on it concerns the story: the chapter's reward, the next task and the progress.
  if (task.type != MAIN_LINE) return;
  for (const auto& thing : me.Give(book.ChapterReward(task.taskId))) reply.getResources.push_back(thing);
  // Works because ChangeState has already erased the finished task; with it still in the book,
  // ShowNext would add nothing.
  if (const auto* next = book.ShowNext()) reply.taskInfo.push_back(*next);
  server.PushAfterReply(book.Progress());
}

static msg::SCTaskInfoUpdate ChangeState(GameServer& server, const msg::CSTaskInfoUpdate& asked) {
  TaskBook& book = TasksOf(server);
  msg::TaskInfo& task = book.TaskOf(asked.taskId);
  // Three moves are allowed: taking an offered task, handing in a ready one, and giving up one
  // that permits it, in whatever state it is.
  const bool isAccepted = asked.toState == TASK_DOING && task.state == TASK_ACCEPTABLE;
  const bool isHandedIn = asked.toState == TASK_FINISHED && task.state == TASK_OK;
  const bool isGivenUp = asked.toState == TASK_GIVEUP && task.giveUpType == 2;
  if (!isAccepted && !isHandedIn && !isGivenUp) throw Refusal{"That is not possible now."};
  task.state = asked.toState;
  if (isAccepted) Accept(task);
  // A copy, because the reference leads into the map and ends with the erase below, while HandIn
  // and the reply still need the task.
  const msg::TaskInfo changed = task;
  msg::SCTaskInfoUpdate reply{.taskInfo = {changed}};
  if (!isAccepted) book.tasks.erase(asked.taskId);
  if (isHandedIn) HandIn(server, changed, reply);
  return reply;
}

static SampleReplies entry{[](GameServer& server) {
  server.Answer([&](const msg::CSEnterMainStoryRaid&) {
    constexpr int cove = 1;
    server.PushAfterReply(msg::SCPreEnterRunMapRaid{cove});
  });
  TaskBook& all = TasksOf(server);
  // Brings the book up to date before the first list is asked for.
  all.Begin();
  server.Show([&](const msg::CSGetTaskList&) {
    msg::SCGetTaskList list;
    for (const auto& [id, task] : all.tasks) list.taskInfo.push_back(task);
    return list;
  });
  server.Show([&](const msg::CSTaskChapterInfo&) { return all.Progress(); });
  server.Answer([&](const msg::CSTaskInfoUpdate& asked) { return ChangeState(server, asked); });
  server.Answer([&](const msg::CSFinishTaskTarget& asked) {
    TaskBook& book = TasksOf(server);
    msg::TaskInfo& task = book.TaskOf(asked.taskId);
    const auto goal = Find(task.goals, &msg::TaskTarget::targetId, asked.taskTargetId);
    if (!goal || task.state != TASK_DOING) throw Refusal{"That is not possible now."};
    // Items are taken before the goal counts as done. Both parameters must hold numbers, so a goal
    // of this type needs a count above 0.
    if (goal->targetType == HAND_OVER_ITEM)
      PlayerOf(server).Take(Item(std::stoi(goal->param1), std::stoi(goal->param2)));
    // The client's word is enough for the other types of goals; it can finish them here without a
    // call to Note.
    book.Finish(task, *goal);
    return msg::SCFinishTaskTarget{.taskInfo = {task}};
  });
}};
}
