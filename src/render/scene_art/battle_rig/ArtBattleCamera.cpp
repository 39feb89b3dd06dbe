/*
 * Switches a battle camera rig between its three framings. Each play method enables one framing
 * component and disables the others through Choose, then starts or resets the chosen one. The
 * controller copies the rig and a ground below its own node at start, and keeps a handle to the
 * rig's camera component.
 */
#include "render/scene_art/battle_rig/ArtBattleCamera.h"

#include "render/tools/TransformEx.h"

static Class<ArtBattleCamera> artBattleCameraEntry{"ArtBattleCamera",
                                                   {{"PlayEntrance", &ArtBattleCamera::PlayEntrance},
                                                    {"PlayRounding", &ArtBattleCamera::PlayRounding},
                                                    {"PlayRemoteSkill", &ArtBattleCamera::PlayRemoteSkill}}};
static Class<ArtBattleCameraCtrl> artBattleCameraCtrlEntry{"ArtBattleCameraCtrl"};
static Class<ArtBattleCameraResult> artBattleCameraResultEntry{"ArtBattleCameraResult"};

bool ArtBattleCamera::Choose(const Component* framing) const {
  for (Component* each : std::initializer_list<Component*>{*entraceLogic, *roundingLogic, *removeSkillLogic}) {
    if (each) each->SetEnabled(each == framing);
  }
  // A null framing disables all that are linked and yields false, so a play method whose link is
  // empty leaves the rig without an active framing.
  return framing;
}

void ArtBattleCamera::PlayEntrance() {
  if (Choose(*entraceLogic)) (*entraceLogic)->Play();
}

void ArtBattleCamera::PlayRounding() {
  if (Choose(*roundingLogic)) (*roundingLogic)->Reset();
}

void ArtBattleCamera::PlayRemoteSkill() {
  if (Choose(*removeSkillLogic)) (*removeSkillLogic)->Reset();
}

void ArtBattleCameraCtrl::OnStart() {
  if (*cameraPrefab) {
    Node& rig = Copy(**cameraPrefab, &node);
    TransformEx::PlaceInParent(rig);
    artBattleCamera = rig.Get<ArtBattleCamera>();
  }
  if (*ground) TransformEx::PlaceInParent(Copy(**ground, &node));
}
