/*
 * Tries the tabs on which a hero grows: stars, promotion, breakthrough, awakening, bond, skill
 * books and comments. A test opens a page on one tab, taps as a player would, and compares the
 * client's HeroData and the last message at the server with what is expected. Client and server
 * hold a hero each, so the tests that ask the server for a step from another star or awakening
 * level set it on both sides. Where a message must not be sent again, server.Forget first drops
 * the earlier one.
 */
#include <gmock/gmock.h>

#include "base/Parse.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "features/heroes/books/SkillAdditionPage.h"
#include "features/heroes/breach/BreakTab.h"
#include "features/heroes/FormationEffectChangePage.h"
#include "features/heroes/group/CommentPage.h"
#include "features/heroes/group/UIFormationPageForGroup.h"
#include "features/heroes/info/HeroExtraProperty.h"
#include "features/heroes/info/HeroIntroductionPageTab.h"
#include "features/heroes/materials/SelectFragItemCell.h"
#include "features/heroes/promotion/HeroPromoteTab.h"
#include "features/heroes/stars/HeroSurpassTab.h"
#include "features/heroes/UIFormationPage.h"
#include "framework/audio/AudioTool.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "kit/GivenRows.h"
#include "protocol/equipment.h"
#include "queries/TableHeroBreachBlo.h"
#include "tables/TableForeverItemProperty.h"
#include "tables/TableItem.h"

namespace {
using testing::Contains;
using testing::HasSubstr;

constexpr int joran = 111001, mira = 112001, taro = 113001;  // with stars to gain, ultra-rare, with all stars

struct GrowthTabs : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
    AudioTool::Instance().InitAudio();
  }
  // Returns the client's live hero, which later answers change in place; a test that compares must
  // copy the old value first. The ten frames of 0.1 let the page settle before its tab is checked.
  std::shared_ptr<HeroData> Open(FormationType type, int heroId) {
    OpenPage<UIFormationPage>({.style = FormationStyle::SELF, .type = type, .lastSelectHeroId = heroId});
    Frames(10, 0.1);
    EXPECT_EQ(PageManager::Instance().GetPage<UIFormationPage>()->CurSubType(), type);
    return Role().GetHeroData(heroId);
  }
};

TEST_F(GrowthTabs, AHeroGainsAStarForFullCards) {
  const auto hero = Open(FormationType::Surpass, joran);
  EXPECT_TRUE(HeroSurpassTab::IsHeroCanSurpass(joran));
  const int star = hero->star;
  Tap("HeroSurpassTab/surpassBtn");
  EXPECT_FALSE(server.Last<msg::CSHeroStarGrowth>());  // nothing has been chosen

  Tap("addBtn/slotBtn");
  Advance(0.5);
  KeepPicture("hero_cards");
  Tap("addMaterialPage/SelectToggle");
  Tap("addMaterialPage/okBtn");
  Advance(0.5);
  KeepPicture("hero_surpass");
  // The first character is cut off before parsing, so "+25" gives 25. Text that is no number
  // becomes 0, which the check for more than 0 then catches.
  const int promised = text::ParseOr(TextOf("HeroSurpassTab/proAdd").substr(1), 0);
  const double attack = hero->GetPropertyNum(msg::HeroPropEnum::atk);
  Tap("HeroSurpassTab/surpassBtn");
  EXPECT_TRUE(Until([] { return IsShown("HeroSurpassTab/completePage"); }));
  EXPECT_EQ(server.Last<msg::CSHeroStarGrowth>()->fragNum, 10);
  EXPECT_EQ(hero->star, star + 1);
  EXPECT_GT(promised, 0);
  EXPECT_NEAR(hero->GetPropertyNum(msg::HeroPropEnum::atk) - attack, promised, 1) << "but for what is rounded off";
  Advance(1.2);
  KeepPicture("hero_new_star");
  Tap("completePage/closeBtn");
  EXPECT_TRUE(IsShown("HeroSurpassTab/completePage"));  // not at once
  Advance(1);
  // The page ignores a tap until some time after it has opened: the one after 1.2 is too early,
  // this one is not.
  Tap("completePage/closeBtn");
  EXPECT_FALSE(IsShown("HeroSurpassTab/completePage"));
  EXPECT_FALSE(IsShown("HeroSurpassTab/controlMask"));
}

TEST_F(GrowthTabs, CardsThatAreBeingChosenAreForOneHero) {
  Open(FormationType::Surpass, joran);
  Tap("addBtn/slotBtn");
  ASSERT_TRUE(IsShown("HeroSurpassTab/addMaterialPage"));
  Tap(*PageManager::Instance().GetPage<UIFormationPage>()->GetFormationScrollCell(112002));
  EXPECT_TRUE(IsShown("HeroSurpassTab"));
  EXPECT_FALSE(IsShown("HeroSurpassTab/addMaterialPage"));
}

TEST_F(GrowthTabs, TheLastStarLeadsToPromotion) {
  // Both copies are set to five, or the two sides would disagree about the step that is asked for.
  Role().GetHeroData(joran)->star = 5;
  sample::PlayerOf(server).HeroOf(sample::HeroGuid(joran)).star = 5;
  const auto hero = Open(FormationType::Surpass, joran);
  Tap("addBtn/slotBtn");
  // The toggles share one name, so they are pressed node by node and not by path. take(2) stops
  // early if fewer cards are there.
  for (const auto* card : FindShown("addMaterialPage")->GetAllBelow<SelectFragItemCell>() | std::views::take(2))
    Press(*card->node.FindDeep("SelectToggle"));
  Tap("addMaterialPage/okBtn");
  Tap("HeroSurpassTab/surpassBtn");
  EXPECT_TRUE(Until([] { return IsShown("HeroSurpassTab/completePage"); }));
  Advance(2);
  Tap("completePage/closeBtn");
  EXPECT_TRUE(Until([] { return IsShown("HeroPromoteTab"); }));
  EXPECT_EQ(hero->star, 6);
}

TEST_F(GrowthTabs, ARefusedStarLeavesNothingLocked) {
  Open(FormationType::Surpass, joran);
  server.Answer([](const msg::CSHeroStarGrowth&) -> msg::SCHeroStarGrowth { throw Refusal{"no"}; });
  Tap("addBtn/slotBtn");
  Tap("addMaterialPage/SelectToggle");
  Tap("addMaterialPage/okBtn");
  Tap("HeroSurpassTab/surpassBtn");
  Advance(1);
  EXPECT_FALSE(IsShown("HeroSurpassTab/controlMask"));
  EXPECT_FALSE(IsShown("HeroSurpassTab/completePage"));
}

struct Stack {
  int fragments, souls;
  std::vector<int> cards;
};
TEST_F(GrowthTabs, CardsAreCutFromFragmentsAndSouls) {
  constexpr int fragment = 310003, soul = 320001;
  auto& me = sample::PlayerOf(server);
  // Brings the server's bag to exactly this count: what is held is taken away first, then the new
  // amount is given. Zero gives nothing, and the two frames let the change reach the client.
  const auto have = [&](int item, int count) {
    me.Take(sample::Item(item, static_cast<int>(me.Count(sample::Item(item)))));
    if (count > 0) me.Give(sample::Item(item, count));
    Frames(2);
  };
  // A card holds at most ten, and fragments and souls are cut separately. 25 fragments and 7 souls
  // make 10, 10 and 5 of the one and 7 of the other; the 5 is not filled up with souls. With
  // nothing held the list is empty.
  for (const auto& [fragments, souls, expected] :
       {Stack{25, 7, {10, 10, 5, 7}}, Stack{10, 0, {10}}, Stack{0, 11, {10, 1}}, Stack{0, 0, {}}}) {
    have(fragment, fragments);
    have(soul, souls);
    const auto cards = HeroSurpassAddMaterial::SelectAllFragCell(
        {.fragItemId = fragment, .soulItemId = soul, .soulExchangeFragNum = 10, .needCardNum = 1});
    EXPECT_EQ(Each(cards, &FragItemData::count), expected);
  }
}

TEST_F(GrowthTabs, AHeroIsPromotedAndLearnsWhatThatBrought) {
  const auto hero = Open(FormationType::Promote, taro);
  KeepPicture("hero_promote");
  EXPECT_TRUE(HeroPromoteTab::IsHeroCanPromote(taro));
  Tap("HeroPromoteTab/promoteBtn");
  EXPECT_TRUE(Until([] { return IsShown("HeroPromoteTab/completePage"); }));
  EXPECT_EQ(hero->promotionLevel, 1);
  Frames(5);
  KeepPicture("hero_promoted");
  Tap("completePage/closeBtn");
  EXPECT_TRUE(Until([] { return IsShown("HeroPromoteTab/leftIcon"); }));
  EXPECT_TRUE(IsShown("promoteEffectSprite"));
  Advance(1);
  KeepPicture("hero_of_bronze");

  // At level 3 there is no further promotion for this hero, and an unknown id must give false as
  // well.
  hero->SetPromotionLevel(3);
  EXPECT_FALSE(HeroPromoteTab::IsHeroCanPromote(taro));
  EXPECT_FALSE(HeroPromoteTab::IsHeroCanPromote(-1));
}

TEST_F(GrowthTabs, AHeroBreaksThroughOnceTheBondIsStrongEnough) {
  const auto hero = Open(FormationType::Break, joran);
  KeepPicture("hero_break");
  EXPECT_TRUE(BreakTab::CheckBreachItem(joran));
  // The parent of the tabs is what the jolt moves, so its place is noted before the tap and has to
  // be exactly the same afterwards.
  const Node& contents = *FindShown("UIFormationPage/leftTabs")->Parent();
  const Vec3 rest = contents.LocalPosition();
  Tap("BreakPageTab/breakBtn");
  Advance(2);
  EXPECT_EQ(contents.LocalPosition(), rest) << "the jolt is over";
  EXPECT_TRUE(Until([&] { return hero->breachLevel == 1; }));
  Advance(1.5);
  EXPECT_EQ(TextOf("BreakPageTab/breakLevel"), "Lv. 1");

  // Without this the message of the first breakthrough would still be there, and the check that
  // none was sent would fail.
  server.Forget();
  Tap("BreakPageTab/breakBtn");
  EXPECT_THAT(Texts(), Contains(T("BreakPassiveLimit", 4)));
  EXPECT_FALSE(server.Last<msg::CSHeroBreak>());
  EXPECT_FALSE(BreakTab::CheckBreachItem(joran));

  hero->BreachLevelChange(TableHeroBreachBlo::GetHeroMaxBreachLevel(joran));
  Open(FormationType::Break, joran);
  EXPECT_EQ(TextOf("BreakPageTab/fullLevel"), T("BreachFullLevel", 4));
  EXPECT_FALSE(IsShown("BreakPageTab/breakBtn"));
}

TEST_F(GrowthTabs, AnAwakenedHeroAwakensFurther) {
  Role().GetHeroData(mira)->awakeLevel = 1;
  sample::PlayerOf(server).HeroOf(sample::HeroGuid(mira)).awakeLevel = 1;
  const auto hero = Open(FormationType::Awake, mira);
  KeepPicture("hero_awake");
  Tap("HeroAwakeTab/awakeBtn");
  EXPECT_TRUE(Until([] { return IsShown("AwakeSuccessPage"); }));
  EXPECT_EQ(hero->awakeLevel, 2);

  auto& me = sample::PlayerOf(server);
  // Takes away the souls, so that the next awakening can't be paid for.
  me.Take(sample::Item(320001, static_cast<int>(me.Count(sample::Item(320001)))));
  PageManager::Instance().ClosePage("AwakeSuccessPage");
  Frames(2);
  Open(FormationType::Awake, mira);
  server.Forget();
  Tap("HeroAwakeTab/awakeBtn");
  EXPECT_THAT(Texts(), Contains(T("AwakeCostIsNotEnough")));
  EXPECT_FALSE(server.Last<msg::CSHeroAwake>());
}

TEST_F(GrowthTabs, AnIntroductionHasPagesThatTurn) {
  Open(FormationType::Info, joran);
  const auto& pages = *FindShown("m_mainScrollRect")->Get<ScrollClamp>();
  EXPECT_EQ(*pages.pageCount, 5);
  KeepPicture("hero_intro_1");
  // The pictures count pages from 1 and CurPageIndex counts from 0, so page 2 expects index 1. The
  // wait lets one turn finish before the next drag begins.
  for (int page = 2; page <= 5; ++page) {
    const Vec2 middle = CenterOf(pages.node);
    Drag(middle, middle + Vec2{0, 60});
    Advance(0.6);
    EXPECT_EQ(pages.CurPageIndex, page - 1);
    KeepPicture(fmt::format("hero_intro_{}", page));
  }
  HeroIntroductionPageTab::isGuideFlag = true;  // as the tutorial does
  // The drags ended at index 4; the flag makes the page go to index 2 by itself.
  Advance(1);
  EXPECT_EQ(pages.CurPageIndex, 2);
}

TEST_F(GrowthTabs, MedicinesAndGemsAddForGood) {
  constexpr int medicine = 900001, pill = 900002, gem = 900003;
  GivenRows(tableItemDao,
            {{.itemId = medicine, .function = msg::ItemFunction::FUNC_ADD_HERO_BUFF},
             {.itemId = pill, .function = msg::ItemFunction::FUNC_ADD_FOREVER_PROPERTY, .extendParams = "5,1"}});
  GivenRows(tableForeverItemPropertyDao,
            {{.itemId = medicine, .itemPropertyAdd = "5,2"}, {.itemId = gem, .itemPropertyAdd = "5,4;1,1"}});
  const auto hero = Role().GetHeroData(joran);
  hero->heroForeverItems = {msg::ForeverItemInfo{medicine, 3}, msg::ForeverItemInfo{pill, 2}};
  // gemId -1 stands for an empty hole, which must add nothing.
  hero->GetAllEquips().at(0)->holes = {msg::Hole{.gemId = gem}, msg::Hole{.gemId = -1}};
  // Three medicines at 2 give 6, two pills at 1 from their extendParams give 2, and the gem gives
  // 4 to property 5, in sum 12. The gem's "1,1" belongs to property 1 and is left out; property 7
  // is named nowhere and stays 0.
  EXPECT_EQ(HeroExtraProperty::CalculatePropValue(*hero, 5), 6 + 2 + 4);
  EXPECT_EQ(HeroExtraProperty::CalculatePropValue(*hero, 7), 0);
}

TEST_F(GrowthTabs, BooksGiveSkillPointsUpToALimit) {
  const auto hero = Role().GetHeroData(joran);
  OpenPage<SkillAdditionPage>(joran);
  Frames(3);
  Tap("selectNumCtrl/addBtn");
  EXPECT_EQ(TextOf("SkillPointAddPage/rewardLabel"), "2");
  Tap("SkillPointAddPage/useBtn");
  EXPECT_EQ(hero->addSkillPoint, 2);
  EXPECT_EQ(hero->GetSkillAddInfoByItemId(250001), 2);
  // After a use the count is back at one, so this adds a single book: 2 + 1 = 3.
  Tap("SkillPointAddPage/useBtn");
  EXPECT_EQ(hero->GetSkillAddInfoByItemId(250001), 3);

  // Sets 20 as already used, which is enough to meet the limit; the page is opened again so that
  // it starts from that.
  hero->ParseSkillPointAddInfo("250001,20");
  PageManager::Instance().ClosePage("SkillPointAddPage");
  OpenPage<SkillAdditionPage>(joran);
  Frames(3);
  server.Forget();
  Tap("SkillPointAddPage/useBtn");
  EXPECT_THAT(Texts(), Contains(T("SkillPointAddLimitTip")));
  EXPECT_FALSE(server.Last<msg::CSUseSkillBook>());
}

TEST_F(GrowthTabs, MoreCommentsComeAtTheEndOfTheList) {
  Open(FormationType::Info, mira);
  Tap("commentBtn");
  Frames(5);
  KeepPicture("hero_comments");
  EXPECT_EQ(server.Last<msg::CSGetCommentList>()->startIndex, 0);
  auto& list = *FindShown("commentContent")->Get<ScrollView>();
  // Position 0 is the end of the list and 1 its top. Reaching the end asks for more from index 10,
  // behind the first ten.
  list.SetPosition(Axis::Vertical, 0);
  Frames(5);
  EXPECT_EQ(server.Last<msg::CSGetCommentList>()->startIndex, 10);
  list.SetPosition(Axis::Vertical, 1);
  Frames(3);
  Tap("unheartBtn");
  EXPECT_TRUE(server.Last<msg::CSSendCommentLike>());
  EXPECT_TRUE(IsShown("CommentPage/heartBtn"));

  // 101 characters are one too many and 100 just fit. A sent comment makes the list load again
  // from index 0.
  FindShown("commentInput")->Get<InputField>()->SetMain(std::string(101, 'a'));
  Tap("CommentPage/sendBtn");
  EXPECT_FALSE(server.Last<msg::CSSendComment>());
  FindShown("commentInput")->Get<InputField>()->SetMain(std::string(100, 'a'));
  Tap("CommentPage/sendBtn");
  EXPECT_TRUE(server.Last<msg::CSSendComment>());
  Frames(3);
  EXPECT_EQ(server.Last<msg::CSGetCommentList>()->startIndex, 0);
}

TEST_F(GrowthTabs, GiftsStrengthenTheBond) {
  const auto hero = Open(FormationType::Interaction, joran);
  KeepPicture("hero_bond");
  const int level = hero->intimacyLevel;
  Tap("InteractionPageTab/AutoAddSwitcher");
  Advance(1);
  KeepPicture("hero_bond_gifts");
  Tap("InteractionPageTab/LevelUpButton");
  EXPECT_TRUE(Until([&] { return hero->intimacyLevel > level; }));
  EXPECT_TRUE(Until([] { return !IsShown("InteractionPageTab/controlMask"); }, 20));
  EXPECT_EQ(server.Last<msg::CSHeroAddIntimacy>()->heroGuid, hero->heroGuid);
}

TEST_F(GrowthTabs, ATabIsChosenBelow) {
  Open(FormationType::Info, joran);
  auto& screen = *PageManager::Instance().GetPage<UIFormationPage>();
  // Cells stand in the order of the FormationType values, so the value serves as the index.
  Press(screen.tabButtonCells[std::to_underlying(FormationType::Break)]);
  Frames(3);
  EXPECT_EQ(screen.CurSubType(), FormationType::Break);
}

TEST_F(GrowthTabs, AHeroGrowsOnAPageOfItsOwnToo) {
  OpenPage<UIFormationPageForGroup>({.heroId = joran});
  Frames(10, 0.1);
  KeepPicture("hero_alone");
  EXPECT_TRUE(IsShown("HeroInfoTab"));
  Press(*FindShown("_tabButtonCells")->Children()[std::to_underlying(FormationType::Break)]);
  Frames(3);
  EXPECT_TRUE(IsShown("BreakPageTab"));
  EXPECT_FALSE(IsShown("HeroInfoTab"));
}

struct Glow {
  int star, awakeLevel, choices;
};
TEST_F(GrowthTabs, AGlowHasToBeEarned) {
  const auto hero = Role().GetHeroData(mira);
  for (const auto& [star, awakeLevel, choices] : {Glow{5, 1, 1}, Glow{8, 2, 2}, Glow{4, 3, 3}}) {
    hero->star = star;
    hero->awakeLevel = awakeLevel;
    int saved = -1;
    // saved keeps -1 unless the callback runs, which tells "not called" apart from a saved type 0.
    // Stars alone don't decide: star 4 with awakening 3 opens three choices, star 5 with awakening
    // 1 only one.
    OpenPage<FormationEffectChangePage>({.heroData = hero, .onClickSaveBtn = [&](int type) { saved = type; }});
    Frames(3);
    const auto toggles = FindShown("ChangeToggles")->GetAllBelow<Toggle>();
    EXPECT_EQ(std::ranges::count_if(toggles, [](const Toggle* toggle) { return toggle->Interactable(); }), choices);
    // Presses the highest choice that is open. With one choice that is the current one already, so
    // nothing is saved; with two, type 1 is saved, and with three, type 2.
    Press(*toggles[choices - 1]);
    Tap("FormationEffectChangePage/saveBtn");
    EXPECT_EQ(saved, choices == 1 ? -1 : choices - 1);  // who changes nothing saves nothing
  }
}
}
