#pragma once
#include "engine/animation/Animator.h"

class BattleCameraBase;

struct SkillCloseUpCameraClip {
  std::string aniName{};
  float startTime = 0;                // from then on the camera is on the mount
  float duration = 0, totalTime = 0;  // from `startTime` until it goes back, and until the close-up is over
  Curve fovCurve{.keys = {{0, 45}}};
  std::string nextClipAniName{};  // takes over where the target dies
  float nextClipTime = 0;
};

// Moves a mount through the shot of a skill, and tells the battle's rig when to put its camera there.
class SkillCloseUpCamera : public Component {
 public:
  enum class SkillCloseUpPhase { None, Main, End };

  Needs<Animator> animator{this};
  Ui<Node> cameraMounter{this, "cameraMounter"};
  Setting<std::vector<std::shared_ptr<const Controller>>> allSkillCloseupCameras{this, "allSkillCloseupCameras"};
  Setting<std::vector<SkillCloseUpCameraClip>> allSkillCloseUpClips{this, "allSkillCloseUpClips"};

  // False, and nothing changes, for a skill without a shot.
  bool PlaySkillCloseUp(std::string_view aniName, bool isSpecialCam, bool isRevert, bool isDead,
                        Callback<void()> onSkillCloseUpEnd);
  bool IsHaveSkillCloseUp(std::string_view aniName) const { return FindClip(std::string(aniName) + "_c"); }
  const SkillCloseUpCameraClip* FindClip(std::string_view clipName) const;
  float GetCurrentCameraFov() const { return curClip ? curClip->fovCurve.At(deltaTime) : 45; }
  bool IsSpecialCam() const { return isSpecialCamera; }
  bool IsRevertProcess() const { return isRevertProcess; }

  void ShowCurClip();
  void HideCurClip();
  void End();
  void OnFrame() override;

 private:
  BattleCameraBase* battleCamera() const;
  void PlayClip(const SkillCloseUpCameraClip& clip);

  std::optional<SkillCloseUpCameraClip> curClip, endClip;
  float deltaTime = 0;
  bool isShowed = false, hasOpened = false, isSpecialCamera = false, isRevertProcess = false;
  SkillCloseUpPhase currentPhase = SkillCloseUpPhase::None;
  Callback<void()> onSkillCloseupEnd;
};
