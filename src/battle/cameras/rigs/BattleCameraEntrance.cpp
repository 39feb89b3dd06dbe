/*
 * Starts the entrance flight: the main camera is hung on the animated enterCameraAxis, while
 * cameraAxis is put back on its own parent.
 */
#include "battle/cameras/rigs/BattleCameraEntrance.h"

#include "battle/cameras/BattleCameraBase.h"
#include "battle/units/Battlefield.h"
#include "engine/templates/Class.h"

static Class<BattleCameraEntrance> cameraEntranceEntry{"BattleCameraEntrance"};

void BattleCameraEntrance::Play() {
  constexpr std::string_view flight = "enterCommon";
  const BattleCameraBase& rig = GetBattleCameraCtrl();
  Battlefield::Put(rig.mainCamera()->node, enterCameraAxis->node);
  Battlefield::Put(*rig.cameraAxis, *rig.cameraAxis->Parent(), {}, Vec3::one);
  // If no positive length comes back, duration keeps its earlier value, 1 at first.
  if (const float length = enterCameraAxis->ClipLength(flight); length > 0) duration = length;
  enterCameraAxis->Play(flight, 0, 0);
}
