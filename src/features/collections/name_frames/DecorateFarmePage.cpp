/*
 * Runs the tabs of the page and keeps at most one panel open behind them. OnCreate closes the
 * panels, DoOpen sets up the tabs and picks one, and the tab control reports the pick to CallBack,
 * which closes the former panel and opens the new one. Tab types count from 1, and the table of
 * tabs follows their order.
 */
#include "features/collections/name_frames/DecorateFarmePage.h"

#include "framework/switches/SwitchManager.h"

namespace {
PageClass<DecorateFarmePage> decorateFarmePageEntry{"DecorateFramePage", {.sleeps = true}};

// The first one is always open.
constexpr struct {
  // Type n reads entry n - 1, so the order here must follow the tab types: type 3 finds tabs[2],
  // the medals.
  const char *name, *switchName;
} tabs[] = {{"Name Frame", ""},           {"Avatar", "PersonalityModel"}, {"Medal", "Medal"},
            {"Chat Bubble", "MedalChat"}, {"Title", "MedalTitle"},        {"Login Announcement", "MedalMarquee"},
            {"Battle Scene", "FightMap"}};

bool IsOpen(int type) {
  return type == DecorateFarmePageManager::NAME_FRAME ||
         SwitchManager::Instance().GetSwitchStates(tabs[type - 1].switchName);
}
}

void DecorateFarmePage::OnCreate() {
  for (int type = 1; type <= std::ssize(tabs); ++type) {
    if (auto* panel = GetPanel(type)) panel->Close();
  }
}

void DecorateFarmePage::DoOpen() {
  QXPage::DoOpen();
  int wanted = std::max<int>(Param<Parameter>(), DecorateFarmePageManager::NAME_FRAME);
  // The captions and the callback are given once; later openings only renew which tabs show.
  if (!uiTab->IsInit()) {
    UITab::Captions names;
    for (const auto& tab : tabs) names.emplace_back(tab.name);
    uiTab->InitTab(std::move(names), {this, &DecorateFarmePage::CallBack});
  }
  if (wanted == DecorateFarmePageManager::PersonalityModel_FRAME && !::IsOpen(wanted)) {
    wanted = DecorateFarmePageManager::NAME_FRAME;
  }
  for (int type = 1; type <= std::ssize(tabs); ++type) uiTab->SetTabShow(type, ::IsOpen(type));
  uiTab->SwitchTab(wanted);
}

void DecorateFarmePage::CallBack(int index) {
  // exchange stores the new index and returns the old one, so a repeated pick ends here and the
  // open panel stays.
  if (std::exchange(curIndex, index) == index) return;
  if (curBasePanel) curBasePanel->Close();
  curBasePanel = GetPanel(index);
  if (curBasePanel) curBasePanel->Open();
}

DecorateFarmePanelBase* DecorateFarmePage::GetPanel(int type) const {
  switch (type) {
    case DecorateFarmePageManager::NAME_FRAME: return nameFrameContent.Get();
    case DecorateFarmePageManager::PersonalityModel_FRAME: return personalityModelContent;
    case DecorateFarmePageManager::Medal: return medalContent;
    case DecorateFarmePageManager::MedalChat: return medalChatContent;
    case DecorateFarmePageManager::MedalTitle: return medalTitleContent;
    case DecorateFarmePageManager::MedalMarquee: return medalMarqueeContent;
    case DecorateFarmePageManager::MedalSence: return medalSceneContent;
    default: return nullptr;
  }
}
