/*
 * Adds pages to an `Online` test: assets, the start scene and the page factory are ready before
 * the connection is made. With `PICTURES` set, a display is opened and `Draw` saves images into
 * that folder; otherwise `Draw` does nothing.
 */
#include "kit/game/Paged.h"

#include "engine/bundles/Bundle.h"
#include "engine/device/Paths.h"
#include "engine/drawing/Display.h"
#include "engine/scenes/Scenes.h"
#include "kit/game/GivenAssets.h"
#include "ui/pages/PageFactory.h"

void GivenPages() {
  GivenAssets();
  const auto maps = Bundle::Open(ThePaths().Package() + "/android/maps.ab");
  ASSERT_TRUE(maps && LoadSceneNow("Start"));
  PageManager::Instance().Initialize();
  PageManager::Instance().SetPageFactory(std::make_unique<PageFactory>());
}

void Paged::SetUp() {
  ASSERT_NO_FATAL_FAILURE(GivenPages());
  if (getenv("PICTURES")) ASSERT_TRUE(Display::Open(Display::Kind::Picture));  // so that texts are laid out by fonts
  Online::SetUp();
}

void Paged::Draw(std::string_view name) {
  if (const char* folder = getenv("PICTURES")) EXPECT_TRUE(SavePicture(fmt::format("{}/{}.png", folder, name)));
}

void Paged::TearDown() {
  // Asks first, so that a test whose setup failed early does not create the manager here.
  if (PageManager::Exists()) {
    PageManager::Instance().ForgetMarkedHistory();
    PageManager::Instance().ClearCache();
  }
  Online::TearDown();
}
