/*
 * Drives a close-up through its clips on a timer. PlaySkillCloseUp picks the skill's clip, named
 * with "_c", and starts the animator; OnFrame then tells the rig when to take the mount and when
 * to leave it, and calls back at the end. For a dying target a second clip can take over. The rig
 * reads the field of view from the same timer through GetCurrentCameraFov.
 */
#include "battle/cameras/close_ups/SkillCloseUpCamera.h"

#include "base/Clock.h"
#include "battle/cameras/BattleCameraBase.h"
#include "battle/cameras/close_ups/SkillSpecialViewCtrl.h"
#include "engine/templates/Class.h"

static Class<SkillCloseUpCamera> closeUpCameraEntry{"SkillCloseUpCamera"};

BattleCameraBase* SkillCloseUpCamera::battleCamera() const {
  const auto* view = node.GetAbove<SkillSpecialViewCtrl>();
  return view ? view->battleCamera.Get() : nullptr;
}

const SkillCloseUpCameraClip* SkillCloseUpCamera::FindClip(std::string_view clipName) const {
  const auto found = std::ranges::find(*allSkillCloseUpClips, clipName, &SkillCloseUpCameraClip::aniName);
  // An empty name finds nothing, so an empty nextClipAniName means no clip for the dying.
  return found == allSkillCloseUpClips->end() || clipName.empty() ? nullptr : &*found;
}

bool SkillCloseUpCamera::PlaySkillCloseUp(std::string_view aniName, bool isSpecialCam, bool isRevert, bool isDead,
                                          Callback<void()> onSkillCloseUpEnd) {
  const auto* mainClip = FindClip(std::string(aniName) + "_c");
  if (!mainClip) return false;
  onSkillCloseupEnd = std::move(onSkillCloseUpEnd);
  const auto* forTheDying = isDead ? FindClip(mainClip->nextClipAniName) : nullptr;
  endClip = forTheDying ? std::optional(*forTheDying) : std::nullopt;
  isSpecialCamera = isSpecialCam;
  isRevertProcess = isRevert;
  currentPhase = SkillCloseUpPhase::Main;
  PlayClip(*mainClip);
  return true;
}

void SkillCloseUpCamera::PlayClip(const SkillCloseUpCameraClip& clip) {
  curClip = clip;
  deltaTime = 0;
  // Cleared so that a second clip sends its own show event. isShowed is kept, so a camera already
  // on the mount stays there meanwhile.
  hasOpened = false;
  const auto hasClip = [&](const auto& controller) { return controller && controller->FindClip(clip.aniName); };
  // The clip may be in any of the merged controllers; if none has it, the animator keeps its
  // present one.
  const auto found = std::ranges::find_if(*allSkillCloseupCameras, hasClip);
  if (found != allSkillCloseupCameras->end()) animator->SetController(*found);
  animator->Play(clip.aniName, 0, 0);
}

void SkillCloseUpCamera::OnFrame() {
  if (currentPhase == SkillCloseUpPhase::None) return;
  deltaTime += TheClock().delta;
  if (currentPhase == SkillCloseUpPhase::Main && endClip && deltaTime >= curClip->nextClipTime) {
    currentPhase = SkillCloseUpPhase::End;
    return PlayClip(*endClip);
  }
  // With startTime 0.5, duration 2 and totalTime 3, the camera is taken at 0.5 and given back at
  // 2.5, and the close-up ends at 3.5. hasOpened keeps it from being taken again after 2.5.
  const float shown = deltaTime - curClip->startTime;
  if (shown >= 0 && !hasOpened) ShowCurClip();
  if (shown >= curClip->duration && isShowed) HideCurClip();
  if (shown >= curClip->totalTime) End();
}

void SkillCloseUpCamera::ShowCurClip() {
  isShowed = hasOpened = true;
  if (auto* rig = battleCamera()) rig->PushEvent(BattleCameraEvent::PlaySkillCloseUp{this});
}

void SkillCloseUpCamera::HideCurClip() {
  isShowed = false;
  if (auto* rig = battleCamera()) rig->PushEvent(BattleCameraEvent::EndSkillCloseUp{this});
}

void SkillCloseUpCamera::End() {
  if (isShowed) HideCurClip();  // the camera never stays on a unit
  currentPhase = SkillCloseUpPhase::None;
  // Emptied before the call, so the callback may start the next close-up.
  std::exchange(onSkillCloseupEnd, nullptr)();
}
