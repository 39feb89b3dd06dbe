/*
 * Swaps in another camera for the rig and hides the one used until then.
 */
#include "battle/cameras/rigs/FixedBattleCamera.h"

#include "engine/templates/Class.h"

static Class<FixedBattleCamera> fixedCameraEntry{"FixedBattleCamera"};

void FixedBattleCamera::ChangeOutCamera(Camera* camera) {
  Camera* before = mainCamera();
  if (camera == before) return;
  if (before) before->node.SetActive(false);
  outCamera = camera;
}
