#include "features/town/widgets/BuyGift.h"

#include "common/PageShortcuts.h"
#include "data/common/Times.h"
#include "features/town/widgets/BuyGiftAppear.h"
#include "framework/time/ServerTimerTool.h"
#include "startup/telemetry/ServerDoPointManager.h"

static Class<BuyGift> buyGiftEntry{"BuyGift"};

void BuyGift::OnFrame() {
  const TimeSpan left = Data<BuyGiftAppear>().endTime - ServerTimerTool::CurrentUTCTime();
  if (left <= TimeSpan()) return node.SetActive(false);
  timeText = CommonMethod::TimeClockFormat(ToInt<int>(left.TotalSeconds()));
}

void BuyGift::OnClickBuyGift() {
  ServerDoPointManager::Instance().Send(NormalPointStepType::ChargeEntry, "RechargeTimeGift");
  CommonMethod::OpenRechargePageNew(RechargeEnum::Gift);
}
