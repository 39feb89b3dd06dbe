/*
 * Shows what a finished dispatch brought. DoOpen reads one parameter block and hands its parts to
 * the setup methods for the player's bar, the heroes and the rewards. The rest depends on the task
 * type: a team task shows its finished count at once, while a loop task asks for the sweeps left
 * and fills them in when the update event comes. The again button closes this page and opens the
 * start page with the same task type.
 */
#include "features/tasks/pages/dispatch/DisPatchSuccessPage.h"

#include "data/common/Levels.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "features/tasks/DailyActivityManager.h"
#include "features/tasks/Events.h"
#include "features/tasks/pages/dispatch/DisPatchHeroExpItem.h"
#include "features/tasks/pages/rewards/RewardIconCell.h"

static PageClass<DisPatchSuccessPage> disPatchSuccessPageEntry{"DisPatchSuccessPage", PopUp};

DisPatchSuccessPageParam DisPatchSuccessPage::Sample() {
  return {.playerAddExp = 4000,
          .heroAddExp = 9000,
          .rewardList = CommonMethod::ParseItemBase("4,0,12000;1001,212001,6;1001,211002,3;1001,214011,1")};
}

void DisPatchSuccessPage::DoOpen() {
  QXPage::DoOpen();
  if (!Params().Is<DisPatchSuccessPageParam>()) return Close();
  const auto param = Param<DisPatchSuccessPageParam>();
  SetupPlayerExpUI(param.playerAddExp);
  SetupHeroExpList(param.heroAddExp);
  SetupRewardList(param.rewardList);

  // A team task can't be repeated from here, so its button is hidden rather than greyed out.
  againButton.SetActive(param.taskType != msg::TaskType::TEAMONE);
  if (param.taskType == msg::TaskType::TEAMONE) {
    sweepCountText = T("completeTaskCount");
    sweepLeftCountText = param.taskCount;
    EventManager::TriggerEvent(CommonEvent::TEAM_SWEEP_SUCCESS);
  } else if (param.taskType == msg::TaskType::LOOPONE) {
    // Subscribed before the request goes out, so that the update it brings finds a listener.
    On(CommonEvent::ON_DailyActivityInfoUpdate, &DisPatchSuccessPage::UpdateSweepLeftTimeUI);
    sweepCountText = T("text_dailysweep_lefttime");
    DailyActivityManager::RequestSpecialDailyActivityInfo(msg::DailyActivityModuleType::DAILY_PERSON_TASK);
  }
}

void DisPatchSuccessPage::SetupPlayerExpUI(int64_t playerAddExp) {
  // The player's data is taken to hold the gain already, so the bar starts at the total less the
  // gain. With a total of 5000 and a gain of 4000 it starts at 1000; with a gain of 6000 the start
  // stops at 0 and the bar gains 5000.
  const int64_t total = CommonMethod::ConvertToTotalPlayerLevelExp(Me().level, Me().exp);
  const int64_t start = std::max<int64_t>(total - playerAddExp, 0);
  const auto before = CommonMethod::ConvertFromTotalPlayerLevelExp(start, Me().level);
  playerExpWidget->ShowLevelUpEffect(before.level, ToInt(static_cast<double>(before.exp)),
                                     ToInt(static_cast<double>(total - start)), Me().level);
}

void DisPatchSuccessPage::SetupHeroExpList(int64_t heroAddExp) {
  heroExpScrollView->Show(Role().GetFormationHeros(), [heroAddExp](DisPatchHeroExpItem& item, const auto& hero) {
    item.SetData(*hero, heroAddExp);
  });
}

void DisPatchSuccessPage::SetupRewardList(const ItemList& rewardList) {
  rewardScrollView->Show(rewardList, [](RewardIconCell& cell, const auto& reward) { cell.icon = *reward; });
}

void DisPatchSuccessPage::UpdateSweepLeftTimeUI() {
  const auto& sweeps = DailyActivityManager::Instance().GetDailyActivitySpecialInfo();
  // Without sweep info the text stays as it was and the button is disabled.
  if (sweeps) sweepLeftCountText = int{sweeps->leftSweepTimes};
  againButton->SetInteractable(sweeps && sweeps->leftSweepTimes > 0);
}

void DisPatchSuccessPage::OnAgainButtonClick() {
  // Read before Close, so that nothing after it needs this page's parameters.
  const auto taskType = Param<DisPatchSuccessPageParam>().taskType;
  Close();
  if (!DailyActivityManager::Instance().CheckCanDoDailyTaskSweep(true)) return;
  OpenPage("DisPatchStartPage", DisPatchStartPageParam{.taskType = taskType});
}
