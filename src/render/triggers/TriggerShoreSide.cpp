#include "engine/templates/Class.h"
#include "render/triggers/CameraTrigger.h"

namespace {
// Marks the shore in scenes, and changes nothing.
class TriggerShoreSide : public CameraTrigger {
  void OnPlayerEnter(ActorRoot&) override { m_sended = true; }
  void OnPlayerExit() override { m_sended = false; }
};
}

static Class<TriggerShoreSide> triggerShoreSideEntry{"TriggerShoreSide"};
