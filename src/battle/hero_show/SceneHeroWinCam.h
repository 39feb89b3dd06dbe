#pragma once
#include "battle/cameras/BorrowedCamera.h"
#include "engine/animation/Animator.h"

class SceneHeroShowKit;

// Beside the `WinAnimator` of a win rig, whose place it takes: flies the camera around the cheering hero on show.
class SceneHeroWinCam : public Component {
 public:
  void Init();
  void PlayWin(SceneHeroShowKit& heroKit, Callback<void()> winComplete, Callback<void()> winAudion);

  // Each answers how long the shot lasts.
  float Play(SceneHeroShowKit& heroKit, std::string_view camAniName, Camera& cam);  // one that the hero's model brings
  float PlayDefaultAni(SceneHeroShowKit& heroKit, std::string_view camAniName, Camera& cam);  // one of the rig's own
  float PlayDefault(SceneHeroShowKit& heroKit, Camera& cam);                                  // the one that it is in
  void Reset() { camera.GiveBack(); }
  void ResetParent() { camera.HangBack(); }
  void SetAssetPath(std::string path) { assetPath = std::move(path); }  // of which it holds a reference

  void OnFrame() override;
  void OnDestroy() override;

 private:
  float PlayShot(SceneHeroShowKit& heroKit);

  Handle<Animator> animator;
  Handle<Node> cameraMounter;
  BorrowedCamera camera;
  float winDuration = 0, passTime = 0;
  bool isRunning = false, isAudio = false;
  Callback<void()> winCompleteAction, winAudionAction;
  std::string assetPath;
};
