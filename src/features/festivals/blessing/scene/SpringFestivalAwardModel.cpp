/*
 * Reports a tap on a reward box. While enabled, each box hears the taps of the joystick, checks
 * whether its own nodes were hit, and then stores itself as the clicked box and raises an event.
 */
#include "features/festivals/blessing/scene/SpringFestivalAwardModel.h"

#include "engine/templates/Class.h"
#include "features/festivals/blessing/scene/TappedNode.h"
#include "features/festivals/Events.h"
#include "framework/events/EventManager.h"
#include "framework/input/Joystick.h"

static Class<SpringFestivalAwardModel> springFestivalAwardModelEntry{"SpringFestivalAwardModel"};

void SpringFestivalAwardModel::OnEnable() {
  const Callback<void()> onTap{this, &SpringFestivalAwardModel::OnTap};
  Joystick::CheckClickObj().Add(onTap);
  Lasting().Add([onTap] { Joystick::CheckClickObj().Remove(onTap); });
}

void SpringFestivalAwardModel::OnTap() {
  const Node* tapped = TappedNode();
  // Each enabled box gets the tap, so all but the one above the tapped node must drop it.
  if (!tapped || tapped->GetAbove<SpringFestivalAwardModel>() != this) return;
  // Stored before the event, so that its listeners can already read it.
  boxAwardClicked = node;
  EventManager::TriggerEvent(CommonEvent::SPRING_ON_CLICK_BOXMODEL);
}
