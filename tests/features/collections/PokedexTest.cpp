#include "data/pokedex/PokedexStaticData.h"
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
};

TEST_F(Pokedex, EachTabRemembersItsGroup) {
  const auto& choice = Data<PokedexStaticData>();
  const auto groups = FindShown("PokedexPage")->GetAllBelow<PokedexSelectorCell>();
  ASSERT_GT(groups.size(), 1u);
  groups[1]->onClick();
  const int quality = choice.CurSelector.curGroupData.qualityInfo;
  auto* tabs = FindShown("tags")->Get<UITab>();
  tabs->SwitchTab(2);
  Frames(2);
  EXPECT_THAT(Texts(), Contains("【Harbour crew】"));
  tabs->SwitchTab(1);
  Frames(2);
  EXPECT_EQ(choice.CurSelector.curGroupData.qualityInfo, quality);
  ClosePage("PokedexPage");
  Frames(2);
  EXPECT_TRUE(choice.IndexOfSelectorInTag.empty());
}

TEST_F(Pokedex, AHeroLeadsToTheHeroScreenAndBack) {
  FindShown("PokedexPage")->GetAllBelow<PokedexSelectorCell>().at(1)->onClick();
  const auto& choice = Data<PokedexStaticData>();
  const int quality = choice.CurSelector.curGroupData.qualityInfo;
  Press(*FindShown("PokedexPage/heroes")->GetAllBelow<EachPokedexPreviewCell>().at(0));
  Advance(0.5);
  EXPECT_TRUE(PageManager::Instance().IsOpen("UIFormationPage"));
  ClosePage("UIFormationPage");
  Advance(0.5);
  EXPECT_TRUE(PageManager::Instance().IsOpen("PokedexPage"));
  EXPECT_EQ(choice.CurSelector.curGroupData.qualityInfo, quality) << "where it was left";
}

TEST_F(Pokedex, SetsTellWhoIsMissingAndWhatTheyAreWorth) {
  Tap("collectBtn");
  EXPECT_THAT(Texts(), Contains(AllOf(HasSubstr("<color=#5C8016FF>Mira Castell</color>+"), HasSubstr("Joran Pike"))));
  EXPECT_THAT(Texts(), Contains(HasSubstr("<color=#D2575AFF>Captain Sable</color>")));
  EXPECT_FALSE(FindShown("m_SubItemRoot"));
  Press(FindShown("collectionMasterPage")->GetAllBelow<CollectionMasterItem>().at(0)->node);
  Frames(3);
  EXPECT_THAT(Texts(), Contains("+40"));
  Tap("hideBtn");
  EXPECT_FALSE(FindShown("collectionMasterPage"));
}
}
