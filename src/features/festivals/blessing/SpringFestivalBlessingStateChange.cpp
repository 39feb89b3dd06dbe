/*
 * Moves the player between the home land, the tree's main page and the prize page. Going in, the
 * camera glides to the tree, and the page opens when it arrives; going out, the pages close at
 * once while a routine glides the camera back. Swap() holds the one running routine and the hold
 * that hides the players, since both must outlive the calls that start them. BlessPagesOpening in
 * BlessNetDataManager bars a new entry until the way back is finished.
 */
#include "features/festivals/blessing/SpringFestivalBlessingStateChange.h"

#include "features/festivals/blessing/BlessNetDataManager.h"
#include "features/festivals/blessing/scene/BlessSceneDataRoot.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/scene/HomeLandCameraController.h"
#include "framework/audio/AudioTool.h"
#include "framework/core/Singleton_Enjin.h"
#include "scene/auto_path/AutoPathHelper.h"
#include "scene/auto_path/AutoPathTargets.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneManager.h"
#include "startup/loading/Curtain.h"
#include "tables/TableConfig.h"
#include "tables/TableSceneClient.h"
#include "tables/TableSpringFestivalBlessingConfig.h"
#include "tables/TableSpringFestivalBlessingSceneConfig.h"
#include "ui/pages/PageManager.h"

using State = SpringFestivalBlessingStateChange;

namespace {
constexpr const char *mainPage = "SpringFestivalBlessingMainPage", *prizePage = "SpringFestivalBlessingPrizePage";
// The values serve as row ids in the blessing config table, where ChangeBlessCameraView looks up
// the camera's place, so they must match its rows.
enum View { MainView = 1, PrizeView };

// What goes on while pages close and open.
struct BlessSwap {
  Running running;
  Hold players;  // who are not to stand before the tree
  void Begin(Routine routine) {
    // Stops the earlier routine first, so that two of them cannot close and open pages against
    // each other.
    running.Stop();
    running = CoroutineManager::Instance().Run(std::move(routine));
  }
};
BlessSwap& Swap() { return The<BlessSwap>(); }

void Replace(const char* from, const char* to) {
  PageManager::Instance().ClosePage(from, true);
  OpenPage(to);
}

// Either turns the scene and the camera and changes the pages when the camera rests, or changes
// them behind a curtain. The curtain is also the way when there is no scene data. The page names
// are pointers to constants, so they stay valid across the waits.
Routine SwapPages(const char* from, const char* to, View view) {
  constexpr float behindMask = 0.2f;
  const auto& root = BlessNetDataManager::Instance().blessSceneData;
  if (root && *root->switchType == BlessSceneDataRoot::SwitchType::Camera) {
    State::ChangeBlessCameraView(view, {});
    if (view == PrizeView) {
      root->Rotation2BlessCard();
    } else {
      root->Rotation2Bless();
    }
    co_await Until([] { return !HomeLandData::Instance().IsHomeLandOverviewCameraMoving(); });
    Replace(from, to);
  } else {
    const Hold curtain = LowerCurtain();  // it rises also where another way is taken meanwhile
    // The pages change 0.2 seconds after the curtain is called, not at once.
    co_await Seconds(behindMask);
    Replace(from, to);
  }
}

// A camera that still moves refuses to turn back.
Routine GlideBack() {
  auto& home = HomeLandData::Instance();
  co_await Until([&home] { return !home.IsHomeLandOverviewCameraMoving(); });
  home.homeLandCameraController().ResetToSceneCameraLocation(
      [] { HomeLandData::Instance().OnChangeHomelandView(true); });
  co_await Until([&home] { return !home.IsHomeLandOverviewCameraMoving(); });
  // Cleared only when the camera is back, so Homeland2BlessPages turns down a new entry during the
  // glide.
  BlessNetDataManager::Instance().BlessPagesOpening = false;
}

std::string SceneBgm() {
  const auto& scene = SceneManager::Instance().currentScene;
  // Empty without a scene or its data; PlayBgmAudio then stops the music, and UnloadBgm does
  // nothing.
  return scene && scene->SceneData ? std::string(scene->SceneData->bgSound) : "";
}

void PlayBgmAudio(const std::string& name) {
  auto& audio = AudioTool::Instance();
  if (name.empty()) return audio.StopBackgroundMusic();
  // Music that is already playing runs on instead of starting from the beginning.
  if (audio.IsPlayingBackgroundMusic() && audio.GetCurrentBackgroundAudio() == name) return;
  audio.StopBackgroundMusic();
  audio.LoadAndPlayBackgroundMusic(name);
}

void UnloadBgm(const std::string& name) {
  if (!name.empty()) AudioTool::Instance().UnloadAudio(name);
}
}

void State::Homeland2Bless() {
  const auto* place = BlessNetDataManager::GetCurrentSceneConfig();
  if (!place) return;
  AutoPathHelper::PlayerAutoGotoTarget(AutoPathTargets::FromSceneArea(place->treeSceneAreaId),
                                       [](const AutoPathResult&) {
                                         // The walk takes time, so the player may have gone to
                                         // another's home land before it ends.
                                         if (HomeLandData::Instance().Camp != HomelandCamp::MySelf) return;
                                         Homeland2BlessPages(mainPage);
                                         PlayBlessBgm();
                                       });
}

void State::Homeland2BlessPages(const std::string& pageName) {
  auto& home = HomeLandData::Instance();
  if (BlessNetDataManager::Instance().BlessPagesOpening) return;
  home.OnChangeHomelandView(false);
  // The overview camera starts where the scene camera stands, so this has to come before the move,
  // or the glide would begin somewhere else.
  home.CopySceneCameraTransformToHomeLandOverviewCamera();
  home.SetJoystickEnable(false);
  PageManager::Instance().ClosePage("HomeLandRunMainPage", true);
  // The name is captured by value, because the callback may run after the caller's string is gone.
  ChangeBlessCameraView(MainView, [pageName] {
    OpenPage(pageName);
    BlessNetDataManager::Instance().BlessPagesOpening = true;
  });
  // The hold is kept in Swap() and not in a local, which would let go of the players when this
  // function returns; BlessPages2Homeland releases it.
  Swap().players = GamePlayerManager::Instance().HideAllPlayers();
}

void State::Bless2Homeland() {
  PlaySceneBgm();
  BlessPages2Homeland();
}

void State::BlessPages2Homeland() {
  Swap().players = {};
  // Comes before the closing: it stops a page swap still under way, which could otherwise open its
  // page after both were closed.
  Swap().Begin(GlideBack());
  // Either page may be open, as the player can leave from both.
  for (const char* page : {mainPage, prizePage}) PageManager::Instance().ClosePage(page, true);
  BlessNetDataManager::Instance().CloseCardSceneEffect();
}

void State::Bless2Prize() { Swap().Begin(SwapPages(mainPage, prizePage, PrizeView)); }
void State::Prize2Bless() { Swap().Begin(SwapPages(prizePage, mainPage, MainView)); }

void State::ChangeBlessCameraView(int cameraParamId, Callback<void()> moveEndCall, Callback<void()> moveUpdateCall) {
  auto& home = HomeLandData::Instance();
  const auto* view = tableSpringFestivalBlessingConfigDao.GetById(cameraParamId);
  // Without a row the camera stays put, but the end callback still runs, so a page that waits for
  // it opens all the same.
  if (!view) return moveEndCall();
  const auto& root = BlessNetDataManager::Instance().blessSceneData;
  // Camera and scene turn over the same time; without scene data the move takes 1 second.
  home.SetMoveHomeLandOverviewCameraDuration(root ? *root->blessRotationDuration : 1.f);
  home.MoveHomeLandOverviewCamera({view->cameraPositionX, view->cameraPositionY, view->cameraPositionZ},
                                  Quat::Euler({view->cameraRotationX, view->cameraRotationY, view->cameraRotationZ}),
                                  view->cameraFOV, std::move(moveEndCall), std::move(moveUpdateCall));
}

void State::PlaySceneBgm() {
  // The new music starts first, which stops the old, and only then is the old one unloaded.
  // PlayBlessBgm keeps the same order.
  PlayBgmAudio(SceneBgm());
  UnloadBgm(std::string(TableConfig::blessBgm));
}

void State::PlayBlessBgm() {
  PlayBgmAudio(std::string(TableConfig::blessBgm));
  UnloadBgm(SceneBgm());
}
