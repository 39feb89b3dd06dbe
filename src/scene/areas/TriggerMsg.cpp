#include "scene/areas/TriggerMsg.h"

#include "framework/events/EventManager.h"
#include "scene/Events.h"

void TriggerWatch::Test(bool isInside, std::string_view triggerName, SceneStateTyle style, GameObj& who) {
  using enum TriggerMsgId;
  const bool before = std::exchange(wasInside, isInside);
  if (!before && !isInside) return;
  const TriggerMsgId what = !isInside ? Exit : before ? Stay : Enter;
  EventManager::TriggerEvent(CommonEvent::On_TriggerMsg, TriggerMsg{std::string(triggerName), what, style, &who});
}
