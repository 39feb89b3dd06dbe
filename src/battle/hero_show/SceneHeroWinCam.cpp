/*
 * Films the cheering hero with the battle's main camera and keeps the time. PlayWin poses the
 * model, starts a shot and stores its length with the two callbacks; OnFrame then counts up to
 * that length, calls for the sound on the way and reports the end. Init has to come first, as it
 * takes the animator and the camera's mount from the rig. If no shot can be made the length is 0,
 * and both callbacks come in the next frame.
 */
#include "battle/hero_show/SceneHeroWinCam.h"

#include "assets/load_events/AniCtrlLoadEvent.h"
#include "battle/BattleViewManager.h"
#include "battle/cameras/BattleCameraBase.h"
#include "battle/hero_show/SceneHeroShowKit.h"
#include "battle/results/WinAnimator.h"
#include "battle/units/Battlefield.h"
#include "queries/TableSailorModelBlo.h"
#include "render/models/AniName.h"
#include "render/models/SailorAnimation.h"

void SceneHeroWinCam::Init() {
  auto* rig = node.Get<WinAnimator>();
  if (!rig) return;
  animator = node.GetOrAdd<Animator>();
  cameraMounter = rig->cameraMounter.Get();
  // The rig's WinAnimator is switched off so that it does not run beside this component.
  rig->SetEnabled(false);
}

void SceneHeroWinCam::PlayWin(SceneHeroShowKit& heroKit, Callback<void()> winComplete, Callback<void()> winAudion) {
  ModelCell* model = heroKit.SceneHero ? heroKit.SceneHero->curModelCell.Get() : nullptr;
  // Reports the end at once, so the show does not wait for a shot that cannot come.
  if (!model) return winComplete();
  model->ResetModelBlendShape();
  model->ResetModelCellScale();
  winDuration = PlayShot(heroKit);
  if (SailorAnimation* body = model->GetAnimationCtrl()) {
    body->Play(WinAnimator::IsPlayShowAnimation() ? AniName::WIN : AniName::STANDFIGHT);
  }
  passTime = 0;
  isRunning = isAudio = true;
  winCompleteAction = std::move(winComplete);
  winAudionAction = std::move(winAudion);
}

float SceneHeroWinCam::PlayShot(SceneHeroShowKit& heroKit) {
  const BattleCameraBase* rig = BattleViewManager::battleCamera();
  Camera* main = rig ? rig->mainCamera() : nullptr;
  if (!main || !animator) return 0;
  if (WinAnimator::IsPlayShowAnimation()) return Play(heroKit, "win_c", *main);
  constexpr float framedHeight = 1.65f;  // of the figure that the rig's own shot is made for
  const float length = PlayDefault(heroKit, *main);
  // Moves the camera by the difference in height, once PlayDefault has mounted it: a hero of 1.85
  // raises it by 0.2, one of 1.45 lowers it by 0.2.
  main->node.SetLocalPosition({0, heroKit.SceneHero->Height() - framedHeight, 0});
  return length;
}

float SceneHeroWinCam::Play(SceneHeroShowKit& heroKit, std::string_view camAniName, Camera& cam) {
  const auto* model = TableSailorModelBlo::GetTableSailorModel(heroKit.SceneHero->defaultModelId);
  if (!model) return 0;
  const auto* shots = heroKit.loadEventManager.GetLoadEvent<AniCtrlLoadEvent>(ModelCell::AssetPath(*model, "_c"));
  if (!shots) return 0;
  animator->SetController(shots->GetAnimatorController());
  // The camera's own animator would otherwise go on beside the rig's, which now leads the camera.
  if (auto* own = cam.node.Get<Animator>()) own->SetEnabled(false);
  return PlayDefaultAni(heroKit, camAniName, cam);
}

float SceneHeroWinCam::PlayDefaultAni(SceneHeroShowKit& heroKit, std::string_view camAniName, Camera& cam) {
  // Called for placing the rig and mounting the camera; its length is dropped, since the clip
  // started next has its own.
  PlayDefault(heroKit, cam);
  animator->Play(camAniName, 0, 0);
  return animator->ClipLength(camAniName);
}

float SceneHeroWinCam::PlayDefault(SceneHeroShowKit& heroKit, Camera& cam) {
  Battlefield::Put(node, heroKit.node);
  camera.Mount(cam, node, *cameraMounter);
  return animator->State().length;
}

void SceneHeroWinCam::OnFrame() {
  constexpr float soundPart = 0.2f;
  // The sound comes after a fifth of the shot: with a length of 5, once passTime has reached 1.
  if (isAudio && winDuration * soundPart <= passTime) {
    isAudio = false;
    winAudionAction();
  }
  if (!isRunning || (passTime += TheClock().delta) < winDuration) return;
  // Cleared before the callback, so a callback that starts another win shot is not undone.
  isRunning = false;
  winCompleteAction();
}

void SceneHeroWinCam::OnDestroy() {
  if (!assetPath.empty()) AssetManager::Instance().UnloadAsset(assetPath);
}
