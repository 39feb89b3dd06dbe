#include "features/town/widgets/OnlineReward.h"

#include "data/common/Texts.h"
#include "features/town/widgets/OnlineRewardData.h"
#include "features/town/widgets/ViewTheRewardParams.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "protocol/welfare.h"
#include "tables/ItemStrings.h"
#include "tables/TableOnlineTimeReward.h"
#include "tables/TableTextBlo.h"
#include "ui/pages/PageManager.h"

static Class<OnlineReward> onlineRewardEntry{"OnlineReward"};

void OnlineReward::Refresh() {
  const int state = Data<OnlineRewardData>().onnlineActInfo;
  canGetReward = state == 0;
  cacheTime = -1;
  if (canGetReward) ShowReady();
  node.SetActive(state != -1);
}

void OnlineReward::OnFrame() {
  if (canGetReward) return;
  const auto& reward = Data<OnlineRewardData>();
  const TimeSpan left = reward.endTime - ServerTimerTool::CurrentUTCTime();
  if (left <= TimeSpan()) {
    canGetReward = true;
    return ShowReady();
  }
  const int64_t seconds = left.Ticks() / TimeSpan::PerSecond;
  if (std::exchange(cacheTime, seconds) == seconds) return;
  timeText = reward.TimeLeft();
  timeText->SetColor(CommonMethod::HexToColor("F6E744FF"));
}

void OnlineReward::ShowReady() {
  timeText = T("OnlineReward_CanGet");
  timeText->SetColor(CommonMethod::HexToColor("93F644FF"));
}

void OnlineReward::OnClickOnlineReward() {
  Tell(msg::CSGetOnlineTimeReward{.rewardId = Data<OnlineRewardData>().rewardId});
}

void OnlineReward::LookOnlineRewards() {
  const auto* row = tableOnlineTimeRewardDao.GetById(Data<OnlineRewardData>().rewardId);
  if (row) OpenPage("ViewTheReward", ViewTheRewardParams{.items = CommonMethod::ParseItemBase(row->reward)});
}
