/*
 * Runs the one beach that the drift bottle pages share, and decides when it is entered and left.
 * DoOpen notes the page as the latest and calls DoOpen0 only when the scene is there; DoClose
 * waits a frame and leaves the scene if the latest page is not open by then. On the beach itself,
 * routines move the bottle and the box with tweens and wait for fixed times beside them, so a
 * tween's length and the wait after it belong together.
 */
#include "features/mini_games/drift_bottle/DriftBottleBasePage.h"

#include "base/Clock.h"
#include "common/PageScene.h"
#include "framework/audio/AudioTool.h"
#include "framework/core/Singleton_Enjin.h"
#include "framework/core/Singleton_Plano.h"
#include "scene/SceneManager.h"
#include "startup/loading/Curtain.h"
#include "tables/TableSceneClient.h"
#include "ui/tweens/UGUITweens.h"

static Class<DriftBottleScene> driftBottleSceneEntry{"DriftBottleScene"};

namespace {
struct DriftBottleBeach : Singleton_Plano<DriftBottleBeach> {
  PageScene scene{"maps/02yewai/003_tolvane/600_piaoliuping_001"};
  Handle<DriftBottleBasePage> page;  // the last that was opened
};
DriftBottleBeach& Beach() { return DriftBottleBeach::Instance(); }
}

// --- the beach

void DriftBottleScene::OnCreate() {
  // Has to come before Reset, which puts the camera at farPlace.
  farPlace = sceneCamera->LocalPosition();
  Reset();
}

void DriftBottleScene::ShowThings(bool bottle, bool box) {
  piaoliupingObj.SetActive(bottle);
  treasureBoxObj.SetActive(box);
  shuihuaObj.SetActive(false);
  glow.SetActive(false);
}

void DriftBottleScene::Reset() {
  ShowThings(false, false);
  sceneCamera->SetLocalPosition(farPlace);
  isLajin = isAfloat = false;
}

void DriftBottleScene::OnFrame() {
  if (!isAfloat) return;
  // The difference is taken in double and only then narrowed, so the motion stays smooth after a
  // long session. The bottle rocks by 12 and 9 degrees and spins 20 degrees a second, about 132
  // degrees over the 6.6 seconds it is afloat.
  const auto time = static_cast<float>(TheClock().time - afloatSince);
  piaoliupingObj->SetLocalEuler({12 * std::sin(time * 1.7f), time * 20, 60 + 9 * std::sin(time * 2.3f)});
}

void DriftBottleScene::ShowPiaoliupingAnim(Callback<void()> onComplete) {
  drifting = Run(Drift(std::move(onComplete)));
}

Routine DriftBottleScene::Drift(Callback<void()> onComplete) {
  co_await Seconds(1);
  ShowThings(true, false);
  piaoliupingObj->SetLocalPosition(piaoliupingTrans->LocalPosition());
  isAfloat = true;
  afloatSince = TheClock().time;
  // Goes 60% of the way to the resting place but keeps the height of the start: from x 0 to x 10
  // the bottle floats to x 6, still at water level.
  const Vec3 ashore = Lerp(piaoliupingTrans->LocalPosition(), piaoliupingStandTrans->LocalPosition(), 0.6f);
  UGUITweenPosition::Begin(*piaoliupingObj, 6.1f, {ashore.x, piaoliupingTrans->LocalPosition().y, ashore.z});
  co_await Seconds(6.1f);
  shuihuaObj->SetLocalPosition(piaoliupingObj->LocalPosition());
  shuihuaObj.SetActive(true);
  co_await Seconds(0.5f);
  // Must be cleared before the rotation is, or OnFrame would tilt the bottle again in the next
  // frame.
  isAfloat = false;
  piaoliupingObj->SetLocalEuler({});
  UGUITweenPosition::Begin(*piaoliupingObj, 1.5f, piaoliupingStandTrans->LocalPosition());
  // Covers the 1.5 seconds of the tween and leaves the bottle lying there for as long again.
  co_await Seconds(3);
  {
    // The block limits the hold, so this routine no longer has the curtain when onComplete runs.
    const Hold curtain = LowerCurtain();
    co_await Seconds(0.5f);
  }
  Reset();
  onComplete();
}

void DriftBottleScene::MoveCamera(bool isNear, float seconds) {
  // Stores the new state and compares the old one: a camera already on that side gets no second
  // tween.
  if (std::exchange(isLajin, isNear) == isNear) return;
  UGUITweenPosition::Begin(*sceneCamera, seconds, isNear ? cameraNear->LocalPosition() : farPlace);
}

void DriftBottleScene::ShowTreasureAnim(bool isOpen) {
  // A drift still under way would go on to call Reset and hide the box.
  drifting.Stop();
  ShowThings(false, true);
  if (isOpen) {
    treasureBoxObj->Play("open", 0, 1);
  } else {
    treasureBoxObj->Play("stand");
  }
  glow.SetActive(isOpen);
  MoveCamera(true, isOpen ? 0 : 1.2f);
}

void DriftBottleScene::OnTreasureBoxOpen(Callback<void()> onComplete) { Run(OpenBox(std::move(onComplete))); }

Routine DriftBottleScene::OpenBox(Callback<void()> onComplete) {
  treasureBoxObj->Play("open");
  glow.SetActive(true);
  co_await Seconds(0.7f);
  onComplete();
}

void DriftBottleScene::OnTreasureBoxOpenComplete() {
  ShowThings(false, false);
  MoveCamera(false, 1);
}

// --- its pages

DriftBottleScene* DriftBottleBasePage::sceneLogic() {
  Node* performer = Beach().scene.Part("PiaoliupingScene");
  return performer ? performer->Get<DriftBottleScene>() : nullptr;
}

void DriftBottleBasePage::DoOpen() {
  QXPage::DoOpen();
  auto& beach = Beach();
  beach.page = this;
  if (beach.scene.IsThere()) return DoOpen0();
  beach.scene.Leave();  // it was still on its way for another page
  // The page stays blank until the scene has arrived, and DoOpen0 waits for the same moment.
  contentTrans.SetActive(false);
  beach.scene.Enter(*this, [this] {
    AudioTool::Instance().LoadAndPlayBackgroundMusic("Beach_saegull");
    contentTrans.SetActive(true);
    DoOpen0();
  });
}

// A page closes before the one that it leads to opens, in the same moment.
static Routine LeaveAfterLastPage() {
  // Gives the next page time to enter itself in Beach().page; without the wait the beach would be
  // left and loaded again between two pages.
  co_await NextFrame();
  if (!Beach().page || !Beach().page->IsOpen()) DriftBottleBasePage::UnloadSceneForce();
}

void DriftBottleBasePage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  // Started on the manager, so that the check does not depend on the page that is closing.
  CoroutineManager::Instance().Run(LeaveAfterLastPage());
}

void DriftBottleBasePage::UnloadSceneForce() {
  // Also keeps the music from being restarted when there was no beach to leave.
  if (!Beach().scene.IsEntered()) return;
  Beach().scene.Leave();
  const auto scene = SceneManager::Instance().currentScene;
  if (scene && scene->SceneData && !scene->SceneData->bgSound.empty())
    AudioTool::Instance().LoadAndPlayBackgroundMusic(std::string(scene->SceneData->bgSound));
}

bool DriftBottleBasePage::LeadsOn() {
  // The params double as the mark: the first call finds none and sets them, so later calls return
  // false, as does a page that was opened with params.
  if (!Params().IsNone()) return false;
  SetParams(true);
  return true;
}
