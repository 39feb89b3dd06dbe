/*
 * Runs the page shown while the player walks on an island. Opening and reopening both go through
 * Come, which resumes the plot queue and refreshes task effects and red points; closing undoes
 * this by pausing the queue and hiding the effects. The buttons open other pages, ask to leave, or
 * move the strip of chat.
 */
#include "features/open_sea/hud/SeaAreaIslandPage.h"

#include "data/player/StaticData.h"
#include "features/chat/ChannelChatPageParam.h"
#include "features/open_sea/hud/SeaAreaConfigPanel.h"
#include "features/town/menu/ButtonAction.h"
#include "features/town/TownPage.h"
#include "scene/Events.h"
#include "ui/Events.h"
#include "ui/pages/SubContentTabPage.h"
#include "ui/red_points/RedPointCheckMethod.h"
#include "ui/red_points/RedPointComponent.h"

static const PageClass<SeaAreaIslandPage> seaAreaIslandPageEntry{
    "SeaAreaIslandPage", ScenePage, {{"OnButtonClick", &SeaAreaIslandPage::OnButtonClick}}};

void SeaAreaIslandPage::OnCreate() {
  values->pickFightMode = [this] { fightModelPanel->OpenPanel(); };
  // The strip starts low, so only the button that raises it is offered.
  down.SetActive(false);
  PinRedPoint(up->node, msg::RedPointType::TEAM_MESSAGE);
}

void SeaAreaIslandPage::DoOpen() {
  QXPage::DoOpen();
  leftBar->Show();
  PlayHideTween(false, false);
  Come();
}

void SeaAreaIslandPage::DoReopen() {
  QXPage::DoReopen();
  // Reopening skips the slide-in and the left bar's Show, which belong to DoOpen; it just makes
  // the node visible again.
  node.SetActive(true);
  Come();
}

void SeaAreaIslandPage::Come() {
  TownPage::ResumePlotQueue();
  TownPage::ShowAllTaskUIEffect();
  RedPointCheckMethod::CheckFormationRedPoint();
  EventManager::TriggerEvent(CommonEvent::On_ScenePlayerModeChange);
}

void SeaAreaIslandPage::DoClose(bool immediately) {
  leftBar->Hide();
  fightModelPanel->ClosePanel();
  TownPage::PausePlotQueue(*this);
  EventManager::TriggerEvent(CommonEvent::On_Hide_AllPlayingUIEffect);
  QXPage::DoClose(immediately);
}

void SeaAreaIslandPage::PlayHideTween(bool isHide, bool immediately) {
  Log::Info("the island's page {}{}", isHide ? "hides" : "shows", immediately ? " at once" : "");
  for (const auto* side : {&topSide, &leftSide, &bottomSide}) (*side)->Play(isHide);
  // The fight mode panel is closed along with the sides, and showing the page again does not bring
  // it back.
  if (isHide) {
    fightModelPanel->ClosePanel();
    HideUIModules();
  } else {
    ShowUIModules();
  }
}

void SeaAreaIslandPage::OnButtonClick(std::string name) { ButtonAction().CallAction(name); }

void SeaAreaIslandPage::OpenLog() {
  OpenPage("SailLogPage", SubContentTabPageParam{.tabId = Root().choices.seaAreaHandBookOpenId});
}

void SeaAreaIslandPage::OpenChat() {
  constexpr int positions = 4;
  OpenPage("UIChannelPage", ChannelChatPageParam{.donotShowExpression = positions});
}

void SeaAreaIslandPage::OpenBag() { OpenPage("BagPage"); }
void SeaAreaIslandPage::Leave() { Run(SeaAreaConfigPanel::AskToLeave()); }

void SeaAreaIslandPage::MoveChat(bool isUp) {
  constexpr float by = 120;
  up.SetActive(!isUp);
  down.SetActive(isUp);
  // The shift is relative: two raises in a row would add 240. Swapping the buttons first keeps
  // raising and lowering in turn.
  scroll->SetOffsetMax(scroll->OffsetMax() + Vec2{0, isUp ? by : -by});
  // Raising the chat clears the team message mark that OnCreate pinned to the button.
  if (isUp) ShowRedPoint(msg::RedPointType::TEAM_MESSAGE, false);
}
