/*
 * Turns the three collider callbacks into one global event each; the collider is not passed on, so
 * listeners are not told what touched the volume.
 */
#include "render/triggers/AreaTrigger.h"

#include "engine/templates/Class.h"
#include "framework/events/EventManager.h"
#include "render/Events.h"

static Class<AreaTrigger> areaTriggerEntry{"AreaTrigger"};

void AreaTrigger::OnTriggerEnter(Collider&) { EventManager::TriggerEvent(CommonEvent::HOME_LAND_ENTER_TRIGGER); }
void AreaTrigger::OnTriggerStay(Collider&) { EventManager::TriggerEvent(CommonEvent::HOME_LAND_STAY_TRIGGER); }
void AreaTrigger::OnTriggerLeave(Collider&) { EventManager::TriggerEvent(CommonEvent::HOME_LAND_EXIT_TRIGGER); }
