/*
 * Opens a war chess battle. An ordinary one goes straight on to the next state, while a duel runs
 * through timed steps: zoom the board behind clouds, place the duellists, switch to the battle
 * camera and play the left duellist's shot, then hand the camera to the arm and announce the
 * start. The progress of all this lives in duel, which Enter and Leave replace as a whole, so
 * nothing carries over to the next duel.
 */
#include "battle/entrance/EntranceStateWarChess.h"

#include "base/Clock.h"
#include "battle/BattleViewManager.h"
#include "battle/cameras/BattleCameraBase.h"
#include "battle/cameras/BattleCameraSelector.h"
#include "battle/Events.h"
#include "battle/flow/BattleViewCtrlWarChess.h"
#include "battle/units/BattleHero.h"
#include "battle/units/places/BattleHeroTransform.h"
#include "features/war_chess/camera/WarChessCameraInput.h"
#include "framework/events/EventManager.h"
#include "render/cameras/CameraTools.h"
#include "render/models/AniName.h"
#include "render/models/SailorAnimation.h"
#include "startup/loading/LoadingPanel.h"

namespace {
constexpr float duelZoomSeconds = 1, duelFadeSeconds = 0.3f;

SailorAnimation* LeftDuellistsAnimation(const WarChessModel& model) {
  const BattleHero* left = model.GetSinglePkHeroByCamp(FightCampEnum::Left);
  return left ? left->GetAnimationCtrl() : nullptr;
}

BattleHeros DuellistsOf(const WarChessModel& model) {
  BattleHeros duellists;
  // The list may hold empty places, which are dropped so that callers can use each entry without a
  // test.
  for (BattleHero* hero : model.warChessSinglePkData.singlePKHeros) {
    if (hero) duellists.push_back(hero);
  }
  return duellists;
}
}

WarChessModel& EntranceStateWarChess::Model() const {
  // The cast is to a reference, so this state under another kind of view controller throws
  // std::bad_cast.
  return dynamic_cast<BattleViewCtrlWarChess&>(viewCtrl).warChessModel;
}

void EntranceStateWarChess::Enter() {
  duel = Duel();
  if (!Model().IsSinglePK()) return NextState();
  duel.step = SinglePKStep::CameraZoom;
  EventManager::TriggerEvent(CommonEvent::ON_FIGHT_SPEED_SET, FightSpeedType::WAR_CHESS_X1);
}

void EntranceStateWarChess::Leave() {
  // The shot is released before duel is replaced, since the replacement drops the object that
  // would do it.
  if (duel.playCameraAni) duel.playCameraAni->UnLaod();
  duel = Duel();
}

void EntranceStateWarChess::Update() {
  const float seconds = TheClock().delta;
  // Runs before the step, so PlayFeature sees in the same frame that the shot is done.
  if (duel.playCameraAni) duel.playCameraAni->Update(seconds);
  switch (duel.step) {
    case SinglePKStep::CameraZoom: return Zoom();
    case SinglePKStep::CameraZoomWait: return WaitForZoom(seconds);
    case SinglePKStep::Ready: return GetReady(seconds);
    case SinglePKStep::CameraFeature: return PlayFeature(seconds);
    case SinglePKStep::Begin:
      EventManager::TriggerEvent(CommonEvent::ON_WC_SINGLE_PK_BEGIN, DuellistsOf(Model()));
      return NextState();
    case SinglePKStep::None: return;
  }
}

void EntranceStateWarChess::Zoom() {
  duel.step = SinglePKStep::CameraZoomWait;
  duel.showCloudDelay = SHOWCLOUDDELAY;
  if (auto* clouds = LoadingPanel::Instance()) clouds->ShowCloudMaskImmediately();
  auto& board = WarChessCameraInput::Instance();
  // The transform is marked before the zoom changes it.
  board.MarkCurrentTransform();
  board.Zoom(CAMERASCALE, {this, &EntranceStateWarChess::OnCameraZoomOverCallBack}, duelZoomSeconds);
}

// A board that is not shown never tells of its zoom's end.
void EntranceStateWarChess::WaitForZoom(float seconds) {
  duel.showCloudDelay -= seconds;
  // With isZoomed set, the wait ends once the cloud delay is used up. Otherwise it goes on for one
  // more second, the length of the zoom, and then ends without the callback.
  if (duel.showCloudDelay >= (duel.isZoomed ? 0 : -duelZoomSeconds)) return;
  duel.loadingDelay = LOADINGDELAY;
  duel.step = SinglePKStep::Ready;
  if (auto* clouds = LoadingPanel::Instance()) clouds->HiedCloudMaskImmediately();
}

void EntranceStateWarChess::GetReady(float seconds) {
  constexpr float patience = 6;
  duel.loadingDelay -= seconds;
  // The duellists are placed once, when two thirds of the delay have passed: with a delay of 3 s,
  // after 2 s. The exchange sits behind the time test, so the flag is not set too early.
  if (duel.loadingDelay < LOADINGDELAY / 3 && !std::exchange(duel.isPlaced, true)) PlaceDuellists();
  // The delay is a minimum. The shot also waits until a hero has an action to play.
  if (duel.loadingDelay < 0 && viewCtrl.isHaveHeroOnceAction()) return BeginFeature();
  // After 6 s below zero without such an action the duel goes to its result, so the screen does
  // not wait for ever.
  if (duel.loadingDelay < -patience) viewCtrl.Result();
}

void EntranceStateWarChess::PlaceDuellists() {
  const BattleHeros duellists = DuellistsOf(Model());
  std::vector<int64_t> uids;
  for (const BattleHero* hero : duellists) uids.push_back(hero->uid);
  EventManager::TriggerEvent(CommonEvent::ON_WC_SINGLE_PK_READY, uids);
  // Comes after the ready event, so its listeners have run before the positions are set.
  for (BattleHero* hero : duellists) hero->battleHeroTransform->ResetPosition();
}

void EntranceStateWarChess::BeginFeature() {
  duel.step = SinglePKStep::CameraFeature;
  CameraTools::Instance().SwitchBattleCamera(BattleCameraStyle::WarChess);
  auto* rig = BattleViewManager::battleCamera();
  // The camera was switched just above, so the rig fetched now has to be set up before its camera
  // is used for the shot.
  if (rig) rig->Init(&viewCtrl.manager.node);
  if (auto* animation = LeftDuellistsAnimation(Model())) {
    animation->CrossFade(AniName::ENTER, 0, duelFadeSeconds);
    // PlayFeature counts this length down to know when to go over to idle.
    duel.enterAniLength = animation->GetAniLength(AniName::ENTER);
  }
  BattleHero* left = Model().GetSinglePkHeroByCamp(FightCampEnum::Left);
  // The step is already set, so without a rig or a left duellist the duel goes on without a shot.
  if (!left || !rig) return;
  duel.playCameraAni.emplace().Play(*left, "show02_c", "restobundle/BattleDefaultRes/WarChess/warchess_bind_bh_cam",
                                    *rig->GetCurrentCamera());
}

void EntranceStateWarChess::PlayFeature(float seconds) {
  // Idle starts when the enter animation runs out, which may be before the shot ends. Later calls
  // have no effect because PlayIdle acts once.
  if ((duel.enterAniLength -= seconds) < 0) PlayIdle();
  if (duel.playCameraAni && !duel.playCameraAni->IsDone()) return;
  // Set before the early return below, so the duel begins even if there is no camera to hand over.
  duel.step = SinglePKStep::Begin;
  PlayIdle();
  auto* rig = BattleViewManager::battleCamera();
  const BattleHero* left = Model().GetSinglePkHeroByCamp(FightCampEnum::Left);
  if (!rig || !left) return;

  // The arm takes over the place at which the shot has ended.
  rig->SwitchBattleCameraState(BattleCameraState::Rounding);
  Node& camera = rig->GetCurrentCamera()->node;
  // Moving the parent to the camera and then clearing the camera's own offset leaves the picture's
  // place unchanged: a camera at (4, 6, -9) stays there, but its parent now stands there too. The
  // parent has to move first, or the camera's place would be lost.
  camera.Parent()->SetPosition(camera.Position());
  const Vec3 place = camera.Parent()->LocalPosition();
  camera.SetLocalPosition({});
  // The arm's offset from the left duellist: with the arm at x = 10 and the duellist at x = 4, x
  // is 6.
  Model().warChessSinglePkData.cam2targetSpace = place - left->node.LocalPosition();
}

void EntranceStateWarChess::PlayIdle() {
  // The flag makes the cross-fade happen once a duel, since PlayFeature calls this both when the
  // animation runs out and when the shot ends.
  if (std::exchange(duel.isPlayEnterAniFinish, true)) return;
  if (auto* animation = LeftDuellistsAnimation(Model())) animation->CrossFade(AniName::IDLE, 0, duelFadeSeconds);
}

void EntranceStateWarChess::NextState() {
  viewCtrl.SwitchState(viewCtrl.curRoundExport ? BattleStateEnum::RoundBegin : BattleStateEnum::HeroAttackWait);
}
