#include "features/town/left_bar/TownLeftInPrison.h"

#include "common/Walks.h"
#include "data/common/Times.h"
#include "features/prison/PrisonManager.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "protocol/bounty_and_prison.h"
#include "tables/TableConfig.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<TownLeftInPrison> townLeftInPrisonEntry{"TownLeftInPrison"};

void TownLeftInPrison::SetPrisonTime(const msg::SCPrisonInfo& info) {
  _endTime = ServerTimerTool::CurrentUTCTime() + ServerTimerTool::GetTimeSpan(info.prisonSurplusTime);
  inPrison = info.prisonSurplusTime != 0;
  if (!inPrison) return SetFree();
  ButtonEffect.SetActive(false);
  explain = T("Prison_HeldExplain", TableConfig::prisonTimeOfflineCount);
  PrisonManager::Instance().canPriosnOut = false;
}

void TownLeftInPrison::SetFree() {
  inPrison = false;
  ButtonEffect.SetActive(true);
  explain = T("OnClick_PrisonOut");
  prisonTime = "00:00:00";
  PrisonManager::Instance().canPriosnOut = true;
}

void TownLeftInPrison::OnFrame() {
  if (!inPrison) return;
  const Date now = ServerTimerTool::CurrentUTCTime();
  if (_endTime <= now) return SetFree();
  prisonTime = CommonMethod::TimeClockFormat(ToInt<int>((_endTime - now).TotalSeconds()));
}

void TownLeftInPrison::OnClickPrisonOut() {
  constexpr int gatekeeper = 479;
  CommonMethod::AutoGoToNpcAndClick(gatekeeper, AutoPathRule::DefaultRule);
}

void TownLeftInPrison::OnClickSaveSelf() {
  if (PrisonManager::Instance().canPriosnOut) {
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("InPrison_CanOut");
  }
  Tell(msg::CSPayForFreedom{.isPreview = 1});
}

template ClassInfo& ClassInfo::Of<TownLeftInPrison>();
