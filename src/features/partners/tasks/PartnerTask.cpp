/*
 * Runs the task tab: the row of cards, the detail window and the list of ranks. Enabling it hides
 * all of these and asks for the tasks; PartnerTaskNetwork stores the answer and triggers
 * PARTNER_TASK_OPEN, which fills the cards and starts their entrance. Later events refill them
 * from that same shared list, so no second copy of the tasks has to be kept in step here.
 */
#include "features/partners/tasks/PartnerTask.h"

#include "base/Find.h"
#include "features/partners/Events.h"
#include "features/partners/PartnerDataBlo.h"
#include "features/partners/tasks/TaskItemEffect.h"
#include "features/town/left_bar/TownLeftBar.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "tables/TableTextBlo.h"
#include "ui/scrolling/ShowArrows.h"

static Class<PartnerTask> partnerTaskEntry{"PartnerTask"};
static Class<PartnerRankRow> partnerRankRowEntry{"PartnerRankRow"};

static const std::vector<PartnerTaskItemData>& PartnerTasks() { return PartnerTaskNetwork::Instance().taskListData; }

void PartnerTask::OnEnable() {
  On(CommonEvent::PARTNER_TASK_OPEN, &PartnerTask::SCTaskOpen);
  On(CommonEvent::PARTNER_TASK_GOT, &PartnerTask::RefreshList);
  On(CommonEvent::PARTNER_TASK_REFRESH_DETAIL, [this] {
    RefreshList();
    RefreshTaskDetail();
  });
  taskContent.SetActive(false);
  effectContent.SetActive(false);
  taskDetail.SetActive(false);
  rankQuestionPage.SetActive(false);
  Ask(msg::CSPartnerAllTask{});
}

void PartnerTask::SCTaskOpen() {
  if (auto* bar = TownLeftBar::Instance(); bar && bar->isShow) bar->OnShowHideButtonClick();
  RefreshList();
  // Another answer may come while cards are still flying. The old routines must end first, or two
  // of them would move the same copies.
  StopAll();
  Run(BeginEffect());
}

// The first cards fly in as copies, while the real ones wait.
Routine PartnerTask::BeginEffect() {
  // The copies are made once and reused on later openings. With two tasks the third copy stays
  // hidden and does not fly.
  constexpr size_t flying = 3;
  while (effectList.size() < flying) effectList.emplace_back(taskDemo.Copy(effectContent));
  std::vector<Node*> cards;
  for (size_t i = 0; i < flying; ++i) {
    effectList[i]->node.SetActive(false);
    if (i >= PartnerTasks().size()) continue;
    effectList[i]->SetData(PartnerTasks()[i]);
    cards.push_back(&effectList[i]->node);
  }
  taskContent.SetActive(false);
  effectContent.SetActive(true);
  // Waits for the whole flight, after which the real cards take the place of the copies. Without
  // tasks the swap happens at once.
  if (!cards.empty()) co_await Run(TaskItemEffect::DoMain(*this, cards));
  effectContent.SetActive(false);
  taskContent.SetActive(true);
  scroll->SetPosition(Axis::Horizontal, 0);
}

void PartnerTask::RefreshList() {
  level = std::string(PartnerRank(PartnerTaskNetwork::Instance().taticLevel));
  taskDemo.Show(PartnerTasks(), [this](PartnerTaskItem& card, const PartnerTaskItemData& task) {
    card.onDetail = {this, &PartnerTask::OpenDetail};
    card.SetData(task);
  });
}

void PartnerTask::OpenDetail(int taskId) {
  // The id has to be set first, since RefreshTaskDetail looks the task up by it.
  taskDetail->taskid = taskId;
  RefreshTaskDetail();
  taskDetail.SetActive(true);
}

void PartnerTask::RefreshTaskDetail() {
  for (const auto& task : PartnerTasks()) {
    // If the task is no longer listed, the window keeps what it showed last.
    if (task.row->id == taskDetail->taskid) taskDetail->RefreshUI(task);
  }
}

void PartnerTask::OnScrollRectChange(Vec2) { ShowArrows(*scroll, Axis::Horizontal, *leftRow, *rightRow); }

void PartnerTask::OnClickRankQuestion() {
  std::vector<const TablePartnerLevel*> firsts;
  for (const auto* row : PartnerDataBlo::GetAllPartnerLevel()) {
    // Keeps the first row of each run of equal letters: C, C, B, B, A at levels 1 to 5 leaves
    // levels 1, 3 and 5. This relies on the table being in order of level.
    if (row->maxQuality != (firsts.empty() ? "" : firsts.back()->maxQuality)) firsts.push_back(row);
  }
  rankRow.Show(firsts, [](PartnerRankRow& shown, const TablePartnerLevel* row) {
    shown.rank = std::string(row->maxQuality);
    shown.level = fmt::format("Lv.{}", row->level);
  });
  rankQuestionPage.SetActive(true);
}
