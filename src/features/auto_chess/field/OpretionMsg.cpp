/*
 * Turns a board message into an event, so senders need no link to the field.
 */
#include "features/auto_chess/field/OpretionMsg.h"

#include "features/auto_chess/Events.h"
#include "framework/events/EventManager.h"

void PushOpretion(const OpretionMsg& message) { EventManager::TriggerEvent(CommonEvent::PUSH_GAMEFIELD_MSG, message); }
