/*
 * Puts the sample player into their own home land before a test begins: the ground is set, the
 * town is shown, its button is pressed and the fixture waits until the home is entered. The
 * accessors read the same singletons as the pages and the scene, so a test's changes there are
 * seen by the game code.
 */
#pragma once
#include "data/player/PlayerData.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/scene/HomeBuildingEntity.h"
#include "features/home_land/scene/HomeLandCameraController.h"
#include "features/home_land/scene/SceneHomeLand.h"
#include "features/town/buttons/TownAction.h"
#include "kit/game/InScene.h"
#include "local_servers/state/Home.h"
#include "render/cameras/CameraTools.h"
#include "ui/pages/PageManager.h"

// The sample player in their own home land, which they have entered from the town.
struct AtHome : InScene {
  void SetUp() override {
    // A fatal assertion only leaves the function it stands in, so this check is what stops here
    // when the base setup has failed.
    ASSERT_NO_FATAL_FAILURE(Paged::SetUp());
    GivenWorld(getenv("PICTURES") ? Ground::Drawn : Ground::Flat);
    GivenScene(town, getenv("PICTURES") ? Ground::Drawn : Ground::Flat);
    TownAction::Press("HomeLand");
    ASSERT_TRUE(UntilEntered());
    Frames(2);
  }
  void Visit(int64_t playerId) {
    Home().OnPreEnterHomeLand(playerId);
    ASSERT_TRUE(UntilEntered());
    Frames(2);
  }

  static HomeLandData& Home() { return HomeLandData::Instance(); }
  // Needs a home land to be the current scene, since the pointer is dereferenced unchecked.
  static SceneHomeLand& Scene() { return *SceneHomeLand::Current(); }
  static HomeLandCameraController& Overview() { return Home().homeLandCameraController(); }
  sample::Home& Server() { return server.Shared<sample::Home>(); }
  static bool IsOpen(std::string_view page) { return PageManager::Instance().IsOpen(page); }
  static bool IsFromAbove() {
    return CameraTools::Instance().CurrentCameraType() == CameraTools::CameraType::HomelandOverviewCamera;
  }
  void GoAbove() {
    Home().OnChangeHomelandView(false);
    Home().ResetHomelandOverviewCameraToStartPosition(false);
    Frames(2);
  }
  void Arrive() {
    ASSERT_TRUE(Until([] { return !Overview().isAutoMoving; }));
  }
};
