/*
 * Shows the board of sea tasks, the details of the selected one and the player's standing in the
 * region. Replies from the server fill infos, from which RefreshTaskItems rebuilds the cards and
 * the detail window. Buttons and marks combine the state on the board with the one in the player's
 * own TaskData, as the two are updated separately. Accepting, finishing or giving up sets
 * asksWithNextList, so the next task list update fetches the board anew; lastDoneTaskId remembers
 * which card to stamp when it comes.
 */
#include "features/kra_sea/tasks/KraReputationPage.h"

#include "data/common/Texts.h"
#include "features/kra_sea/tasks/KraTaskInfoUtility.h"
#include "features/tasks/ReputationManager.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskManager.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/player.h"
#include "queries/TableKraTaskBlo.h"
#include "queries/TableReputationBlo.h"
#include "queries/TableSceneBlo.h"
#include "queries/TableSeaAreaBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/shared_pages/ExplainPage.h"
#include "ui/tweens/UGUITweens.h"

using enum msg::TaskState;

static Class<KraReputationTaskItem> kraReputationTaskItemEntry{"KraReputationTaskItem"};
static Class<KraReputationLvItem> kraReputationLvItemEntry{"KraReputationLvItem"};
static PageClass<KraReputationPage> kraReputationPageEntry{"KraReputationPage", FullPage};

// Gives 0 for a task that is not in the player's own list.
static int StateOf(int taskId) {
  const auto* task = TaskData::Instance().GetTask(taskId);
  return task ? int{task->taskState} : 0;
}
// TASK_OK does not count here, so callers that want it test for it besides.
static bool HasAccepted(int taskId) {
  const int state = StateOf(taskId);
  return state == TASK_ACCEPTABLE || state == TASK_DOING;
}
static std::string PictureOf(int taskId) {
  const auto* row = TableKraTaskBlo::GetTask(taskId);
  return row ? std::string(row->icon) : "quest";
}

// --- a task on the board

void KraReputationTaskItem::SetData(const msg::KraTaskInfo& task, bool isAccepted) {
  constexpr const char* grades[] = {"", "C", "C", "B", "A", "S"};
  const auto* row = TableKraTaskBlo::GetTask(task.taskId);
  // Qualities 1 and 2 both show "C", and 5 shows "S". A missing row counts as quality 0 and leaves
  // the grade blank, as does a quality beyond the table.
  const char* grade = At(grades, row ? int{row->quality} : 0);
  taskId = task.taskId;
  title = std::string(task.taskName);
  rarity = grade ? grade : "";
  taskTex = PictureOf(taskId);
  finishObj.SetActive(task.taskState == TASK_FINISHED);
  getObj.SetActive(isAccepted && task.taskState != TASK_FINISHED);
}

void KraReputationTaskItem::Appear() {
  constexpr float duration = 0.25f;
  node.SetLocalScale(Vec3::one * 0.6f);
  UGUITweenScale::Begin(node, duration, Vec3::one);
}

void KraReputationTaskItem::StampMark() {
  constexpr float duration = 0.3f;
  // SetData shows at most one of the two marks, the finished one taking precedence; the stamp
  // shrinks from double size to full size.
  Node& mark = *(finishObj->Active() ? finishObj : getObj);
  mark.SetLocalScale(Vec3::one * 2);
  UGUITweenScale::Begin(mark, duration, Vec3::one);
}

// --- the board

void KraReputationPage::DoOpen() {
  QXPage::DoOpen();
  taskWindow.SetActive(false);
  wasFilled = false;
  On(CommonEvent::ON_TASK_TASKLIST_UPDATE_DONE, [this] {
    // The flag is cleared as it is read, so one action leads to one new request; other list
    // updates just redraw the cards.
    if (std::exchange(asksWithNextList, false)) return AskAgain();
    RefreshTaskItems();
  });
  On(CommonEvent::ON_REPUTATION_INFO_UPDATE, &KraReputationPage::RefreshReputationData);
  const auto take = [this](const auto& reply) {
    infos = reply.infos;
    refreshCost = First(reply.refreshCost);
    taskNum = fmt::format("{}/{}", int{reply.doneNum}, int{reply.allNum});
    RefreshTaskItems();
    // Stamping has to follow RefreshTaskItems, which has just replaced the cards and set their
    // marks. The id is then reset to -1 so that a later reply does not stamp the card again.
    for (const auto& card : items) {
      if (card->TaskId() == lastDoneTaskId) card->StampMark();
    }
    lastDoneTaskId = -1;
  };
  On([=](const msg::SCGetKraTaskInfo& reply) { take(reply); });
  On([=](const msg::SCRefreshKraTaskList& reply) { take(reply); });
  refreshBtn->SetInteractable(false);
  ShowLevels();
  ReputationManager::SendGetReputationInfo();
  AskAgain();
}

void KraReputationPage::AskAgain() { Tell(msg::CSGetKraTaskInfo{}); }

void KraReputationPage::RefreshTaskItems() {
  // Without a cost from the server there is no offer to show, and the button stays locked.
  refreshBtn->SetInteractable(refreshCost != nullptr);
  items.clear();
  taskItem.Show(infos, [this](KraReputationTaskItem& item, const auto& task) {
    item.onClick = {this, &KraReputationPage::OnItemSelect};
    item.SetData(*task, HasAccepted(task->taskId) || StateOf(task->taskId) == TASK_OK);
    items.emplace_back(&item);
  });
  RefreshCurDisplayTaskInfo();
  // The cards pop in one after another just once per opening, at the first list that isn't empty;
  // later refreshes swap them at once.
  if (!infos.empty() && !std::exchange(wasFilled, true)) Run(RefreshOneByOne());
}

Routine KraReputationPage::RefreshOneByOne() {
  // Works on a copy because a refresh during the waits clears items. Cards start 0.1 seconds apart
  // but take 0.25 to grow, so neighbours overlap.
  const auto cards = items;
  for (const auto& card : cards) {
    if (card) card->Appear();
    co_await Seconds{0.1f};
  }
}

void KraReputationPage::OnItemSelect(int taskId) {
  curTaskId = taskId;
  taskWindow.SetActive(true);
  RefreshCurDisplayTaskInfo();
}

void KraReputationPage::RefreshCurDisplayTaskInfo() {
  const auto task = Find(infos, &msg::KraTaskInfo::taskId, curTaskId);
  // A selected task that is no longer on the board takes the window with it. This also covers the
  // time before a first selection.
  if (!task) return taskWindow.SetActive(false);
  taskTex = PictureOf(curTaskId);
  taskName = std::string(task->taskName);
  taskDesc = std::string(task->taskDesc);
  rewards = task->taskRewards;
  const bool isTaken = task->taskState == TASK_DOING || task->taskState == TASK_OK;
  acceptBtn.SetActive(task->taskState == TASK_ACCEPTABLE && !HasAccepted(curTaskId));
  giveUpBtn.SetActive(isTaken || HasAccepted(curTaskId));
  // Handing in needs both sides to agree: taken on the board and TASK_OK in the player's own list.
  finishBtn.SetActive(isTaken && StateOf(curTaskId) == TASK_OK);
}

// --- what the region thinks of the player

void KraReputationPage::ShowLevels() {
  constexpr int listed = 4;  // from the second on
  const auto rows = TableSeaAreaBlo::GetRegion(TableSceneBlo::GetRegionIdBySceneId(CommonMethod::GetCurrentSceneId()));
  std::vector<const TableKraRegion*> levels;
  // Row 0 is skipped: rows 1 to 4 get the labels KraReputationLv2 to KraReputationLv5, and a
  // shorter region simply lists fewer.
  for (int i = 1; i <= listed && i < std::ssize(rows); ++i) levels.push_back(rows[static_cast<size_t>(i)]);
  level.Show(levels, [number = 2](KraReputationLvItem& item, const TableKraRegion* row) mutable {
    item.lvTxt = T("KraReputationLv" + std::to_string(number++));
    item.lvDesc = std::string(row->levelDesc);
  });
}

void KraReputationPage::RefreshReputationData() {
  const auto info = ReputationManager::Instance().GetReputationInfoOfCurrentScene();
  const auto bands = ReputationManager::GetReputationRewardListOfCurrentScene();
  if (!info || std::ssize(bands) < 2) return;
  // Looks down from the top for the band that holds the reputation. With bounds 0, 100 and 300, a
  // reputation of 150 stays at next = 2 and shows 50/200, a quarter of the bar; 50 steps down to
  // next = 1 and shows 50/100. Index 1 is the lowest, so next - 1 is always valid.
  size_t next = bands.size() - 1;
  while (next > 1 && info->reputation < bands[next - 1]->reputation) --next;
  const int from = bands[next - 1]->reputation, to = bands[next]->reputation;
  // Beyond the last bound the bar stays full: 400 is shown as 300, thus 200/200.
  const int shown = std::clamp<int>(info->reputation, from, to);
  expSlider->SetFill(to > from ? static_cast<float>(shown - from) / static_cast<float>(to - from) : 1);
  expTxt = fmt::format("{}/{}", shown - from, to - from);
  lvTxt = TableReputationBlo::GetReputationLevelName(info->regionId, shown);
  const auto rows = TableSeaAreaBlo::GetRegion(info->regionId);
  const auto* row = At(rows, static_cast<int64_t>(next));
  const auto rates = text::Split(row ? row->levelTaskRate : std::string_view(), ";");
  for (int i = 0; i < lvRate.Count(); ++i) {
    // Labels for which the row has no rate show a dash.
    const auto* rate = At(rates, i);
    lvRate[i].SetText(rate ? std::string(*rate) : "-");
  }
}

// --- what the player does with the tasks

void KraReputationPage::OnAcceptBtn() {
  // Set before the request goes out, so that the list update it brings about finds the flag
  // raised.
  asksWithNextList = true;
  taskWindow.SetActive(false);
  lastDoneTaskId = curTaskId;
  Ask(msg::CSAcceptKraTask{curTaskId});
}
void KraReputationPage::OnFinishTaskBtn() {
  asksWithNextList = true;
  taskWindow.SetActive(false);
  lastDoneTaskId = curTaskId;
  TaskManager::Instance().HandOverTask(curTaskId);
}

Routine KraReputationPage::GiveUp() {
  // Kept from before the question, as curTaskId may change while the box is open.
  const int taskId = curTaskId;
  if (!co_await Confirm(
          {.title = T("task_fail_promt_title"), .content = T("task_fail_promt_desc"), .boxType = BoxType::TwoButtom}))
    co_return;
  asksWithNextList = true;
  taskWindow.SetActive(false);
  TaskManager::Instance().GiveUpTask(taskId);
}

Routine KraReputationPage::RefreshOffer() {
  const std::string words =
      T("KraIfBuy", int{refreshCost->num}, KraTaskInfoUtility::GetCointSpriteType(refreshCost->type));
  if (co_await Confirm({.title = T("Tip"), .content = words, .boxType = BoxType::TwoButtom}))
    Ask(msg::CSRefreshKraTaskList{});
}

void KraReputationPage::OnTipBtn() { OpenPage("ExplainPage", ExplainPageParam{.type = ExplainType::KraTask}); }
