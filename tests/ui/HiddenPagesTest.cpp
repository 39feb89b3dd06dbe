#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "ui/pages/PageManager.h"

namespace {
struct HiddenPages : Paged {
  // All that it says in the end. A talk may begin in the middle of its opening.
  std::multiset<std::string> Read(const EnteredPage& page, std::optional<double> talkAfter) {
    constexpr double settled = 8;
    auto& pages = PageManager::Instance();
    OpenPage(page.name, page.Sample());
    if (talkAfter) {
      Advance(*talkAfter);
      pages.HideUI();
      Advance(1);
      pages.ShowUI();
    }
    Advance(settled);
    const auto texts = Texts();
    pages.ClearCache();
    Frames(2);
    return {texts.begin(), texts.end()};
  }
};
}

// Each shows what it has to say one after the other, or behind a mask.
TEST_F(HiddenPages, SayInTheEndWhatNobodyHasInterrupted) {
  GivenSamples();
  const auto entered = EnteredPages();
  for (const std::string_view name : {"RapidBattleResultPage", "ArenafastRewardPage", "ActivityCopySweepPage",
                                      "UIRankPage", "PokedexPropGetPage", "GetPage"}) {
    const auto* page = Find(entered, &EnteredPage::name, name);
    ASSERT_TRUE(page) << name;
    const auto undisturbed = Read(*page, {});
    EXPECT_FALSE(undisturbed.empty()) << name;
    for (const double after : {0.05, 0.5, 1.5}) EXPECT_EQ(Read(*page, after), undisturbed) << name << after;
  }
}
