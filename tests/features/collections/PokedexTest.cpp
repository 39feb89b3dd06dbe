/*
 * Opens the pokedex page before each test and checks its tabs, groups, hero cells and the page of
 * sets. The selected group is remembered per tab and across a visit to the hero screen, but not
 * after everything has been closed.
 */
#include "features/collections/pokedex/PokedexPage.h"
#include "features/heroes/UIFormationPageParam.h"
#include "features/player/CaptainTest.h"
#include "framework/audio/AudioTool.h"

namespace {
using testing::AllOf;
using testing::Contains;
using testing::HasSubstr;

struct Pokedex : CaptainTest {
  void SetUp() override {
    CaptainTest::SetUp();
    AudioTool::Instance().InitAudio();
    Open("PokedexPage");
    Advance(0.5);
  }
  // Counts the toggles beside each other under the parent of the groups node, so the index is
  // their order on screen.
  static const Toggle& Group(size_t index) {
    return *FindShown("PokedexPage/groups")->Parent()->GetAllBelow<Toggle>().at(index);
  }
};

TEST_F(Pokedex, EachTabRemembersItsGroup) {
  Press(Group(1));
  auto* tabs = FindShown("tags")->Get<UITab>();
  tabs->SwitchTab(2);
  Frames(2);
  EXPECT_THAT(Texts(), Contains("【Harbour crew】"));
  tabs->SwitchTab(1);
  Frames(2);
  EXPECT_TRUE(Group(1).On());
}

TEST_F(Pokedex, AHeroLeadsToTheHeroScreenAndBack) {
  const auto lookAtHero = [this] {
    Press(Group(1));
    Press(*FindShown("PokedexPage/heroes")->GetAllBelow<EachPokedexPreviewCell>().at(0));
    Advance(0.5);
    ASSERT_TRUE(PageManager::Instance().IsOpen("UIFormationPage"));
  };
  lookAtHero();
  ClosePage("UIFormationPage");
  Advance(0.5);
  EXPECT_TRUE(Group(1).On()) << "where it was left";

  lookAtHero();
  PageManager::Instance().ForceCloseAllUI();
  Open("PokedexPage");
  Advance(0.5);
  EXPECT_TRUE(Group(0).On()) << "it was asked for anew";
}

TEST_F(Pokedex, FiguresHaveAStoryOnceTheirChapterIsOver) {
  // Presses the first cell with this name and does nothing if there is none, in which case the
  // checks that follow fail.
  const auto press = [this](std::string_view name) {
    for (auto* cell : FindShown("PokedexPage/heroes")->GetAllBelow<EachPokedexPreviewCell>())
      if (TextOf(*cell, "NameText") == name) return Press(*cell);
  };
  Press(Group(3));
  press("The Grey Pilot");
  // This figure's chapter is not over yet, so a tip takes the place of the story.
  EXPECT_THAT(Tips(), Contains("You meet them in chapter 2"));
  press("Smith Garda");
  Advance(0.5);
  EXPECT_THAT(Texts(), Contains(HasSubstr("Her hammer is called Beatrice.")));
}

TEST_F(Pokedex, SetsTellWhoIsMissingAndWhatTheyAreWorth) {
  Tap("collectBtn");
  // Names are coloured as on the catalogue cards: green for those in the crew, red for those
  // missing.
  EXPECT_THAT(Texts(), Contains(AllOf(HasSubstr("<color=#5C8016FF>Mira Castell</color>+"), HasSubstr("Joran Pike"))));
  EXPECT_THAT(Texts(), Contains(HasSubstr("<color=#D2575AFF>Captain Sable</color>")));
  EXPECT_FALSE(FindShown("m_SubItemRoot"));
  // The details of a set stay hidden until its item is pressed.
  Press(FindShown("collectionMasterPage")->GetAllBelow<CollectionMasterItem>().at(0)->node);
  Frames(3);
  EXPECT_THAT(Texts(), Contains("+40"));
  Tap("hideBtn");
  EXPECT_FALSE(FindShown("collectionMasterPage"));
}
}
