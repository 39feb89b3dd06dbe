/*
 * Poses the camera every frame from the current camp's framing and the offsets, so that changed
 * settings take effect without a restart.
 */
#include "render/scene_art/battle_rig/ArtBattleCameraRemoteSkill.h"

static Class<ArtBattleCameraRemoteSkill> artRemoteSkillEntry{"ArtBattleCameraRemoteSkill",
                                                             {{"Reset", &ArtBattleCameraRemoteSkill::Reset}}};

void ArtBattleCameraRemoteSkill::OnFrame() {
  ArtCameraArgs{targetPos(), targetEuler(), targetDistance()}.Pose(*cameraAxis, *distanceTrans);
}
