/*
 * Shows the anniversary's tasks, the choice of a bonus, a finished stage's gains and a stage's
 * cost. The pages keep almost nothing themselves: they read AnniversaryData(), which
 * YearActivityNetManager fills from the server's messages, and send requests back through that
 * manager. The task page draws itself anew when the refresh event arrives; the three others work
 * on openStageModel, which must therefore be set before they open.
 */
#include "features/festivals/anniversary/AnniversaryStagePages.h"

#include "data/red_points/RedPointTips.h"
#include "features/festivals/Events.h"
#include "features/passes/Events.h"
#include "features/rewards/ShowReceived.h"
#include "local_servers/state/Things.h"

// YearActivityNetManager opens and closes some of these pages by the same strings, so a name has
// to change in both places.
static PageClass<AnniversaryCommPage> anniversaryCommPageEntry{"AnniversaryCommPage"};
static PageClass<AnniversaryProPage> anniversaryProPageEntry{"AnniversaryProPage", PopUp};
static PageClass<AnniversaryHintPage> anniversaryHintPageEntry{"AnniversaryHintPage", PopUp};
// Opened by tables only: the map shows the same beside the stage.
static PageClass<AnniversaryRewardPage> anniversaryRewardPageEntry{"AnniversaryRewardPage", PopUp};

// Three pages read openStageModel, so one sample stage serves them all.
static void SampleStage() {
  AnniversaryData().openStageModel = {
      .id = 103,
      .stage = 3,
      .act = 20,
      .rewards = sample::Rewards(1, 3),
      .buffList = {msg::YearBuff{1, "sword", "Attack", "10%"}, msg::YearBuff{2, "shield", "Defence", "10%"},
                   msg::YearBuff{3, "heart", "Health", "15%"}}};
}

// --- tasks

void AnniversaryCommPage::Sample() {
  AnniversaryData().taskInfos = {
      msg::YearTaskInfo{"First anchor", 1, 1, msg::YearTaskState::DONE, sample::Rewards(2, 2), 1, "Clear a stage"}};
}

void AnniversaryCommPage::DoOpen() {
  QXPage::DoOpen();
  // A tap on a reward sends the request; the reply replaces taskInfos and then raises the refresh
  // event, which leads back to OnRefresh. The call below draws the list already stored before the
  // page opened.
  On(CommonEvent::YEAT_ACTIVITY_TASK_DATA_REFRESH, &AnniversaryCommPage::OnRefresh);
  On(CommonEvent::COMMON_TASK_GET_REWARD, &YearActivityNetManager::CSYearGetTaskReward);
  OnRefresh();
}

void AnniversaryCommPage::OnRefresh() {
  // Translates the server's task states into the common ones that the shared task list takes: DONE
  // is ready to collect, RECEIVE is already taken.
  constexpr RewardCodes codes{.ready = msg::YearTaskState::DONE, .taken = msg::YearTaskState::RECEIVE};
  std::vector<CommonTaskItemData> items;
  for (const auto& task : AnniversaryData().taskInfos) {
    items.push_back({.taskId = task->taskId,
                     .state = static_cast<int>(codes(task->yearTaskState)),
                     .progress = task->currNum,
                     .target = task->allNum,
                     .desc = task->content,
                     .title = task->showName,
                     .rewards = task->rewards,
                     .picture = "scroll"});
  }
  const bool isAnyReady = std::ranges::count(AnniversaryData().taskInfos, msg::YearTaskState::DONE,
                                             [](const auto& task) { return task->yearTaskState; }) > 0;
  // The red point is only put out here, once no task is in the state DONE; a ready task leaves it
  // as it is.
  if (!isAnyReady) ShowRedPoint(msg::RedPointType::YEAR_ACTIVITY_TASK_REWARD, false);
  tasks = std::move(items);
}

// --- a bonus

void AnniversaryProPage::Sample() { SampleStage(); }

void AnniversaryProCell::OnInit(const msg::YearBuff& buff) {
  m_image = buff.icon;
  type_text = std::string(buff.content);
  // The number comes as text with its unit, so "10%" becomes "+10%".
  count_text = fmt::format("+{}", std::string(buff.addNum));
}

void AnniversaryProPage::DoOpen() {
  QXPage::DoOpen();
  cells.Show(AnniversaryData().openStageModel.buffList, [this](AnniversaryProCell& cell, const auto& buff, int index) {
    cell.OnInit(*buff);
    cell.clicked = [this, index] { SelectButtonClick(index); };
  });
  // Has to follow Show, since the selection is drawn on the cells already shown. The first bonus
  // is thus chosen from the start.
  SelectButtonClick(0);
}

void AnniversaryProPage::SelectButtonClick(int index) {
  select_index = index;
  const auto shown = cells.Shown();
  // Goes over all cells so that the earlier choice loses its mark: with three cells and index 1
  // they become off, on, off.
  for (int i = 0; i < std::ssize(shown); ++i) shown[static_cast<size_t>(i)]->ChangeState(i == index);
}

void AnniversaryProPage::ConfirmButtonClick() {
  const auto& stage = AnniversaryData().openStageModel;
  // Nothing is sent if the list has no bonus at the kept index. The page stays open after sending;
  // the server's reply closes it.
  if (const auto buff = At(stage.buffList, *select_index)) {
    YearActivityNetManager::CSYearChooseBuff(stage.id, buff->buffId);
  }
}

// --- what a stage gives

void AnniversaryHintPage::Sample() { SampleStage(); }

void AnniversaryHintPage::ConfirmButtonClick() {
  Close();
  // The rewards lie in AnniversaryData(), not in the page, so they can still be read after Close.
  ShowReceived(AnniversaryData().openStageModel.rewards);
  YearActivityNetManager::CSYearGetChapterInfo(AnniversaryData().openChapterId);
}

void AnniversaryRewardPage::Sample() { SampleStage(); }

void AnniversaryRewardPage::DoOpen() {
  QXPage::DoOpen();
  fight_count_text = AnniversaryData().openStageModel.act;
  reward_list = AnniversaryData().openStageModel.rewards;
}

void AnniversaryRewardPage::FightButtonClick() { YearActivityNetManager::StartStage(AnniversaryData().openStageModel); }
