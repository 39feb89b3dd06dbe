/*
 * Drives one hero through awakening, star steps, the skill tree and the pages that explain
 * properties and costs. SetUp fetches the hero from Role() after the samples are in place, and the
 * tests read that same object before and after an answer. IsOpen looks for a page among what is
 * shown. QuickUse sets its own item tables first and only then runs the SetUp of HeroGrowth.
 */
#include <gmock/gmock.h>

#include "data/player/MoraleData.h"
#include "data/player/PlayerRoleData.h"
#include "data/settings/GameUserData.h"
#include "engine/layout/Canvas.h"
#include "features/heroes/awake/AwakeUnlockPage.h"
#include "features/heroes/awake/AwakeUnlockSuccessPage.h"
#include "features/heroes/info/DetailSourceScroll.h"
#include "features/heroes/info/SubMemberTab.h"
#include "features/heroes/materials/UIQuickUseProp.h"
#include "features/heroes/skills/NewPromotionSkillShowPage.h"
#include "features/heroes/UIFormationPage.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "kit/GivenRows.h"
#include "tables/TableHeroAssist.h"
#include "tables/TableItem.h"
#include "tables/TableItemSupplement.h"

namespace {
using testing::Contains;
using testing::HasSubstr;
using testing::Not;

constexpr int mira = 112001;  // ultra-rare, and can be awakened
constexpr int secondWind = 112001102;

struct HeroGrowth : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
    hero = Role().GetHeroData(mira);
  }
  bool IsOpen(const char* page) { return FindShown(page) != nullptr; }

  std::shared_ptr<HeroData> hero;
};

TEST_F(HeroGrowth, AnAwakenedHeroIsMadeAnewOnceThatHasBeenCelebrated) {
  OpenPage<UIFormationPage>({.style = FormationStyle::SELF, .type = FormationType::Skill, .lastSelectHeroId = mira});
  Frames(10, 0.1);
  Press("UIFormationPage/awakeUnlockBtn");
  Frames(3);
  // A text that still holds "[atk" is a pattern whose number was never filled in.
  EXPECT_THAT(Texts(), Not(Contains(HasSubstr("[atk")))) << "skills tell their numbers";
  const double before = hero->GetPropertyNum(msg::HeroPropEnum::maxHp);
  Press("AwakeUnlockPage/awakeBtn");
  EXPECT_TRUE(Until([&] { return IsOpen("AwakeUnlockSuccessPage"); }));
  EXPECT_EQ(hero->awakeLevel, 1);
  Advance(1.5);
  KeepPicture("hero_awakens");
  // The switch to the awakened hero must not be sent while the success page is up, only when it
  // goes; so this comes before the wait for its closing.
  EXPECT_FALSE(server.Last<msg::CSHeroAwakeSwitch>());
  EXPECT_TRUE(Until([&] { return !IsOpen("AwakeUnlockSuccessPage"); }));
  EXPECT_EQ(server.Last<msg::CSHeroAwakeSwitch>()->heroGuid, hero->heroGuid);
  EXPECT_FALSE(IsOpen("AwakeUnlockPage"));
  EXPECT_EQ(PageManager::Instance().GetPage<UIFormationPage>()->CurSubType(), FormationType::Awake);
  // The new skill may come later than the page goes; until then GetSkillById can give null, which
  // has to be tested first.
  EXPECT_TRUE(Until([&] { return hero->GetSkillById(secondWind) && hero->GetSkillById(secondWind)->IsUnlock(); }));
  EXPECT_EQ(hero->GetPropertyNum(msg::HeroPropEnum::maxHp), before + 600) << "as much as the page had promised";

  server.Forget();
  OpenPage<AwakeUnlockSuccessPage>({.heroGuid = hero->heroGuid});
  Frames(3);
  EXPECT_EQ(FindShown("AwakeUnlockSuccessPage")->Get<CanvasGroup>()->Alpha(), 1);
  Press("AwakeUnlockSuccessPage/pageBtn");  // who has seen it before need not wait
  // The limit of 1 is the point: without the press the page would take longer to go.
  EXPECT_TRUE(Until([&] { return !IsOpen("AwakeUnlockSuccessPage"); }, 1));
  EXPECT_TRUE(server.Last<msg::CSHeroAwakeSwitch>());
}

TEST_F(HeroGrowth, APriceTellsWhereItIsFound) {
  OpenPage<AwakeUnlockPage>({.heroId = mira});
  Frames(3);
  Press(*FindShown("AwakeUnlockPage")->GetAllBelow<CommonIcon>().at(0));
  Frames(3);
  Press("ItemTipsPage/GetPathBtn");
  Advance(0.5);
  KeepPicture("where_it_is_found");
  EXPECT_EQ(FindShown("m_sourceScroll")->GetAllBelow<DetailSourceScrollCell>().size(), 2u);
  EXPECT_THAT(Texts(), Contains("Taverns"));
  Press("ItemTipsPage/GetPathBtn");  // and in again
  Advance(0.5);
}

TEST_F(HeroGrowth, StepsLeadToTheNextStar) {
  OpenPage<UIFormationPage>(
      {.style = FormationStyle::SELF, .type = FormationType::URIntensify, .lastSelectHeroId = mira});
  Frames(10, 0.1);
  KeepPicture("hero_stars");
  const int star = hero->star;
  // Ten steps at most, so a star that never comes fails the checks below instead of looping for
  // ever.
  for (int steps = 0; steps < 10 && !IsOpen("UILevelStarPage"); ++steps) {
    const std::string before = TextOf("StarLevelPanel/phaseText");
    Press("StarLevelPanel/levelUpBtn");
    // A step either changes the phase text or, at the last one, opens the star page, so either
    // ends the wait. before is a copy and keeps the old text.
    EXPECT_TRUE(Until([&] { return IsOpen("UILevelStarPage") || TextOf("StarLevelPanel/phaseText") != before; }));
    Advance(1);
  }
  EXPECT_TRUE(IsOpen("UILevelStarPage"));
  EXPECT_EQ(hero->star, star + 1);
  EXPECT_EQ(TextOf("UILevelStarPage/CurStarNumText"), std::to_string(star + 1));
}

TEST_F(HeroGrowth, ATreeOfSkillsBurnsAndGrowsAgain) {
  OpenPage<NewPromotionSkillShowPage>({.heroId = mira});
  Frames(10, 0.1);
  auto& tree = *FindShown("NewPromotionSkillShowPage/tree")->Get<SkillTreeView>();
  tree.Show(SkillTreeSource::Own(hero));
  // The levels are written straight into the skills after Show, so the tree has to be refreshed
  // before it shows them as open.
  for (const auto& skill : hero->skillInfo) skill->level = 1;
  const auto& node = *tree.NodeOf(*hero->skillInfo[0]);
  const auto isLocked = [&] { return node.node.FindDeep("lockSingal")->Active(); };
  tree.SimpleRefreshLeft();
  EXPECT_FALSE(isLocked());
  // Run starts from the state captured here. The lock comes back first and goes again later, so
  // the two waits can't change places.
  tree.Run(tree.CaptureByUI());
  EXPECT_TRUE(Until(isLocked));
  EXPECT_TRUE(Until([&] { return !isLocked(); }));

  Press(node);
  Frames(3);
  EXPECT_EQ(TextOf("detailPanel/titleNameLabel"), hero->skillInfo[0]->skillName);
}

TEST_F(HeroGrowth, LowMoraleIsShownWithTheProperties) {
  MoraleData::Instance().proDecr = 10;
  OpenPage<UIFormationPage>({.style = FormationStyle::SELF});
  Frames(10, 0.1);
  EXPECT_THAT(Texts(), Contains(T("Hero_MoraleLoss", 10)));
  // MoraleData is shared beyond this test, so the loss is taken back. The check above is an
  // EXPECT, which lets the test reach this line even when it fails.
  MoraleData::Instance().proDecr = 0;
}

TEST_F(HeroGrowth, ABonusOfAnAssistantNamesWhatItStillNeeds) {
  GivenRows(tableHeroAssistDao, {{.id = 1,
                                  .heroId = mira,
                                  .orderNum = 1,
                                  .unlockCondition = "1:90;2:1",
                                  .isOpen = 1,
                                  .propAdd = "2,40",
                                  .propAddPercent = "3,0.05"}});
  OpenPage<UIFormationPage>({.style = FormationStyle::SELF, .lastSelectHeroId = mira});
  Frames(10, 0.1);
  const auto& bonus = *FindShown("m_SubMemberTab")->GetAllBelow<SubMemberAttribute>().at(0);
  const auto shows = [&](const char* mark) { return bonus.node.FindDeep(mark)->ActiveInTree(); };
  EXPECT_TRUE(shows("lockState_off"));
  const auto rows = bonus.node.GetAllBelow<HeroPropertyRow>();
  ASSERT_EQ(rows.size(), 2u);
  // "2,40" is shown as +40 and "3,0.05" as +5%; the two texts are joined to check both at once.
  EXPECT_EQ(TextOf(*rows[0], "propNum") + TextOf(*rows[1], "propNum"), "+40+5%");
  hero->level = 90;
  // The level was written straight into the hero, so the tab is given the hero again. Nothing else
  // changes before the bonus opens, so "1:90" was the part still unmet.
  bonus.node.GetAbove<SubMemberTab>()->SetSubMemberTabData(*hero);
  EXPECT_TRUE(shows("lockState_on"));
}

// Two packs, each with three of the thing that is missing.
struct QuickUse : HeroGrowth {
  static constexpr int thing = 1, pack = 2;
  void SetUp() override {
    GivenTables();
    const auto item = [](int id, std::string contents) {
      return TableItem{.itemId = id,
                       .itemType = msg::ItemBaseType::ITEM,
                       .bagType = msg::BagType::CUSTOM_ITEM_BAG,
                       .name = "item",
                       .icon = "item_211001",
                       .foldCount = 2,
                       .extendParams = contents};
    };
    // Contents read as kind, id and count, so one pack holds three of item 1.
    const std::string things = fmt::format("{},{},3", int{msg::ItemBaseType::ITEM}, thing);
    GivenRows(tableItemDao,
              {item(thing, ""), item(pack, things), item(214011, "")});  // a daily errand gives the last one
    GivenRows(tableItemSupplementDao, {{.itemId = thing, .needItems = std::to_string(pack)}});
    HeroGrowth::SetUp();
  }
};

TEST_F(QuickUse, CountsWhatThePacksWouldGive) {
  // Five are more than the player holds, and packs can make up for them; two are already covered.
  const UIQuickUseProp::Materials needed{{thing, 5}};
  EXPECT_TRUE(UIQuickUseProp::CheckCanShowAddBtn(needed, false));
  EXPECT_FALSE(UIQuickUseProp::CheckCanShowAddBtn({{thing, 2}}, false));  // there are enough
  EXPECT_FALSE(UIQuickUseProp::CheckCanShowAddBtn(needed, true));         // this is no classic server

  OpenPage<NewPromotionSkillShowPage>({.heroId = mira});
  Frames(3);
  auto& page = *PageManager::Instance().GetPage<NewPromotionSkillShowPage>();
  auto& packs = *MakeTabContent(page, "restobundle/Pages/UIQuickUseProp", &page.node)->Get<UIQuickUseProp>();
  packs.UpdateData(needed);
  Frames(3);
  Press("m_BtnsRoot/plus");
  Press("m_BtnsRoot/plus");
  // Each press on plus takes one pack: 2 x 3 = 6, though 5 were needed.
  EXPECT_EQ(packs.GetAddCount(thing), 6);
}
}
