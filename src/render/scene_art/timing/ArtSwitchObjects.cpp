/*
 * Once the delay since the last enabling has passed, sets the listed nodes that still exist active
 * or inactive, as the subclass chose.
 */
#include "render/scene_art/timing/ArtSwitchObjects.h"

static Class<ArtEnableObjects> enableObjectsEntry{"ArtEnableObjects"};
static Class<ArtDisableObjects> disableObjectsEntry{"ArtDisableObjects"};

void ArtSwitchObjects::OnFrame() {
  if (isDone || TheClock().time - _time <= delay) return;
  isDone = true;
  for (Node* object : *objects) {
    if (object) object->SetActive(switchesOn);
  }
}
