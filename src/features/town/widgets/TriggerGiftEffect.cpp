#include "features/town/widgets/TriggerGiftEffect.h"

#include "engine/routines/Routines.h"
#include "features/town/Events.h"
#include "framework/events/EventManager.h"
#include "ui/tweens/UGUITweens.h"

static Class<TriggerGiftEffect> triggerGiftEffectEntry{"TriggerGiftEffect"};

void TriggerGiftEffect::SetOpenObject(Node& button) {
  openIcon = &button;
  const Vec3 place = node.ToLocal(button.Position());
  flyEffect->GetOrAdd<UGUITweenPosition>().to = {place.x, place.y, 0};
}

void TriggerGiftEffect::FlayEffectPlay() { Run(SetEffectPlay()); }

Routine TriggerGiftEffect::SetEffectPlay() {
  co_await Seconds(1.5f);
  flyEffect.SetActive(true);
  co_await Seconds(1);
  if (openIcon) openIcon->SetActive(true);
  Destroy(&node);
  EventManager::TriggerEvent(CommonEvent::ACTIVITY_LIMITGIFTICON);
}
