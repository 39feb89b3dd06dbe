/*
 * Runs the page that both expeditions share, while a derived page sends the requests and passes
 * the replies to the Show methods here. Opening asks for the missions under way, and the first
 * reply chooses the tab; from then on the player's presses do. Each tab's content is made when it
 * is first shown and is filled from the replies. The last full reply stays in info, from which
 * OpenMission takes the counts for the mission's page.
 */
#include "features/expeditions/ExpeditionPage.h"

#include "common/PageShortcuts.h"
#include "features/expeditions/lists/ExpeditionContent.h"
#include "features/expeditions/missions/ExpeditionDetailPageParam.h"
#include "features/rewards/ShowReceived.h"
#include "ui/shared_pages/ExplainType.h"

using enum ExpeditionType;

void ExpeditionPage::OnCreate() {
  QXPage::OnCreate();
  // A press on the tab that is on switches it off: the player wants its missions anew.
  for (int i = 0; i < tabs.Count(); ++i)
    tabs[i].onChange.Add([this, i](bool isOn) {
      // A tab that goes off while another is on does nothing here, so that a change of tabs asks
      // only for the new one.
      if (isOn || std::ranges::none_of(tabs, [](const auto& tab) { return tab->On(); })) ClictTab(i);
    });
}

void ExpeditionPage::DoOpen() {
  QXPage::DoOpen();
  explain.SetActive(false);
  // Set before the question goes out, so that its reply finds it. ClictTab clears it, so a press
  // made before the reply arrives is not overruled.
  isFirstOpen = true;
  AskMissions(Doing);
}

void ExpeditionPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  if (curContent) curContent->CloseTab();
}

void ExpeditionPage::ClictTab(int tabIndex) {
  if (tabIndex < 0 || tabIndex >= std::ssize(contents)) return;
  isFirstOpen = false;
  ShowTab(static_cast<ExpeditionType>(tabIndex));
  AskMissions(curType);
}

void ExpeditionPage::ShowTab(ExpeditionType type) {
  static constexpr const char* outlines[] = {"restobundle/Pages/Quest", "restobundle/Pages/Accept"};
  const int index = std::to_underlying(type);
  curType = type;
  tabs[index].SetQuiet(true);
  if (curContent) curContent->CloseTab();
  // Where making the content fails, the handle stays empty, nothing is shown, and the next visit
  // to the tab tries again.
  if (!contents[index]) {
    const Node* made = MakeTabContent(*this, outlines[index], contentRoot);
    contents[index] = made ? made->Get<ExpeditionContent>() : nullptr;
  }
  curContent = contents[index];
  if (curContent) curContent->ShowTab(std::vector<Any>());
}

// What the server says.

void ExpeditionPage::ShowMissions(Info reply) {
  using enum msg::NewExpeditionState;
  info = std::move(reply);
  if (const auto limits = expedition.limitsAt(info.level)) levelText = T("numberLv", limits->levelName);
  if (std::exchange(isFirstOpen, false)) {
    const bool isAnyUnderWay = std::ranges::any_of(
        info.missions, [](const Mission& mission) { return mission->state == DOING || mission->state == FINISH; });
    // This reply is not drawn: ClictTab asks again for the other tab, and the answer to that fills
    // it. A mission whose rewards are already taken doesn't count as under way.
    if (!isAnyUnderWay) return ClictTab(std::to_underlying(Acceptable));
    ShowTab(Doing);
  }
  if (curContent) curContent->SetExpedition(info);
}

void ExpeditionPage::ShowOtherMissions(const Expedition::Missions& missions, int refreshCount) {
  if (curContent) curContent->SetOffers(missions, refreshCount);
}

void ExpeditionPage::ShowRewards(const ItemList& rewards) {
  ShowReceived(rewards);
  ShowProgress();
}

void ExpeditionPage::ShowProgress() {
  // The missions on offer are left as they are; those under way are asked for when their tab is
  // shown.
  if (curType == Doing) ShowAgain();
}

// What the player does.

void ExpeditionPage::OpenMission(const Mission& mission, bool displayOnly) const {
  OpenPage(expedition.missionPage, ExpeditionDetailPageParam{.mission = mission,
                                                             .todayAcceptNum = info.todayAcceptNum,
                                                             .level = info.level,
                                                             .doingMissionNum = info.doingMissionNum,
                                                             .displayOnly = displayOnly});
}

Routine ExpeditionPage::GiveUpIfSure(int64_t missionGuid) {
  const MessageBox question{.title = T("Tip"), .content = T("GiveUpExpedition"), .boxType = BoxType::TwoButtom};
  if (co_await Confirm(question)) AskToGiveUp(missionGuid);
}

void ExpeditionPage::OnHelpBtn() { CommonMethod::OpenExplainPage(ExplainType::Expedition); }
