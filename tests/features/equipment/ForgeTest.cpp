/*
 * Plays the forge page tab by tab, from refining and gems to melting, reforging and combining.
 * Forge opens the page for a piece or at its list and works on the sample player, whose server
 * state must be synced after a change. ForgeAsleep covers the forge with another page, changes
 * what the player owns, and checks that the uncovered page has caught up. ForgeInTown comes in
 * through the town menu, and RefineLevels tests the words for extra properties without opening a
 * page.
 */
#include "data/heroes/HeroData.h"
#include "data/items/BagData.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "features/bag/ItemTipsPage.h"
#include "features/equipment/auto_reforge/AutoRepairPage.h"
#include "features/equipment/auto_reforge/WeaponAutoRepairCondition.h"
#include "features/equipment/Events.h"
#include "features/equipment/refine/holes/GemTab.h"
#include "features/equipment/refine/holes/QuickExpandHolePage.h"
#include "features/equipment/refine/RefinePage.h"
#include "features/equipment/refine/RefinePageTools.h"
#include "features/equipment/refine/refining/RefineDrawPage.h"
#include "features/equipment/refine/refining/RefineTab.h"
#include "features/equipment/refine/refining/RefineUpRatePage.h"
#include "features/player/CaptainTest.h"
#include "framework/audio/AudioTool.h"
#include "framework/audio/CommonAudioManager.h"
#include "kit/game/InScene.h"
#include "kit/game/TapAndRead.h"
#include "kit/GivenRows.h"
#include "protocol/equipment.h"
#include "tables/TableEquipExtraAttrRule.h"
#include "tables/TableEquipRefine.h"
#include "tables/TableGem.h"
#include "tables/TableText.h"
#include "ui/effects/FightPowerEffectManager.h"

namespace {
using enum RefineTabType;
using enum msg::HoleState;

// An empty page that ForgeAsleep lays over the forge to put it to sleep.
PageClass<QXPage> elsewhere{"Elsewhere"};

// The sample player in front of the forge.
struct Forge : CaptainTest {
  // Looks in the bag and dereferences what it finds, so the piece must be there; after HaveOnly(0)
  // it is not.
  static int64_t GuidOf(int id) {
    return Bag().GetBagCell(msg::BagType::CUSTOM_EQUIP_BAG, id, msg::ItemBaseType::EQUIPMENT)->item->itemGuid;
  }
  static std::shared_ptr<EquipData> PieceOf(int id) { return Role().GetEquipByGuid(GuidOf(id), false); }
  static RefinePage& Page() { return *PageManager::Instance().GetPage<RefinePage>(); }
  // Without a piece id the page stays at its list, where Choose can then click a row.
  void OpenForge(RefineTabType tab, int pieceId = 0) {
    Open("RefinePage", RefinePageParam{.type = tab});
    if (pieceId == 0) return;
    Page().OpenPiece(GuidOf(pieceId));
    Frames(5);
  }
  // Counts the rows shown at this moment, so the same number can mean another piece after a
  // choice.
  void Choose(int row) {
    FindAll<EquippedItem>().at(static_cast<size_t>(row))->slotClicked();
    Frames(3);
  }
};

TEST_F(Forge, ARefinedPieceIsStrongerAndCostsMoreNextTime) {
  OpenForge(Refine, 440003);
  KeepPicture("forge_refine");
  EXPECT_EQ(TextOf("sucess"), "100%");
  const int before = ToInt(PieceOf(440003)->GetPropValue(msg::HeroPropEnum::maxHp));
  Tap("refineBtn");
  Advance(1.5);
  KeepPicture("forge_hammer");
  EXPECT_FALSE(server.Last<msg::CSEquipmentRefine>()) << "the hammer falls first";
  Advance(2);
  EXPECT_EQ(PieceOf(440003)->refineLevel, 1);
  EXPECT_GT(PieceOf(440003)->GetPropValue(msg::HeroPropEnum::maxHp), before);
  EXPECT_EQ(TextOf("sucess"), "88%");
  EXPECT_THAT(TextOf("equipRoot/equipName"), testing::HasSubstr("+1"));
  Tap("equipListBtn");
  EXPECT_TRUE(IsShown("equipBag"));
}

TEST_F(Forge, ACardThatIsDrawnStaysWithAPieceInTheBag) {
  AudioTool::Instance().InitAudio();
  CommonAudioManager::Instance().Init();
  OpenPage<RefineDrawPage>({.equipGuid = GuidOf(440003), .type = 1});
  EXPECT_TRUE(Until([] { return PieceOf(440003)->refineCardIds.size() == 1; }));
  EXPECT_EQ(PieceOf(440003)->refineFailCount, 0);
}

TEST_F(Forge, ASeriesEndsAtItsLevelAndIsSummedUp) {
  OpenForge(Refine, 440003);
  Tap("quickBtn");
  KeepPicture("forge_series");
  Tap("kinds/1");
  Tap("addBtn");
  Tap("okBtn", 3.1);
  KeepPicture("forge_series_runs");
  Tap("skipBtn");
  Advance(2);
  EXPECT_EQ(PieceOf(440003)->refineLevel, 2);
  EXPECT_TRUE(IsShown("EquipRefinePage"));
  KeepPicture("forge_summary");
  PageManager::Instance().ClosePage("EquipRefinePage");
  Frames(3);

  // A running attempt holds the page; if the refusal did not release it, the tap on the Gem tab
  // below would have no effect.
  server.Answer([](const msg::CSEquipmentRefine& asked) { return GameServer::Refuse(asked, "No."); });
  Tap("refineBtn");
  Advance(4);
  Tap("toggleList/1");
  EXPECT_EQ(Page().TabType(), Gem) << "a refusal frees the page";
}

TEST_F(Forge, AStoppedSeriesSendsNothingMore) {
  OpenForge(Refine, 440003);
  FindShown("RefineTab")->Get<RefineTab>()->OnQuickRefine(5);
  Advance(2.5);
  // During a series this button stops it: the first attempt still counts, but level 5 is no longer
  // pursued.
  Tap("quickBtn");
  Advance(4);
  EXPECT_EQ(PieceOf(440003)->refineLevel, 1);
  EXPECT_TRUE(IsShown("EquipRefinePage"));
}

TEST_F(Forge, AFailureMakesTheNextAttemptLikelierAndEarnsACard) {
  OpenForge(Refine, 440003);
  for (int attempt = 1; attempt <= 4; ++attempt) {  // the fourth one, at 64 %, fails
    // Checked before each attempt, so neither hint may appear while there have been only
    // successes.
    EXPECT_FALSE(IsShown("rateRose"));
    EXPECT_FALSE(IsShown("cardsBtn"));
    Tap("refineBtn");
    Advance(3.3);
  }
  EXPECT_EQ(PieceOf(440003)->refineLevel, 3);
  // The failure left the piece at level 3 and added 2 points to the 64%.
  EXPECT_EQ(TextOf("sucess"), "66%");
  EXPECT_TRUE(IsShown("rateRose"));
  Advance(1);
  EXPECT_FALSE(IsShown("rateRose"));
  EXPECT_TRUE(IsShown("cardsBtn")) << "it has earned a card";
}

TEST_F(Forge, WhatHelpsStaysChosen) {
  sample::PlayerOf(server).StackOf(GuidOf(440003)).equip->refineLevel = 4;
  sample::PlayerOf(server).SyncBag(msg::BagType::CUSTOM_EQUIP_BAG);
  Frames(3);
  OpenForge(Refine, 440003);
  const ItemList clover{msg::ItemBase{.id = 228301, .type = msg::ItemBaseType::ITEM, .num = 2}};
  // 1.1 * 3 is 3.3000000000000003 in doubles, so the text must be rounded to one decimal.
  EventManager::TriggerEvent(CommonEvent::ON_SELECT_UP_REFINE_RATE_ITEMS, clover, 1.1 * 3);
  EXPECT_EQ(TextOf("extraAddText"), "+3.3%");
  Tap("upRateBtn");
  const auto* page = PageManager::Instance().FindPage("RefineUpRatePage");
  ASSERT_TRUE(page);
  EXPECT_EQ(page->Param<RefineUpRateParam>().useList.size(), 1u);
  PageManager::Instance().ClosePage("RefineUpRatePage");
  Frames(3);
  Tap("quickBtn");
  Tap("okBtn", 3);
  ASSERT_TRUE(server.Last<msg::CSEquipmentRefine>());
  EXPECT_EQ(server.Last<msg::CSEquipmentRefine>()->refineAddItem.size(), 1u) << "also in a series";
}

// WordsOf parts name and value at the semicolon and drops a leading plus.
TEST_F(Forge, AGemSaysWhatItAdds) {
  EXPECT_EQ(GemTab::WordsOf(230405), "Luck at sea 8%");
  tableGemDao.GetById(230405)->buffDesc = "Sharpness;+5";
  EXPECT_EQ(GemTab::WordsOf(230405), "Sharpness 5");
}

TEST_F(Forge, GivesThePowerBannerBackHoweverItWasOpened) {
  OpenForge(Refine);
  // Opens the page a second time, with another parameter, while it is still open; one closing must
  // be enough to restore the banner.
  Open("RefinePage", RefinePageParam{.isOpenFromFormation = true});
  PageManager::Instance().ClosePage("RefinePage");
  EXPECT_EQ(FightPowerEffectManager::Instance().CurPlayState(), FightPowerPlayState::Always);
}

TEST_F(Forge, WhatIsMissingIsTold) {
  OpenForge(Refine, 440003);
  Coins().cacheCoin[msg::ItemBaseType::COIN3] = Coins().cacheCoin[msg::ItemBaseType::COIN2] = 0;
  // OpenPiece asks for the price, so the answer is set first and the piece is then opened again.
  // 9999 are more than the player has.
  server.Answer([](const msg::CSEquipmentPreRefine&) {
    return msg::SCEquipmentPreRefine{
        .nextCost = {sample::Item(228001, 9999), sample::Money(msg::ItemBaseType::COIN3, 5)}};
  });
  Page().OpenPiece(GuidOf(440003));
  Frames(3);
  Tap("refineBtn");
  EXPECT_THAT(Tips(), testing::Contains("Not enough materials"));
  EXPECT_FALSE(server.Last<msg::CSEquipmentRefine>());
}

TEST_F(Forge, HolesArePunchedInTurnAndTakeOneGemOfAKind) {
  OpenForge(Gem, 440003);
  KeepPicture("forge_gems");
  // Index 2 is the third hole, while the second is still closed.
  Tap("equipGems/2");
  EXPECT_THAT(Tips(), testing::Contains("The holes are punched one after the other"));
  Tap("equipGems/1");
  ASSERT_EQ(Page().TabType(), Punch);
  KeepPicture("forge_punch");
  Tap("punchBtn");
  Advance(5);
  EXPECT_EQ(PieceOf(440003)->GetHoleState(1), USEROPEN);
  // Index 1 is open now, so the tab moves on to index 2, shown as Hole 3.
  EXPECT_EQ(TextOf("posLabel"), "Hole 3");

  const auto set = [this](int row) {
    FindAll<GemItemPref>().at(static_cast<size_t>(row))->Choose();
    Frames(3);
  };
  Tap("equipGems/0");
  KeepPicture("forge_gems");
  set(0);
  set(1);
  // Rows 0 and 1 hold gems of one kind: the first goes into hole 0, the second is refused and hole
  // 1 stays empty.
  EXPECT_THAT(Tips(), testing::Contains("It already has a gem of this kind: Ruby"));
  EXPECT_TRUE(PieceOf(440003)->IsHaveGemInInHole(0));
  EXPECT_FALSE(PieceOf(440003)->IsHaveGemInInHole(1));
  Tap("equipGems/0");
  KeepPicture("forge_gem_card");
  Page().node.GetBelow<GemTab>()->UnMount(0);
  Frames(3);
  EXPECT_FALSE(PieceOf(440003)->IsHaveGem());
}

TEST_F(Forge, AGemsCardThatHasOutlivedItsTabDoesNothing) {
  OpenForge(Gem, 440003);
  FindAll<GemItemPref>().at(0)->node.GetBelow<CommonIcon>()->ClickItemFunc();
  // The callback is copied out of the card, because ClearCache takes card and tab away. Called
  // afterwards, it must notice that the tab is gone and send nothing.
  const auto insert = PageManager::Instance().GetPage<ItemTipsPage>()->Params().Get<ItemTipsPageParam>().onGemClick;
  PageManager::Instance().ClearCache();
  Frames(2);
  insert();
  Frames(2);
  EXPECT_FALSE(server.Last<msg::CSEquipmentGemMount>());
}

TEST_F(Forge, InheritanceNeedsARefinedSourceAndAFreshTarget) {
  sample::PlayerOf(server).StackOf(GuidOf(440003)).equip->refineLevel = 4;
  sample::PlayerOf(server).SyncBag(msg::BagType::CUSTOM_EQUIP_BAG);
  Frames(3);
  OpenForge(Inherit);
  Choose(1);
  EXPECT_THAT(Tips(), testing::Contains("Only a refined piece can give something"));
  Choose(0);
  EXPECT_EQ(TextOf("cost"), "90");
  // The refined piece fills the left slot, so the list now offers targets and row 0 is another
  // piece.
  Choose(0);
  KeepPicture("forge_inherit");
  Tap("inheritBtn");
  Tap("BtnOK");
  Frames(3);
  Tap("BtnOK");  // a plain piece gets it from a better one: that is asked, too
  Advance(4);
  const auto sent = server.Last<msg::CSEquipmentInherit>();
  ASSERT_TRUE(sent);
  EXPECT_EQ(sent->equipmentGuidFrom, GuidOf(440003));
  EXPECT_EQ(Role().GetEquipByGuid(sent->equipmentGuidTo, false)->refineLevel, 4);
  // The level moves over: the source drops to 0 and the target gets the 4.
  EXPECT_EQ(TextOf("leftSlot/refineLevelText"), T("Refine_Num", 0));
  EXPECT_EQ(TextOf("rightSlot/refineLevelText"), T("Refine_Num", 4));
}

TEST_F(Forge, TheFurnaceTakesWhatWasChosen) {
  OpenForge(Melting);
  Tap("quickBtn");
  KeepPicture("forge_by_group");
  Tap("normalToggle");
  Tap("MessageBox_Smelt/meltBtn");
  Advance(1);
  KeepPicture("forge_melting");
  Advance(2);
  const auto sent = server.Last<msg::CSEquipmentDecompose>();
  ASSERT_TRUE(sent);
  for (const int64_t guid : sent->equipmentGuid) EXPECT_FALSE(Role().EquipDataInBagByGuid(guid));
  EXPECT_TRUE(IsShown("GetPage"));
}

TEST_F(Forge, ReforgingOffersAChoice) {
  OpenForge(ReIdentify, 440003);
  KeepPicture("forge_reforge");
  Tap("reforgeBtn");
  Tap("BtnOK");
  Advance(3);
  EXPECT_TRUE(IsShown("EquipReIdentityComparePage"));
  KeepPicture("forge_compare");

  Tap("confirmBtn");
  // Forgets earlier requests for the piece, so that the check below sees the one made on closing.
  server.Forget();
  Tap("EquipReIdentityComparePage/closeBtn");  // before the effect has ended
  EXPECT_TRUE(server.Last<msg::CSGetEquipOverHaul>()) << "the forge shows the piece anew";
}

TEST_F(Forge, WhatARunHasReforgedLastIsStillOfferedAfterAFight) {
  OpenForge(ReIdentify, 440003);
  // 1000 is out of reach for dodge, so the targets cannot end this run.
  OpenPage<AutoRepairPage>(
      {.uid = GuidOf(440003), .selectProps = {{msg::HeroPropEnum::dodge, 1000}}, .maxRepairNum = 9});
  Advance(1.5);
  ASSERT_TRUE(server.Last<msg::CSReIdentifyEquip>());
  auto& pages = PageManager::Instance();
  // Stands for the way into a fight and back: clearing takes the pages away, and the compare page
  // must return through the history alone.
  pages.MarkHistory();
  pages.ClearCache();
  Frames(2);
  EXPECT_FALSE(pages.IsOpen("EquipReIdentityComparePage"));
  pages.RestoreHistory();
  Advance(0.5);
  EXPECT_TRUE(IsShown("EquipReIdentityComparePage"));
}

TEST_F(Forge, ExpandingGoesOnUntilTheHoleIsThere) {
  OpenForge(ExpandHole, 440003);
  KeepPicture("forge_expand");
  Tap("loopBtn");
  KeepPicture("forge_expand_plan");
  Tap("maxBtn");
  Tap("startBtn");
  Tap("skipBtn");
  Advance(5);
  EXPECT_EQ(PieceOf(440003)->holes.size(), 4u);
  EXPECT_TRUE(IsShown("QuickExpandHoleResultPage"));
  KeepPicture("forge_expand_result");
}

TEST_F(Forge, ATabWithoutWorkShowsThePieceAllTheSame) {
  for (const auto& [tab, view] : {std::pair(Promote, "EquipPromoteTab"), std::pair(Resonance, "ResonanceTab")}) {
    OpenForge(tab, 440003);
    EXPECT_TRUE(IsShown(view));
    EXPECT_TRUE(IsShown("equipRoot/equipName")) << view;
  }
}

TEST_F(Forge, ThreeMakeOneThatIsBetter) {
  OpenForge(Combine);
  EXPECT_EQ(TextOf("propLeft"), "Attack 20");
  EXPECT_EQ(TextOf("propRight"), "80");
  Tap("toggles/1");
  KeepPicture("forge_combine");
  const int64_t before = Root().GetItemCountById(228002, msg::ItemBaseType::ITEM);
  Tap("combineBtn");
  Advance(3);
  EXPECT_EQ(Root().GetItemCountById(228002, msg::ItemBaseType::ITEM), before + 1);
}

// Pieces without holes cannot be punched, so the arrow finds no neighbour to go to and shows the
// list.
TEST_F(Forge, ItsArrowsLeadFromAPieceWithoutHolesToTheList) {
  auto& me = sample::PlayerOf(server);
  for (const auto& piece : me.bags[msg::BagType::CUSTOM_EQUIP_BAG])
    if (piece && piece->equip && piece->itemId != 440003) piece->equip->holes.clear();
  me.SyncBag(msg::BagType::CUSTOM_EQUIP_BAG);
  Frames(3);
  OpenForge(Punch, 440003);
  ASSERT_TRUE(IsShown("PunchTab"));
  Tap("rightArrow");
  EXPECT_FALSE(IsShown("PunchTab"));
  EXPECT_TRUE(IsShown("equipBag"));
}

// While the player is elsewhere.
struct ForgeAsleep : Forge {
  // All tabs, and what they work on.
  static constexpr std::pair<RefineTabType, int> cases[] = {
      {Refine, 440003}, {Gem, 440003},        {Punch, 440003},      {Melting, 0},      {Inherit, 0},
      {Combine, 0},     {ReIdentify, 440003}, {ExpandHole, 440003}, {Upgrade, 440003}, {Enhance, 410003}};

  void SetUp() override {
    Forge::SetUp();
    all = sample::PlayerOf(server).bags;
    money = sample::PlayerOf(server).money;
  }
  void HaveAll() { Have(all, money); }
  // Clears the cells of all other item kinds; 0 matches no item and so empties the bags. A little
  // money stays: 3 of COIN1 and 3 of COIN3.
  void HaveOnly(int itemId) {
    auto few = all;
    for (auto& [bag, cells] : few)
      for (auto& cell : cells)
        if (cell && cell->itemId != itemId) cell = nullptr;
    Have(std::move(few), {{msg::ItemBaseType::COIN1, 3}, {msg::ItemBaseType::COIN3, 3}});
  }
  void Leave() {
    OpenPage("Elsewhere");
    Frames(3);
  }
  void ComeBack() {
    ClosePage("Elsewhere");
    Frames(5);
  }

 private:
  using Bags = decltype(sample::Player::bags);
  using Money = decltype(sample::Player::money);
  void Have(Bags things, Money coins) {
    auto& me = sample::PlayerOf(server);
    me.bags = std::move(things);
    // The parameter has been moved from by now, so the starting bags say what to sync; emptied
    // ones are thereby told to the client, too.
    for (const auto& [bag, cells] : all) me.SyncBag(bag);
    // The given coins may lack some types, so these are set to 0 first; otherwise their old
    // amounts would survive.
    for (const auto& [type, amount] : money) me.money[type] = 0;
    for (const auto& [type, amount] : coins) me.money[type] = amount;
    me.Sync();
    Frames(3);
  }
  // The sample player's goods as SetUp found them, from which HaveAll and HaveOnly make the state
  // they need.
  Bags all;
  Money money;
};

// Each tab is opened poor and woken rich, then the other way round. The texts must differ from
// those before the sleep and equal those of a page opened with the same goods.
TEST_F(ForgeAsleep, WakesWithWhatThereIsByNow) {
  for (const auto& [tab, piece] : cases) {
    // Both are std::function because two lambdas have different types, and the pairs below must
    // share one.
    const std::function<void()> rich = [&] { HaveAll(); }, poor = [&] { HaveOnly(piece); };
    for (const auto& [before, after] : {std::pair(poor, rich), std::pair(rich, poor)}) {
      before();
      OpenForge(tab, piece);
      const auto old = Texts();
      Leave();
      after();
      ComeBack();
      const auto woken = Texts();
      EXPECT_NE(woken, old);
      ClosePage("RefinePage");
      OpenForge(tab, piece);
      EXPECT_EQ(woken, Texts()) << "tab " << static_cast<int>(tab);
    }
  }
}

TEST_F(ForgeAsleep, ItsListIsThereOnceThePieceHasGone) {
  for (const auto& [tab, piece] : cases) {
    // Tabs with piece 0 start at the list anyway and would prove nothing.
    if (piece == 0) continue;
    HaveAll();
    OpenForge(tab, piece);
    EXPECT_FALSE(IsShown("equipBag"));
    Leave();
    HaveOnly(0);
    ComeBack();
    EXPECT_TRUE(IsShown("equipBag")) << "tab " << static_cast<int>(tab);
    EXPECT_FALSE(IsShown("tabRoot"));
  }
}

TEST_F(ForgeAsleep, ItsListStaysInItsPlace) {
  OpenForge(Refine);
  FindShown("equipBag/scrollView")->Get<ScrollView>()->SetPosition(Axis::Vertical, 0.7f);
  Frames(5);
  // The place is compared by the texts in view, which would differ if the list had jumped.
  const auto before = Texts();
  Leave();
  ComeBack();
  EXPECT_EQ(Texts(), before);
}

TEST_F(ForgeAsleep, WhatWasChosenAndHasGoneIsNoMoreChosen) {
  sample::PlayerOf(server).StackOf(GuidOf(440003)).equip->refineLevel = 4;
  // The second name is the hint shown while nothing is chosen; it must be hidden after Choose and
  // back once the goods are gone.
  for (const auto& [tab, empty] :
       {std::pair(Melting, "meltingRoot/emptyHint"), std::pair(Inherit, "leftSlot/addHint")}) {
    HaveAll();
    OpenForge(tab);
    Choose(0);
    EXPECT_FALSE(IsShown(empty));
    Leave();
    HaveOnly(0);
    ComeBack();
    EXPECT_TRUE(IsShown(empty));
  }
}

TEST_F(ForgeAsleep, WindowsThatAskedForAPieceGoWithIt) {
  sample::PlayerOf(server).StackOf(GuidOf(440003)).equip->refineLevel = 4;
  for (const auto& [button, window] :
       {std::pair("quickBtn", "EquipRefineWindowPage"), std::pair("upRateBtn", "RefineUpRatePage")}) {
    HaveAll();
    OpenForge(Refine, 440003);
    Tap(button);
    // The first trip leaves the goods alone, the second takes the piece away: the window must
    // outlast the one and close after the other.
    Leave();
    ComeBack();
    EXPECT_TRUE(PageManager::Instance().IsOpen(window));
    Leave();
    HaveOnly(0);
    ComeBack();
    EXPECT_FALSE(PageManager::Instance().IsOpen(window)) << window;
    EXPECT_TRUE(IsShown("equipBag"));
  }
}

TEST_F(ForgeAsleep, ASeriesAndWhatHelpsItGoOn) {
  sample::PlayerOf(server).StackOf(GuidOf(440003)).equip->refineLevel = 4;
  HaveAll();
  OpenForge(Refine, 440003);
  const ItemList clover{msg::ItemBase{.id = 228301, .type = msg::ItemBaseType::ITEM, .num = 2}};
  EventManager::TriggerEvent(CommonEvent::ON_SELECT_UP_REFINE_RATE_ITEMS, clover, 10.0);
  FindShown("RefineTab")->Get<RefineTab>()->OnQuickRefine(2);
  // One second before leaving and one after coming back are enough for the request, so the hammer
  // goes on where it rested; the five seconds away do not count.
  Advance(1);
  Leave();
  Advance(5);
  EXPECT_FALSE(server.Last<msg::CSEquipmentRefine>()) << "the hammer rests meanwhile";
  ComeBack();
  KeepPicture("forge_series_woken");
  Advance(1);
  ASSERT_TRUE(server.Last<msg::CSEquipmentRefine>());
  EXPECT_EQ(server.Last<msg::CSEquipmentRefine>()->refineAddItem.size(), 1u);
  Advance(2);
  EXPECT_TRUE(IsShown("EquipRefinePage")) << "after the second attempt";
}

TEST_F(ForgeAsleep, WhatIsPlannedForAPieceGoesWithIt) {
  // The plans are made while the piece is still in the bag, as GuidOf and PieceOf need it there.
  const std::pair<const char*, Any> plans[] = {
      {"QuickExpandHolePage", QuickExpandHoleParam{PieceOf(440003)}},
      {"UIFormationPage/UIEquipAutoRecoinPage", WeaponAutoData{GuidOf(440003), 440003}}};
  for (const auto& [page, plan] : plans) {
    Open(page, plan);
    Leave();
    ComeBack();
    EXPECT_TRUE(PageManager::Instance().IsOpen(page));
    Leave();
    HaveOnly(0);
    ComeBack();
    EXPECT_FALSE(PageManager::Instance().IsOpen(page)) << page;
    // Gives the goods back, because the next plan needs its piece again.
    HaveAll();
  }
}

struct ForgeInTown : InScene {};

TEST_F(ForgeInTown, StandsInTheMenuAndMakesWhoeverWearsThePieceStronger) {
  Advance(1);
  Press("TownPage/m_extractButton");
  Advance(0.4);
  KeepPicture("forge_in_menu");
  Press("TownPage/Forge");
  Advance(1);
  const int64_t before = Role().GetFightPower();
  // The first row must be a piece that somebody wears; refining one from the bag would not raise
  // the fight power.
  FindAll<EquippedItem>().at(0)->slotClicked();
  Frames(5);
  Press("RefinePage/refineBtn");
  Advance(4);
  EXPECT_GT(Role().GetFightPower(), before);
}
}

struct RefineLevels : Online {
  void SetUp() override {
    Online::SetUp();
    // Level 7 has no isAddAttr and so must be missing from the words; levels 5 and 10 point to
    // rules 1 and 2.
    GivenRows(tableEquipRefineDao, {{.id = 1, .equipPos = 1, .refineLevel = 5, .isAddAttr = 1, .addAttrRule = 1},
                                    {.id = 2, .equipPos = 1, .refineLevel = 7},
                                    {.id = 3, .equipPos = 1, .refineLevel = 10, .isAddAttr = 1, .addAttrRule = 2}});
    // Rule 1 is one row with two properties: the first is fixed at 10, the second lies between 5
    // and 9. Rule 2 has two rows, so which property comes is open.
    GivenRows(tableEquipExtraAttrRuleDao,
              {{.id = 1, .ruleId = 1, .equipId = 9, .attrType = "1,2", .attrValueMin = "10,5", .attrValueMax = "10,9"},
               {.id = 2, .ruleId = 2, .equipId = 9, .attrType = "3", .attrValueMin = "1", .attrValueMax = "1"},
               {.id = 3, .ruleId = 2, .equipId = 9, .attrType = "4", .attrValueMin = "1", .attrValueMax = "1"}});
    GivenRows(tableTextDao, {{.id = "atk", .text = "Attack"}});
  }
  // Values won count up from 100, so each number in the words tells which result went to which
  // level. An open property reads "any", an open value "some".
  static std::string Words(int count) {
    std::vector<msg::Ref<msg::PropValue>> won;
    for (int i = 0; i < count; ++i) won.push_back(msg::PropValue{msg::HeroPropEnum::atk, 100.0 + i});
    std::string words;
    for (const auto& [level, props] : RefinePageTools::GetExtraAtterDicNew(won, 1, 9)) {
      words += fmt::format("{}:", level);
      for (const auto& prop : props)
        words += prop.isShowRandom ? " any" : prop.valueIsShowRandom ? " some" : fmt::format(" {}", prop.Value());
      words += "; ";
    }
    return words;
  }
};

TEST_F(RefineLevels, ShowWhatWasWonAndPromiseTheRest) {
  EXPECT_EQ(Words(0), "5: 10 some; 10: any; ");
  EXPECT_EQ(Words(2), "5: 100 101; 10: any; ");
  // Results are dealt out in order: two to level 5, the third to level 10.
  EXPECT_EQ(Words(3), "5: 100 101; 10: 102; ");
  ExpectError("额外属性词条数据数量与表中读取的数量不一样");
  // One result does not fill the two places of level 5, so an error is reported and the words fall
  // back to what they are with nothing won.
  EXPECT_EQ(Words(1), "5: 10 some; 10: any; ");
}
