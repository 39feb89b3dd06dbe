/*
 * Leads the player from the entry page to the choice of a level and the list of tasks. The pages
 * keep little themselves: they read FindItemManager and the tables, and fill themselves again when
 * an event reports new data. On the level page a tab sets the difficulty, and a challenge sets up
 * the game in the manager, asks the server to start it and opens the game page. On the task page
 * the tabs come from the types of the tasks at hand, and a claim goes to the server and returns as
 * a refresh.
 */
#include "features/mini_games/find_item/FindItemPages.h"

#include "features/mini_games/Events.h"
#include "features/mini_games/find_item/FindItemActivityBlo.h"
#include "features/passes/Events.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/FindItemCopyBlo.h"
#include "queries/FindItemTaskBlo.h"
#include "tables/TableConfig.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/kit/Dress.h"
#include "ui/MessageBoxManager.h"

using namespace CommonEvent;

static PageClass<FindItemMainPage> findItemMainPageEntry{"FindItem/FindItemMainPage"};
static PageClass<FindItemLevelSelectPage> findItemLevelSelectPageEntry{"FindItem/FindItemLevelSelectPage"};
static PageClass<FindItemTaskPage> findItemTaskPageEntry{"FindItem/FindItemTaskPage"};

static FindItemManager& Lost() { return FindItemManager::Instance(); }

// --- the way in

void FindItemMainPage::DoOpen() {
  QXPage::DoOpen();
  On(FIND_ITEM_ACTIVITY_DATA_RECEIVED, &FindItemMainPage::RefreshUI);
  PinRedPoint(taskButton->node, msg::RedPointType::FindItemTask);
  Tell(msg::CSFindItemEnterActivity{});
  // Shows at once what is known from before; the answer to the request refreshes it again.
  RefreshUI();
}

void FindItemMainPage::RefreshUI() {
  if (const auto* row = FindItemActivityBlo::GetActivityById(1)) activityNameText = std::string(row->activityName);
  activityDurationText = "";
  if (Lost().activityData) {
    // Month and day without leading zeros, so the third of May reads 5/3.
    const auto day = [](int64_t time) { return ServerTimerTool::Java2CSTimeLocale(time).Text("M/d"); };
    activityDurationText =
        fmt::format("Event period: {} - {}", day(Lost().activityData->startTime), day(Lost().activityData->endTime));
  }
  scoreText = fmt::format("{}/{}", Lost().GetCurrentScore(), Lost().GetMaxScore());
}

void FindItemMainPage::OnTaskButtonClick() { OpenPage("FindItem/FindItemTaskPage"); }
void FindItemMainPage::OnSingleModeButtonClick() { OpenPage("FindItem/FindItemLevelSelectPage"); }
void FindItemMainPage::OnMultiModeButtonClick() {
  MessageBoxManager::CreateDefaultMessageBox(
      {.title = T("Tip"), .content = "Available in a future event", .boxType = BoxType::TwoButtom});
}

// --- the pictures

void FindItemLevelItem::RefreshUI(int id, int difficulty) {
  copyId = id;
  const auto* row = FindItemCopyBlo::GetCopyById(id);
  const auto* info = Lost().GetLevelUnlockInfo(id);
  const bool isUnlocked = Lost().IsLevelUnlocked(id);
  nameText = std::string(row->copyName);
  thumbnailImage = row->thumbnailPath;
  passedMark.SetActive(Lost().IsLevelPassed(id, difficulty));
  lockedMask.SetActive(!isUnlocked);
  unlockTimeText.SetActive(!isUnlocked);
  unlockTimeText = info ? "Opens: " + ServerTimerTool::Java2CSTimeLocale(info->unlockTime).Text("M/d") : "";
  challengeButton->SetInteractable(isUnlocked);
}

void FindItemLevelItem::OnChallengeButtonClick() {
  // Asked again at the tap, since the button reflects only the state at the last refresh.
  if (Lost().IsLevelUnlocked(copyId)) return onChallenge(copyId);
  GlobalLazyMessageManager::Instance().CreateGlobalPopTip("This stage is not open yet!",
                                                          TableType::TableTextFullContent);
}

void FindItemLevelSelectPage::Sample() { Tell(msg::CSFindItemEnterActivity{}); }

void FindItemLevelSelectPage::DoOpen() {
  QXPage::DoOpen();
  On(FIND_ITEM_ACTIVITY_DATA_RECEIVED, &FindItemLevelSelectPage::RefreshLevelList);
  // A finished round can add a passed difficulty, which the marks in the list have to show.
  On(FIND_ITEM_GAME_END_RECEIVED, &FindItemLevelSelectPage::RefreshLevelList);
  PinRedPoint(taskButton->node, msg::RedPointType::FindItemTask);
  // The tabs are built only once, even if the page is opened again.
  if (!difficulties->IsInit()) {
    std::vector<std::string> names;
    for (const int each : {1, 2, 3}) names.emplace_back(FindItemManager::GetDifficultyName(each));
    difficulties->InitTab(std::move(names), {this, &FindItemLevelSelectPage::OnDifficultyChanged});
  }
  const int last = Lost().GetLastDifficulty();
  // Tabs count from 1 like the difficulties, and anything outside 1 to 3 falls back to 1. DoOpen
  // does not fill the list itself, but relies on this switch to reach OnDifficultyChanged.
  difficulties->SwitchTab(last >= 1 && last <= 3 ? last : 1);
}

void FindItemLevelSelectPage::OnDifficultyChanged(int difficulty) {
  selectedDifficulty = difficulty;
  RefreshLevelList();
}

void FindItemLevelSelectPage::RefreshLevelList() {
  levelContent.Show(FindItemCopyBlo::GetAllCopies(), [this](FindItemLevelItem& item, const auto* copy) {
    item.onChallenge = {this, &FindItemLevelSelectPage::OnChallengeButtonClick};
    item.RefreshUI(copy->copyId, selectedDifficulty);
  });
}

void FindItemLevelSelectPage::OnChallengeButtonClick(int copyId) {
  // Must come before the page opens: the game page closes itself at level 0 and would take objects
  // of an earlier round for the new answer.
  Lost().StartGame(copyId, selectedDifficulty);
  Tell(msg::CSFindItemStartGame{.levelId = copyId, .difficulty = selectedDifficulty});
  OpenPage("FindItem/FindItemGamePage");
}

void FindItemLevelSelectPage::OnTaskButtonClick() { OpenPage("FindItem/FindItemTaskPage"); }

// --- the tasks

static int TypeOf(const msg::FindItemTaskInfo& task) {
  // 0 stands for a task without a row in the table; InitTaskTypeTab leaves such tasks out.
  return FieldOr(FindItemTaskBlo::GetTaskById(task.taskId), &TableFindItemTask::taskType, 0);
}

static std::string GetTaskTypeName(int taskType) {
  const auto& names = TableConfig::FindItemTaskTypeName;
  // Types count from 1, so type 1 takes the first name; a type beyond the list gets a caption with
  // its number.
  const auto* name = At(names, taskType - 1);
  return name ? std::string(*name) : text::Format(dress::Caption("任务{0}"), taskType);
}

void FindItemTaskPage::Sample() { Tell(msg::CSFindItemEnterActivity{}); }

void FindItemTaskPage::DoOpen() {
  QXPage::DoOpen();
  On(FIND_ITEM_TASK_UPDATE_RECEIVED, &FindItemTaskPage::RefreshUI);
  On(FIND_ITEM_RECEIVE_TASK_RESULT_RECEIVED, &FindItemTaskPage::RefreshUI);
  // The claim is only sent here. The manager marks the task when the result comes, and its event
  // runs RefreshUI.
  On(COMMON_TASK_GET_REWARD, [](int taskId) { Tell(msg::CSFindItemReceiveTask{taskId}); });
  On(FIND_ITEM_ACTIVITY_DATA_RECEIVED, &FindItemTaskPage::InitTaskTypeTab);
  // Tasks may be known already; if not, the activity data event calls this again.
  InitTaskTypeTab();
}

void FindItemTaskPage::InitTaskTypeTab() {
  // Built anew from the tasks at hand, each type once, in the order in which the tasks first show
  // it.
  types.clear();
  for (const auto& [id, task] : Lost().taskDict)
    if (const int type = TypeOf(task); type != 0 && !std::ranges::count(types, type)) types.push_back(type);
  // Tabs wait until there is a type to show, and are then built a single time.
  if (!taskTypeTab->IsInit() && !types.empty()) {
    std::vector<std::string> names;
    for (const int type : types) names.push_back(GetTaskTypeName(type));
    taskTypeTab->InitTab(std::move(names), {this, &FindItemTaskPage::OnTaskTypeSelected});
    taskTypeTab->SwitchTab(1);
  }
  RefreshUI();
}

void FindItemTaskPage::OnTaskTypeSelected(int index) {
  // Tab 1 is types[0]. An index without a type keeps the earlier choice.
  if (const int* type = At(types, index - 1)) selectedTaskType = *type;
  RefreshTaskList();
}

void FindItemTaskPage::RefreshUI() {
  // Only rewards already taken count as done: of five tasks with two taken and one ready, the tab
  // reads 2/5.
  constexpr int taken = 2;
  std::vector<std::string> progress;
  for (const int type : types) {
    int all = 0, done = 0;
    for (const auto& [id, task] : Lost().taskDict)
      if (TypeOf(task) == type) ++all, done += task.status == taken;
    progress.push_back(done == all ? "Completed" : fmt::format("{}/{}", done, all));
  }
  // The texts stand in the order of types, which is also the order in which the tabs were named.
  if (!types.empty()) taskTypeTab->RefreshTabProgress(progress);
  RefreshTaskList();
}

void FindItemTaskPage::RefreshTaskList() {
  std::vector<CommonTaskItemData> items;
  for (const auto& [id, task] : Lost().taskDict) {
    const auto* row = FindItemTaskBlo::GetTaskById(id);
    // Tasks without a row have no text, target or reward to show, so they are passed over like
    // those of other types.
    if (!row || row->taskType != selectedTaskType) continue;
    items.push_back({.taskId = id,
                     .state = task.status,
                     .progress = task.progress,
                     .target = row->targetValue,
                     .desc = std::string(row->taskDesc),
                     .title = std::string(row->taskName),
                     .rewards = CommonMethod::ParseItemBase(row->taskReward),
                     .picture = "search"});
  }
  // Ordered by id, so a row keeps its place when progress or status changes.
  std::ranges::stable_sort(items, {}, &CommonTaskItemData::taskId);
  tasks = std::move(items);
}
