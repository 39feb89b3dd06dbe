#include "kit/game/Paged.h"

#include "engine/bundles/Bundle.h"
#include "engine/device/Paths.h"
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
  Online::SetUp();
}

void Paged::TearDown() {
  if (PageManager::Exists()) PageManager::Instance().ClearCache();
  Online::TearDown();
}
