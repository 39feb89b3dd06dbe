/*
 * Moves its node and the camera pin to the ship each frame; if ship or pin is missing, neither
 * moves.
 */
#include "render/ocean/SeaManager.h"

static Class<SeaManager> seaManagerEntry{"SeaManager"};

void SeaManager::OnFrame() {
  if (!bundlePlayer || !*cameraPin) return;
  node.SetPosition(bundlePlayer->Position());
  (*cameraPin)->SetPosition(bundlePlayer->Position());
}
