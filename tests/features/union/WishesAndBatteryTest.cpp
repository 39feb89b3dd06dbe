/*
 * Drives the union's wish page and battery page by taps, against a sample server that remembers
 * the requests it gets. The fixture loads the samples first; a test then opens a page, lets 0.3
 * seconds pass and compares texts, buttons and player data with the last request. An empty Last
 * shows that a tap was stopped before it reached the server.
 */
#include <gmock/gmock.h>

#include "data/player/StaticData.h"
#include "data/union/UnionData.h"
#include "features/union/battery/BatterySkillCell.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/TapAndRead.h"
#include "protocol/union.h"
#include "protocol/union_buildings.h"
#include "tables/TableTextBlo.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;

struct ManorPagesTest : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
  void Open(const std::string& page) {
    OpenPage(page);
    Advance(0.3);
  }
  bool IsTold(const std::string& text) {  // tips come one after the other
    return Until([&] { return std::ranges::count(Texts(), text) > 0; }, 8);
  }
};

TEST_F(ManorPagesTest, AWishIsMadeOnceADay) {
  Open("UFSupplicationPage");
  Tap("prayBtn");
  Tap("UFDonatePage/cell(Clone)/card");
  Tap("BtnOK");
  EXPECT_EQ(server.Last<msg::CSUnionPray>()->prayFragId, 310011);
  EXPECT_FALSE(PageManager::Instance().IsOpen("UFDonatePage"));
  EXPECT_TRUE(FindShown("signSelf"));
  Tap("prayBtn");
  EXPECT_THAT(Texts(), Contains(T("UFSuppTips", "Fragment of Sefa", 6)));
}

TEST_F(ManorPagesTest, OnlyWhatCanBeSparedIsGiven) {
  constexpr int fragment = 310011, given = 2;
  auto& me = sample::PlayerOf(server);
  // Takes whatever exceeds two, so the outcome does not hang on the sample's stock: of 10 held, 10
  // - 2 = 8 go and 2 remain.
  me.Take(sample::Item(fragment, static_cast<int>(me.Count(sample::Item(fragment))) - given));
  Open("UFSupplicationPage");
  Tap("cell(Clone)/donateBtn");
  EXPECT_TRUE(IsTold(T("Union_Frag_NotEnough"))) << "the last ones are kept";
  EXPECT_FALSE(server.Last<msg::CSUnionPrayGive>());

  // With a third fragment the same button asks first. The toggle stores its choice even though the
  // question is cancelled, so the next tap sends at once.
  me.Give(sample::Item(fragment));
  Frames(2);
  Tap("cell(Clone)/donateBtn");
  Press("toggle");
  Tap("BtnCancel");
  EXPECT_FALSE(server.Last<msg::CSUnionPrayGive>());
  EXPECT_TRUE(Root().choices.isMarkedSupplicationTips);
  Tap("cell(Clone)/donateBtn");
  EXPECT_TRUE(server.Last<msg::CSUnionPrayGive>()) << "no question any more";
  EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
}

TEST_F(ManorPagesTest, SkillsOfTheBatteryAreSwitchedWithinItsLimit) {
  Open("UnionBatteryPage");
  Tap("skillToggle");
  const auto cells = FindShown("batterySkill")->GetAllBelow<BatterySkillCell>();
  const auto choose = [&](size_t i) { Tap(*cells[i]->node.Find("card")); };
  choose(1);
  EXPECT_THAT(Texts(), Contains(T("Activation")));
  Tap("actionBtn");
  EXPECT_EQ(server.Last<msg::CSActiveBatterySkill>()->batterySkillId, 102);
  EXPECT_THAT(Texts(), Contains(T("Disable")));
  EXPECT_TRUE(cells[1]->IsActiveSkill());
  Tap("actionBtn");
  EXPECT_FALSE(cells[1]->IsActiveSkill());

  // An earlier request would still count as the last one and spoil the check that a locked skill
  // sends nothing.
  server.Forget();
  choose(4);
  EXPECT_THAT(Texts(), Contains(T("UnionBatteryLevel", 5)));
  Tap("actionBtn");
  EXPECT_FALSE(server.Last<msg::CSActiveBatterySkill>()) << "it is locked";
  // The rank changes under an open page, so the skill is chosen again to have its button judged
  // anew.
  Data<UnionData>().identity = msg::UnionPlayerType::UNION_MEMBER;
  choose(1);
  EXPECT_FALSE(FindShown("actionBtn"));
}
}
