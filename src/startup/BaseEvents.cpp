#include "startup/BaseEvents.h"

#include "assets/AssetManager.h"
#include "common/Walks.h"
#include "data/activities/ActivityStaticData.h"
#include "engine/templates/Template.h"
#include "features/ships/FightCDScript.h"
#include "framework/core/Singleton_Enjin.h"
#include "framework/events/EventManager.h"
#include "protocol/Enumerations.h"
#include "scene/LogicBotManager.h"
#include "startup/Events.h"
#include "startup/loading/CountDown.h"
#include "startup/loading/LoadingPanel.h"
#include "ui/pages/PageManager.h"

static const LoginDataEntry<BaseEvents> baseEventsEntry;

static bool IsEncounter(const CountdownArgs& args) { return args.type == msg::CountDownType::FIELD_PVP_FIGHT; }

void BaseEvents::Listen() {
  if (const Handle panel = LoadingPanel::Instance()) {
    const auto show = [&](auto event, auto operation) {
      EventManager::AddEventListener(event, panel.Get(), operation);
      Lasting().Add([=] {  // as the game is quit, the panel goes first
        if (panel) EventManager::RemoveEventListener(event, panel.Get(), operation);
      });
    };
    show(CommonEvent::ShowLoading, &LoadingPanel::ShowLoading);
    show(CommonEvent::ShowFightLoading, &LoadingPanel::ShowFightLoading);
    show(CommonEvent::HideLoading, &LoadingPanel::HideLoading);
  }
  On(CommonEvent::ON_StartCountdown, &BaseEvents::OnStartCountdown);
  On(CommonEvent::ON_CountdownEnd, &BaseEvents::OnCountdownEnd);
  On(CommonEvent::ON_BreakCountdown, &BaseEvents::OnBreakCountdown);
  On(CommonEvent::ON_ForceEndCountdown, &BaseEvents::OnForceEndCountdown);
}

void BaseEvents::OnStartCountdown(const CountdownArgs& args) {
  if (IsEncounter(args)) return ShowEncounter(args.timeMillis);
  if (auto* countDown = CountDown::Instance()) countDown->Begin(args);
}

void BaseEvents::OnCountdownEnd(const CountdownArgs& args, CountdownEndType endType) {
  if (endType == CountdownEndType::Finish && IsEncounter(args)) RemoveEncounter();
  if (endType != CountdownEndType::Break) return;
  if (LogicBotManager::bottingState()) LogicBotManager::breakDownBotting();
  CommonMethod::StopTaskAutomation();
  Data<ActivityStaticData>().ClearStaticData();
}

void BaseEvents::OnBreakCountdown(int countdownType) {
  if (auto* countDown = CountDown::Instance()) countDown->BreakCountDown(countdownType);
}

void BaseEvents::OnForceEndCountdown(int countdownType) {
  if (auto* countDown = CountDown::Instance()) countDown->ForceEnd(countdownType);
  RemoveEncounter();
}

void BaseEvents::ShowEncounter(int timeMillis) {
  if (!countDownObj) {
    constexpr const char* path = "restobundle/Prefab/EncounterPlayer";
    const auto panel = AssetManager::Instance().LoadAssetImmediately<Template>(path);
    if (!panel) return;
    countDownObj = Copy(*panel, &PageManager::Instance().node);
    countDownObj->GetOrAdd<FightCDScript>().assetPath = path;
  }
  countDownObj->SetActive(true);
  countDownObj->Get<FightCDScript>()->ResetFightTipCD({}, timeMillis);
  removal.Stop();  // the end of an earlier encounter must not take this one's panel
  removal = CoroutineManager::Instance().Run(RemoveEncounterAfter(timeMillis / 1000 + 1));
}

Routine BaseEvents::RemoveEncounterAfter(int seconds) {
  co_await Seconds(static_cast<float>(seconds));
  Destroy(std::exchange(countDownObj, nullptr));
}

void BaseEvents::RemoveEncounter() {
  removal.Stop();
  Destroy(std::exchange(countDownObj, nullptr));
}
