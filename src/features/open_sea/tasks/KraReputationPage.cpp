/*
 * Runs the board of tasks a sea region offers, together with the player's reputation there. A
 * reply with an offer goes through Take, which rebuilds the cards and then either deals them one
 * by one or stamps the card of the last deed. Accepting, handing in and giving up pass through
 * BeginDeed, which folds the task window and makes the next task list update ask for the offer
 * again. Card and button states combine the offer with TaskData, and the arrival of board data
 * also triggers a request for the reputation.
 */
#include "features/open_sea/tasks/KraReputationPage.h"

#include "features/open_sea/tasks/KraTaskInfoUtility.h"
#include "features/open_sea/tasks/TableKraTaskBlo.h"
#include "features/tasks/Events.h"
#include "features/tasks/ReputationManager.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskManager.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/player.h"
#include "queries/TableReputationBlo.h"
#include "queries/TableSceneBlo.h"
#include "queries/TableSeaAreaBlo.h"
#include "scene/SceneNames.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/shared_pages/ExplainPage.h"
#include "ui/tweens/UGUITweens.h"

using enum msg::TaskState;

static Class<KraReputationTaskItem> kraReputationTaskItemEntry{"KraReputationTaskItem"};
static Class<KraReputationLvItem> kraReputationLvItemEntry{"KraReputationLvItem"};
static PageClass<KraReputationPage> kraReputationPageEntry{"KraReputationPage", FullPage};

// Gives 0 for a task that TaskData does not hold.
static int StateOf(int taskId) {
  const auto* task = TaskData::Instance().GetTask(taskId);
  return task ? int{task->taskState} : 0;
}
// Looks at the player's own task list, not at the offer. TASK_OK is not included, so callers that
// need it test for it themselves.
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
  // Qualities 1 and 2 both read C, 3 is B, 4 is A and 5 is S. A task without a row counts as 0 and
  // shows no grade.
  const char* grade = At(grades, row ? int{row->quality} : 0);
  taskId = task.taskId;
  // A dealing that was cut short can leave a card at size zero, so each refill restores its full
  // size.
  node.SetLocalScale(Vec3::one);
  title = std::string(task.taskName);
  rarity = grade ? grade : "";
  taskTex = PictureOf(taskId);
  finishObj.SetActive(task.taskState == TASK_FINISHED);
  // The finished mark takes precedence, so the two marks are not shown together.
  getObj.SetActive(isAccepted && task.taskState != TASK_FINISHED);
}

void KraReputationTaskItem::Appear() {
  constexpr float duration = 0.25f;
  node.SetLocalScale(Vec3::one * 0.6f);
  UGUITweenScale::Begin(node, duration, Vec3::one);
}

void KraReputationTaskItem::StampMark() {
  constexpr float duration = 0.3f;
  // SetData must have chosen the mark before this picks the one to shrink from double size.
  Node& mark = *(finishObj->Active() ? finishObj : getObj);
  mark.SetLocalScale(Vec3::one * 2);
  UGUITweenScale::Begin(mark, duration, Vec3::one);
}

// --- the board

void KraReputationPage::DoOpen() {
  QXPage::DoOpen();
  taskWindow.SetActive(false);
  // With no deed pending, the first offer is dealt card by card.
  curTaskId = lastDoneTaskId = -1;
  On(CommonEvent::ON_TASK_TASKLIST_UPDATE_DONE, [this] {
    // After a deed the offer itself may have changed, so it is requested anew; other updates just
    // redraw the cards from the offer at hand.
    if (std::exchange(asksWithNextList, false)) return AskAgain();
    RefreshTaskItems();
  });
  On(CommonEvent::ON_REPUTATION_INFO_UPDATE, &KraReputationPage::RefreshReputationData);
  On([this](const msg::SCGetKraTaskInfo& reply) {
    taskNum = fmt::format("{}/{}", int{reply.doneNum}, int{reply.allNum});
    Take(reply.infos, First(reply.refreshCost));
    ReputationManager::SendGetReputationInfo();
  });
  On([this](const msg::SCRefreshKraTaskList& reply) { Take(reply.infos, First(reply.refreshCost)); });
  // Stays off until an offer brings a price, because RefreshOffer reads refreshCost unchecked.
  refreshBtn->SetInteractable(false);
  ShowLevels();
  AskAgain();
}

void KraReputationPage::AskAgain() { Tell(msg::CSGetKraTaskInfo{}); }

// A new offer is dealt card by card; after a deed only its mark comes onto its card.
void KraReputationPage::Take(const Tasks& offer, const msg::Ref<msg::ItemBase>& cost) {
  infos = offer;
  refreshCost = cost;
  // Must come first: dealing and stamping both work on the items it rebuilds.
  RefreshTaskItems();
  // The deed is used up here, so the next offer without a new deed is dealt again.
  const int done = std::exchange(lastDoneTaskId, -1);
  appearing.Stop();
  if (done < 0) appearing = Run(RefreshOneByOne());
  for (const auto& card : items) {
    if (card->TaskId() == done) card->StampMark();
  }
}

void KraReputationPage::RefreshTaskItems() {
  refreshBtn->SetInteractable(refreshCost != nullptr);
  items.clear();
  taskItem.Show(infos, [this](KraReputationTaskItem& item, const auto& task) {
    item.onClick = {this, &KraReputationPage::OnItemSelect};
    item.SetData(*task, HasAccepted(task->taskId) || StateOf(task->taskId) == TASK_OK);
    items.emplace_back(&item);
  });
  // This may close the window when its task has left the offer, so the highlight is chosen
  // afterwards.
  RefreshCurDisplayTaskInfo();
  HighLight(taskWindow->Active() ? curTaskId : -1);
}

Routine KraReputationPage::RefreshOneByOne() {
  // A copy, because RefreshTaskItems can clear items during the waits; each handle is tested again
  // before use.
  const auto cards = items;
  for (const auto& card : cards) {
    if (card) card->node.SetLocalScale({});
  }
  for (const auto& card : cards) {
    if (card) card->Appear();
    // Cards start 0.1 s apart but grow for 0.25 s, so neighbours overlap: the third starts at 0.2
    // s while the first is still growing.
    co_await Seconds{0.1f};
  }
}

// --- the task that is read. Its card lights up before it unfolds, and goes out after it.

void KraReputationPage::HighLight(int taskId) {
  for (const auto& card : items) {
    if (card) card->HighLight(card->TaskId() == taskId);
  }
}

void KraReputationPage::OnItemSelect(int taskId) {
  curTaskId = taskId;
  RefreshCurDisplayTaskInfo();
  // Opening and folding share this one routine, so a late step of the earlier one cannot disturb
  // the new choice.
  unfolding.Stop();
  unfolding = Run(OpenTaskWindow());
}

Routine KraReputationPage::OpenTaskWindow() {
  constexpr float lightingUp = 0.5f, duration = 0.3f;
  HighLight(curTaskId);
  co_await Seconds(lightingUp);
  taskWindow.SetActive(true);
  taskWindow->GetOrAdd<UGUITweenAlpha>().SetValue(0);
  UGUITweenAlpha::Begin(*taskWindow, duration, 1);
}

Routine KraReputationPage::FoldTaskWindow() {
  taskWindow.SetActive(false);
  co_await Seconds(0.2f);
  HighLight(-1);
}

void KraReputationPage::RefreshCurDisplayTaskInfo() {
  const auto task = Find(infos, &msg::KraTaskInfo::taskId, curTaskId);
  // Also covers curTaskId being -1, when no task has been chosen.
  if (!task) return taskWindow.SetActive(false);
  taskTex = PictureOf(curTaskId);
  taskName = std::string(task->taskName);
  taskDesc = std::string(task->taskDesc);
  rewards = task->taskRewards;
  // The offer changes only with a reply, while TaskData can be ahead of it, so the buttons consult
  // both.
  const bool isTaken = task->taskState == TASK_DOING || task->taskState == TASK_OK;
  acceptBtn.SetActive(task->taskState == TASK_ACCEPTABLE && !HasAccepted(curTaskId));
  giveUpBtn.SetActive(isTaken || HasAccepted(curTaskId));
  finishBtn.SetActive(isTaken && StateOf(curTaskId) == TASK_OK);
}

// --- what the region thinks of the player

void KraReputationPage::ShowLevels() {
  constexpr int listed = 4;  // from the second on
  const auto rows = TableSeaAreaBlo::GetRegion(TableSceneBlo::GetRegionIdBySceneId(CommonMethod::GetCurrentSceneId()));
  std::vector<const TableKraRegion*> levels;
  for (int i = 1; i <= listed && i < std::ssize(rows); ++i) levels.push_back(rows[static_cast<size_t>(i)]);
  // The number runs along with the rows, so row 1 gets the text KraReputationLv2.
  level.Show(levels, [number = 2](KraReputationLvItem& item, const TableKraRegion* row) mutable {
    item.lvTxt = T("KraReputationLv" + std::to_string(number++));
    item.lvDesc = std::string(row->levelDesc);
  });
}

void KraReputationPage::RefreshReputationData() {
  const auto info = ReputationManager::Instance().GetReputationInfoOfCurrentScene();
  const auto bands = ReputationManager::GetReputationRewardListOfCurrentScene();
  if (!info || std::ssize(bands) < 2) return;
  // Finds the upper end of the player's band, which needs bands in rising order. With bands 0, 100
  // and 300, a reputation of 150 stays at 300 and shows 50/200, a quarter full; 50 steps down to
  // 100 and shows 50/100.
  size_t next = bands.size() - 1;
  while (next > 1 && info->reputation < bands[next - 1]->reputation) --next;
  const int from = bands[next - 1]->reputation, to = bands[next]->reputation;
  // Past the last band the value is held at its end, so the bar stays full.
  const int shown = std::clamp<int>(info->reputation, from, to);
  // Two equal ends count as full, which avoids a division by zero.
  expSlider->SetFill(to > from ? static_cast<float>(shown - from) / static_cast<float>(to - from) : 1);
  expTxt = fmt::format("{}/{}", shown - from, to - from);
  lvTxt = TableReputationBlo::GetReputationLevelName(info->regionId, shown);
  const auto rows = TableSeaAreaBlo::GetRegion(info->regionId);
  const auto* row = At(rows, static_cast<int64_t>(next));
  const auto rates = text::Split(row ? row->levelTaskRate : std::string_view(), ";");
  for (int i = 0; i < lvRate.Count(); ++i) {
    // Places without a rate show a dash, also when the region has no such row.
    const auto* rate = At(rates, i);
    lvRate[i].SetText(rate ? std::string(*rate) : "-");
  }
}

// --- what the player does with the tasks

int KraReputationPage::BeginDeed() {
  // Callers use this as the argument of their request, so the flags are set before the request
  // goes out.
  asksWithNextList = true;
  lastDoneTaskId = curTaskId;
  unfolding.Stop();
  unfolding = Run(FoldTaskWindow());
  return curTaskId;
}

void KraReputationPage::OnAcceptBtn() { Ask(msg::CSAcceptKraTask{BeginDeed()}); }
void KraReputationPage::OnFinishTaskBtn() { TaskManager::Instance().HandOverTask(BeginDeed()); }

Routine KraReputationPage::GiveUp() {
  if (co_await Confirm(
          {.title = T("task_fail_promt_title"), .content = T("task_fail_promt_desc"), .boxType = BoxType::TwoButtom}))
    TaskManager::Instance().GiveUpTask(BeginDeed());
}

Routine KraReputationPage::RefreshOffer() {
  const std::string words =
      T("KraIfBuy", int{refreshCost->num}, KraTaskInfoUtility::GetCointSpriteType(refreshCost->type));
  if (co_await Confirm({.title = T("Tip"), .content = words, .boxType = BoxType::TwoButtom}))
    Ask(msg::CSRefreshKraTaskList{});
}

void KraReputationPage::OnTipBtn() { OpenPage("ExplainPage", ExplainPageParam{.type = ExplainType::KraTask}); }
