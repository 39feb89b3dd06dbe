/*
 * Shows the rewards of the finished task and of its round in two lists, and offers the next task
 * while turns are left. DoOpen fills the lists, shows the number already known and then requests a
 * fresh one, which comes back through the update event. From here the player can open the page
 * with the single steps or accept the next task.
 */
#include "features/tasks/pages/rewards/DailyTaskRewardPageV2.h"

#include "engine/layout/Groups.h"
#include "features/tasks/DailyActivityManager.h"
#include "features/tasks/Events.h"
#include "features/tasks/pages/crusade/PersonTaskBook.h"
#include "features/tasks/pages/rewards/DailyTaskRewardPage.h"
#include "features/tasks/pages/rewards/RewardIconCell.h"

static PageClass<DailyTaskRewardPageV2> dailyTaskRewardPageV2Entry{"DailyTaskRewardPageV2", PopUp};

DailyTaskRewardPageV2Param DailyTaskRewardPageV2::Sample() {
  return {.taskRewardList = CommonMethod::ParseItemBase("4,0,3000;1001,212001,2;1001,211002,1"),
          .loopRewardList = CommonMethod::ParseItemBase("4,0,12000;1001,214011,1"),
          .steps = DailyTaskRewardPage::Sample().singleRewardList};
}

// Few stand in the middle; more begin at the left, and scroll.
static void ShowRewards(UGUIScrollView& list, const ItemList& rewards) {
  constexpr int fewest = 4;  // that fill the row
  list.Show(rewards, [](RewardIconCell& cell, const auto& reward) { cell.icon = *reward; });
  // With three rewards or fewer the row is stretched over its parent and its cells are centred;
  // from four on the list keeps its own layout.
  if (list.ItemCount() >= fewest) return;
  Rect& row = list.Content();
  // The fitter must let go of the width first, or it would size the row to its cells again and
  // undo the stretching.
  if (auto* fitter = row.node.Get<SizeFitter>()) fitter->SetHorizontal(SizeFitter::Fit::Free);
  if (auto* group = row.node.Get<LayoutGroup>()) group->SetAlignment(Alignment::MiddleCenter);
  row.SetAnchors({0, 0}, {1, 1});
  row.SetSizeDelta({0, 0});
}

void DailyTaskRewardPageV2::DoOpen() {
  if (!Params().Is<DailyTaskRewardPageV2Param>()) return Close();
  const auto param = Param<DailyTaskRewardPageV2Param>();
  ShowRewards(*taskRewardScrollView, param.taskRewardList);
  ShowRewards(*loopRewardScrollView, param.loopRewardList);
  // One step alone would add nothing to what this page shows already.
  stepsBtn.SetActive(param.steps.size() > 1);
  // Called once directly, so that text and button are right before the event arrives.
  HandleOnDailyActivityInfoUpdate();
  On(CommonEvent::ON_DailyActivityInfoUpdate, &DailyTaskRewardPageV2::HandleOnDailyActivityInfoUpdate);
  DailyActivityManager::RequestSpecialDailyActivityInfo(msg::DailyActivityModuleType::DAILY_PERSON_TASK);
}

void DailyTaskRewardPageV2::HandleOnDailyActivityInfoUpdate() {
  const auto tasks =
      DailyActivityManager::Instance().GetDailyActivityInfo(msg::DailyActivityModuleType::DAILY_PERSON_TASK);
  // Missing info counts as no turns left, which keeps the button disabled until an update says
  // otherwise.
  const int left = tasks ? int{tasks->leftTimes} : 0;
  leftTimeText = left;
  buttonAgain->SetInteractable(left > 0);
}

void DailyTaskRewardPageV2::OnButtonAgainClick() {
  Close();
  PersonTaskBook::Accept();
}

void DailyTaskRewardPageV2::ShowSteps() {
  const auto param = Param<DailyTaskRewardPageV2Param>();
  // The braces fill the parameter by position: the round's rewards first, then the steps.
  OpenPage<DailyTaskRewardPage>({param.loopRewardList, param.steps});
}
