/*
 * Walks through the advice page by simulated presses: a tab, the header that unfolds an entry,
 * then the button that opens the heroes' page at its level-up part. Closing that page must uncover
 * the guide with the entry still unfolded.
 */
#include <gmock/gmock.h>

#include "features/formations/strong_guide/StrongGuidePage.h"
#include "features/heroes/UIFormationPage.h"
#include "kit/FindShown.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"

namespace {
struct StrongGuide : Paged {};

TEST_F(StrongGuide, UnfoldsAdviceAndLeadsToItsFeature) {
  GivenSamples();
  OpenPage("StrongGuidePage");
  Frames(3);
  Press("StrongGuidePage/tabs/0");
  // Picking a tab unfolds nothing by itself.
  Advance(0.5);
  EXPECT_FALSE(FindShown("StrongGuidePage/targetItem"));
  Press("StrongGuidePage/header");
  Frames(3);
  KeepPicture("strong_guide");
  Press("StrongGuidePage/goBtn");
  Frames(10, 0.1);
  const auto* heroes = PageManager::Instance().GetPage<UIFormationPage>();
  ASSERT_TRUE(heroes && heroes->IsOpen());
  EXPECT_EQ(heroes->CurSubType(), FormationType::LevelUp);

  ClosePage("UIFormationPage");
  Frames(10, 0.1);
  EXPECT_TRUE(FindShown("StrongGuidePage/targetItem")) << "the advice is there again as it was left";
}
}
