#pragma once
#include "engine/cameras/Camera.h"

class BattleCameraOnArm;
class SkillCloseUpCamera;

// The rig's side of a close-up: it hands its camera, or one that the skill brings, to the caster's moving mount.
class BattleCameraRoundingSkillCloseup : public Component {
 public:
  void CreateSpecialCamera(const std::string& camUrl);
  void PlaySkillCloseUp(SkillCloseUpCamera& closeAni);
  void EndSkillCloseUp(const SkillCloseUpCamera& closeAni);
  void Reset();
  void Tick();

  Camera& GetCurrentCamera() const;
  bool IsInSkillCloseUp() const { return isInSkillCloseUp; }
  bool IsInSpecialCam() const { return isInSpecialCam && specialCameraCache; }

  void OnDestroy() override { GiveBackSpecialCamera(); }

 private:
  BattleCameraOnArm& Arm() const;
  void MountOn(Node& mount) const;
  void Convert2SpecialCamera();
  void Reset2MainCamera(bool isRevertProcess);
  void GiveBackSpecialCamera();

  bool isInSkillCloseUp = false, isInSpecialCam = false;
  Handle<SkillCloseUpCamera> skillCloseUpCamera;
  Handle<Camera> specialCameraCache;
};
