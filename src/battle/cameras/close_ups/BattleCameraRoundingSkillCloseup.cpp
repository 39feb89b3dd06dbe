/*
 * Puts the rig's camera, or a special one spawned for the skill, on a close-up's mount and takes
 * it back afterwards. CreateSpecialCamera stores the special camera switched off, PlaySkillCloseUp
 * swaps it in if the close-up asks for one, and EndSkillCloseUp or Reset swaps back. During a
 * close-up, Tick copies its field of view to whichever camera is filming, so it has to run each
 * frame.
 */
#include "battle/cameras/close_ups/BattleCameraRoundingSkillCloseup.h"

#include "assets/AssetLoadHelper.h"
#include "battle/cameras/close_ups/SkillCloseUpCamera.h"
#include "battle/cameras/rounding/BattleCameraOnArm.h"
#include "battle/units/Battlefield.h"

// Node, camera and tag change together, so that a lookup by the MainCamera tag finds the one that
// films.
static void LetFilm(Camera& camera, bool films) {
  camera.node.SetActive(films);
  camera.SetEnabled(films);
  camera.node.SetTag(films ? "MainCamera" : "Untagged");
}

BattleCameraOnArm& BattleCameraRoundingSkillCloseup::Arm() const { return *node.Get<BattleCameraOnArm>(); }

Camera& BattleCameraRoundingSkillCloseup::GetCurrentCamera() const {
  return IsInSpecialCam() ? *specialCameraCache : Arm().mainCamera();
}

void BattleCameraRoundingSkillCloseup::CreateSpecialCamera(const std::string& camUrl) {
  auto* camera = AssetLoadHelper::Instance().SpawnBundleObject<Camera>(camUrl);
  if (!camera) return;
  constexpr int unseen = 1 << layers::UI | 1 << layers::FightBuffParticle | 1 << layers::FightBuffParticleHide;
  camera->SetDepth(-1);
  camera->SetMask(camera->Mask() & ~unseen);
  camera->SetOcclusion(false);
  camera->SetEnabled(false);  // until its close-up begins
  // This already gives a filming camera back, and the next call then finds nothing; that one is
  // for a special camera that never filmed.
  if (isInSpecialCam) Reset2MainCamera(false);
  GiveBackSpecialCamera();
  specialCameraCache = camera;
}

void BattleCameraRoundingSkillCloseup::PlaySkillCloseUp(SkillCloseUpCamera& closeAni) {
  // If no special camera could be spawned, the main one films the close-up.
  if (closeAni.IsSpecialCam() && specialCameraCache) Convert2SpecialCamera();
  MountOn(*closeAni.cameraMounter);
  isInSkillCloseUp = true;
  skillCloseUpCamera = closeAni;
}

void BattleCameraRoundingSkillCloseup::EndSkillCloseUp(const SkillCloseUpCamera& closeAni) {
  if (isInSpecialCam) Reset2MainCamera(closeAni.IsRevertProcess());
  // Comes after the swap, so that MountOn moves the main camera and not the special one.
  MountOn(Arm().distanceAxis());
  isInSkillCloseUp = false;
  skillCloseUpCamera = nullptr;
}

void BattleCameraRoundingSkillCloseup::Reset() {
  if (!std::exchange(isInSkillCloseUp, false)) return;
  Reset2MainCamera(false);
  skillCloseUpCamera = nullptr;
}

void BattleCameraRoundingSkillCloseup::Tick() {
  if (skillCloseUpCamera) GetCurrentCamera().SetFov(skillCloseUpCamera->GetCurrentCameraFov());
}

void BattleCameraRoundingSkillCloseup::MountOn(Node& mount) const {
  Battlefield::Put(GetCurrentCamera().node, mount);
  GetCurrentCamera().SetFov(Arm().defaultCameraFov);
}

void BattleCameraRoundingSkillCloseup::Convert2SpecialCamera() {
  LetFilm(*specialCameraCache, true);
  LetFilm(Arm().mainCamera(), false);
  isInSpecialCam = true;
}

void BattleCameraRoundingSkillCloseup::Reset2MainCamera(bool isRevertProcess) {
  // Read before the special camera is given back. Without a special camera there is no mount, and
  // isRevertProcess has no effect.
  const Node* mount = specialCameraCache ? specialCameraCache->node.Parent() : nullptr;
  if (mount && isRevertProcess) {  // the rounds go on from the close-up's last view
    // distanceAxis goes back onto cameraAxis first, so that moving cameraAxis to the mount's pose
    // carries it along.
    Battlefield::Put(Arm().distanceAxis(), Arm().cameraAxis());
    Arm().cameraAxis().SetPosition(mount->Position());
    Arm().cameraAxis().SetRotation(mount->Rotation());
  }
  GiveBackSpecialCamera();
  LetFilm(Arm().mainCamera(), true);
  Arm().mainCamera().SetFov(Arm().defaultCameraFov);
  isInSpecialCam = false;
}

void BattleCameraRoundingSkillCloseup::GiveBackSpecialCamera() {
  Camera* camera = std::exchange(specialCameraCache, nullptr);
  if (!camera) return;
  camera->node.SetTag("Untagged");
  AssetLoadHelper::Instance().UnspawnBundleObject(&camera->node);
}
