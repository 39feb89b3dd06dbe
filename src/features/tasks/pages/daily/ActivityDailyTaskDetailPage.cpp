/*
 * Carries the common course of the daily task detail pages. DoOpen clears the way, lets the
 * derived page begin its show and asks for the terms of Module(); the reply reaches the virtual
 * RefreshUI.
 */
#include "features/tasks/pages/daily/ActivityDailyTaskDetailPage.h"

#include "common/PageShortcuts.h"
#include "common/Walks.h"
#include "framework/switches/SwitchManager.h"
#include "ui/GlobalLazyMessageManager.h"

void ActivityDailyTaskDetailPage::DoOpen() {
  CommonMethod::StopTaskAutomation();
  // Comes before the switch is checked, so the hint goes away even if the page closes at once.
  HideHint();
  if (!SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_DailyTask)) {
    Close();
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("notopenyield");
  }
  BeginShow();
  On(&ActivityDailyTaskDetailPage::ReciveSCGetSpecialDailyActivityInfo);
  Ask(msg::CSGetSpecialDailyActivityInfo{.moduleType = Module()});
}

void ActivityDailyTaskDetailPage::ReciveSCGetSpecialDailyActivityInfo(const msg::SCGetSpecialDailyActivityInfo& reply) {
  // The reply's info and spInfo are dereferenced only after AreOffered has agreed to it.
  if (DailyTaskTerms::AreOffered(*this, reply)) RefreshUI(*reply.info, *reply.spInfo);
}

void ActivityDailyTaskDetailPage::RefreshUI(const msg::DailyActivityInfo& info,
                                            const msg::SpecialInformation& special) {
  terms->Show(info, special, CommonMethod::ParseItemBase(info.reward));
}

void ActivityDailyTaskDetailPage::OnExplainButtonClick() { CommonMethod::OpenExplainPage(Rules()); }
