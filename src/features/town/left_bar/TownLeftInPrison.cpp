/*
 * Switches the panel between being held, with a countdown, and being free. Prison info without
 * time left and the end of the countdown both go through SetFree, which keeps the text, the effect
 * and PrisonManager in step.
 */
#include "features/town/left_bar/TownLeftInPrison.h"

#include "common/Walks.h"
#include "features/prison/PrisonManager.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "protocol/bounty_and_prison.h"
#include "tables/TableConfig.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<TownLeftInPrison> townLeftInPrisonEntry{"TownLeftInPrison"};

void TownLeftInPrison::SetPrisonTime(const msg::SCPrisonInfo& info) {
  inPrison = info.prisonSurplusTime != 0;
  if (!inPrison) return SetFree();
  // The message gives the time left in milliseconds, while the label wants the moment it ends:
  // 60000 left means one minute from now.
  const int64_t end = ServerTimerTool::CurrentUTCJavaTime() + info.prisonSurplusTime;
  prisonTime->CountTo(end, {}, {this, &TownLeftInPrison::SetFree});
  ButtonEffect.SetActive(false);
  explain = T("Prison_HeldExplain", TableConfig::prisonTimeOfflineCount);
  PrisonManager::Instance().SetTimeIsOver(false);
}

void TownLeftInPrison::SetFree() {
  inPrison = false;
  ButtonEffect.SetActive(true);
  explain = T("OnClick_PrisonOut");
  prisonTime->CountTo(0);
  PrisonManager::Instance().SetTimeIsOver(true);
}

void TownLeftInPrison::OnClickPrisonOut() {
  constexpr int gatekeeper = 479;
  CommonMethod::AutoGoToNpcAndClick(gatekeeper, AutoPathRule::DefaultRule);
}

void TownLeftInPrison::OnClickSaveSelf() {
  // Someone already free to go gets a tip; otherwise a preview request is sent.
  if (PrisonManager::Instance().canPriosnOut) {
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("InPrison_CanOut");
  }
  Tell(msg::CSPayForFreedom{.isPreview = 1});
}

template ClassInfo& ClassInfo::Of<TownLeftInPrison>();
