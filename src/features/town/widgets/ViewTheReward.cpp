#include "features/town/widgets/ViewTheReward.h"

#include "features/town/widgets/OnlineRewardData.h"
#include "framework/time/ServerTimerTool.h"
#include "local_servers/state/Things.h"

static PageClass<ViewTheReward> viewTheRewardEntry{"ViewTheReward", PopUp};

ViewTheRewardParams ViewTheReward::Sample() { return {.items = sample::Rewards(0, 4), .normalPanel = true}; }

void ViewTheReward::DoOpen() {
  countsDown = false;
  if (!Params().Is<ViewTheRewardParams>()) return;
  const auto param = Param<ViewTheRewardParams>();
  countsDown = !param.normalPanel;
  confirmBtn.SetActive(!countsDown);
  timeObj.SetActive(countsDown);
  textTitle = T(countsDown ? "OnlineReward_Next" : "text_Maygetpage_title_loop_reward");
  content = param.items;
}

void ViewTheReward::OnFrame() {
  if (!countsDown) return;
  const auto& reward = Data<OnlineRewardData>();
  if (ServerTimerTool::CurrentUTCTime() >= reward.endTime) return Close();
  getRewardsCD = reward.TimeLeft();
}
