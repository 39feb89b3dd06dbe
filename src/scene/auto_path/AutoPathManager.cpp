#include "scene/auto_path/AutoPathManager.h"

#include "base/Log.h"
#include "framework/events/EventManager.h"
#include "network/modules/LogicModuleManager.h"

static const LogicModule autoPathManagerModule{LogicModule::AutoPath, nullptr, nullptr, [] { AutoPathManager::Instance().Reset(); }};

void AutoPathManager::SetPlayerAutoPathTarget(std::shared_ptr<AutoPathTarget> target, AutoPathCallback resultCallback,
                                              const AutoPathRule& rule) {
  ClearPlayerAutoPathTarget();
  trip = {std::move(target), std::move(resultCallback), rule};
  NOT_BUILT("the steps of a trip");
  EventManager::TriggerEvent(CommonEvent::On_PlayerAutoPathTargetChanged);
}

void AutoPathManager::SetPlayerAutoPathTargetArrived(const AutoPathResult& result) {
  const auto target = trip.target;
  std::exchange(trip.resultCallback, {})(result);
  EventManager::TriggerEvent(CommonEvent::On_PlayerAutoPathTargetResult, result);
  if (trip.target == target) ClearPlayerAutoPathTarget();  // unless the arrival began the next trip
}

void AutoPathManager::ClearPlayerAutoPathTarget() {
  trip = {};
  EventManager::TriggerEvent(CommonEvent::On_PlayerAutoPathTargetChanged);
}
