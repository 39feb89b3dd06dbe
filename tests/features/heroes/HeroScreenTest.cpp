#include <gmock/gmock.h>

#include "data/LoginData.h"
#include "data/player/PlayerRoleData.h"
#include "features/heroes/UIFormationPage.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"

namespace {
using testing::Contains;

struct HeroScreen : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
  void TearDown() override {
    PageManager::Instance().ClearCache();
    LoginData::EndSession();
    Paged::TearDown();
  }
  UIFormationPage& Open(UIFormationPageParam param = {.style = FormationStyle::SELF}) {
    OpenPage<UIFormationPage>(std::move(param));
    Frames(10, 0.1);
    return *PageManager::Instance().GetPage<UIFormationPage>();
  }
  void Tap(std::string_view path) {
    Press(path);
    Frames(10, 0.1);
  }
};

TEST_F(HeroScreen, ShowsTheCrew) {
  auto& page = Open();
  EXPECT_TRUE(Until([&] { return page.uiModelKit->LoadComplete(); }));
  Frames(3, 0.2);
  KeepPicture("hero_screen");
}
}
