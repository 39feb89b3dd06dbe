/*
 * Turns entering and leaving trigger areas into pages, tips and leave to change ships. Pages go
 * through Reach, which opens them through Offer if the scene is running and otherwise keeps the
 * request in early until On_SceneEntered. Begin and End frame one stay in a scene, and SeaAreaNet
 * calls both.
 */
#include "features/open_sea/SeaAreaSceneTriggerCtrl.h"

#include "base/Text.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/open_sea/Events.h"
#include "features/open_sea/KraPlayerData.h"
#include "framework/events/EventManager.h"
#include "protocol/Enumerations.h"
#include "render/Events.h"
#include "scene/areas/TriggerMsg.h"
#include "scene/Events.h"
#include "scene/SceneManager.h"
#include "startup/loading/CountDown.h"
#include "tables/TableTextBlo.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

void SeaAreaSceneTriggerCtrl::Begin() {
  // Ends the last stay first, so that handlers are not doubled and neither a kept page nor the
  // leave to change ships is carried over.
  End();
  On(CommonEvent::On_TriggerMsg, &SeaAreaSceneTriggerCtrl::OnTrigger);
  On(CommonEvent::On_SceneTriggerPageOpen, &SeaAreaSceneTriggerCtrl::Reach);
  On(CommonEvent::On_SceneTriggerShowTips, [](const std::string& title, const std::string& text) {
    MessageBoxManager::CreatePopupWordTipHaveTitle(T(title), T(text));
  });
  On(CommonEvent::ON_SA_SHOW_CHANGE_SHIP, [](const std::string& state) {  // raised by triggers of scenes
    SetCanChangeShip(state == "open");
  });
  On(CommonEvent::On_SceneEntered, [this] {
    // The exchange empties early before the page is offered, so a later scene entry does not offer
    // it again.
    if (const auto reached = std::exchange(early, {})) Offer(reached->first, reached->second);
  });
}

void SeaAreaSceneTriggerCtrl::End() {
  Lasting().End();
  early.reset();
  KraPlayerData::Instance().CanChangeShip = false;
}

void SeaAreaSceneTriggerCtrl::OnTrigger(const TriggerMsg& told) {
  const bool isEntry = told.msgId == TriggerMsgId::Enter;
  // Messages other than entry and exit leave the permission as it was.
  if (told.triggerName == "ChangeShip" && (isEntry || told.msgId == TriggerMsgId::Exit)) SetCanChangeShip(isEntry);
  // "OpenPage:SeaAreaDockPage:IsCanGetPower=1" gives the page SeaAreaDockPage and the option
  // IsCanGetPower=1. With two parts the option is empty; a fourth part is ignored.
  const auto steps = text::Split(told.triggerName, ":");
  if (isEntry && steps.size() >= 2 && steps[0] == "OpenPage")
    Reach(std::string(steps[1]), std::string(steps.size() > 2 ? steps[2] : ""));
}

void SeaAreaSceneTriggerCtrl::Reach(const std::string& page, const std::string& option) {
  const auto scene = SceneManager::Instance().currentScene;
  if (scene && scene->sceneState == SceneState_LogicRun) return Offer(page, option);
  // Just one request is kept: a second one before the scene is entered replaces the first.
  early.emplace(page, option);
}

// The first time ever it is there at once; later on the player may still turn round.
void SeaAreaSceneTriggerCtrl::Offer(const std::string& page, const std::string& option) {
  // Page and option are captured by value, because the countdown calls this after the arguments
  // are gone.
  const auto open = [=] { OpenPage(page, option); };
  constexpr auto wasHere = "reachedWharfAndTipOpened";
  auto& flags = QxGuideFlagManager::Instance();
  auto* countDown = CountDown::Instance();
  // Without a countdown to show, the page also opens at once, so the request is not lost.
  if (!flags.GetFlagValue(wasHere) || !countDown) {
    flags.SetFlagValue(wasHere, true, true);
    return open();
  }
  countDown->Begin(
      {.type = msg::CountDownType::TRANSFER_SCENE, .timeMillis = 2500, .showMask = true, .onFinishCallback = open});
}

void SeaAreaSceneTriggerCtrl::SetCanChangeShip(bool value) {
  // Stored before the event, so listeners that read CanChangeShip get the new value.
  KraPlayerData::Instance().CanChangeShip = value;
  EventManager::TriggerEvent(CommonEvent::ON_SA_CHANGESHIP_STATE);
}
