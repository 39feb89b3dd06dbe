/*
 * Checks the dressing room at two levels: the data in DressingRoomData, fed by server replies, and
 * the page on which a hero is chosen, dressed and given bonuses. Outfits live in that shared
 * instance, but what a hero wears is read from the player's role data, so many checks look at
 * both. A few frames must pass after a request or push before its effect can be read.
 */
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "features/collections/DressingRoomArg.h"
#include "features/collections/DressingRoomData.h"
#include "features/player/CaptainTest.h"
#include "framework/switches/SwitchManager.h"
#include "local_servers/state/Things.h"
#include "network/Talk.h"
#include "protocol/fashion.h"

namespace {
using testing::Contains;
using testing::Not;
constexpr int mira = 112001, everyday = 1120011, diver = 1120012, regatta = 1120013;

struct DressingRoom : CaptainTest {
  void SetUp() override {
    // The order matters: the base sets up the session, InitData prepares the outfits, and the
    // request then fills them with what the server knows.
    CaptainTest::SetUp();
    Room().InitData();
    Room().RequestFashionInfo(false);
    Frames(3);
  }
  static DressingRoomData& Room() { return DressingRoomData::Instance(); }
  // Replaces the server's answer and asks again at once, so the given outfits are in place on
  // return. The answer keeps its own copy of the message, since it may be asked for after this
  // function has ended.
  void GivenInfo(std::vector<msg::FashionInfo> infos, int shown = 0) {
    msg::SCGetFashionInfo all{.onPlayerFashion = msg::FashionInfo{.fashionId = shown}};
    for (const auto& info : infos) all.infos.emplace_back(info);
    server.Answer([all](const msg::CSGetFashionInfo&) { return all; });
    Room().RequestFashionInfo(true);
    Frames(3);
  }
  void OpenAt(int fashionId) {
    Open("DressingRoomPage", DressingRoomArg{fashionId});
    Advance(0.5);
  }
};

TEST_F(DressingRoom, ListsHeroesWithAChoiceTheRarestFirst) {
  GivenInfo({});
  const auto& all = Room().orderedCharacterList;
  const auto& some = Room().haveFashionCharacterList;
  ASSERT_EQ(some.size(), 7u);
  // Heroes with a choice of outfits must form the front of the full list, in the same order.
  EXPECT_TRUE(std::ranges::equal(some, std::span(all).first(some.size())));
  EXPECT_TRUE(std::ranges::is_sorted(
      some, std::greater(), [](const auto& character) { return Role().GetHeroData(character->heroId)->heroQuality; }));
}

TEST_F(DressingRoom, FollowsWhatTheServerTells) {
  // Outfit 77 is not a known one and must do no harm. Showing the diver outfit also makes its
  // hero, Mira, the captain.
  GivenInfo({{.fashionId = diver, .isOnHero = 1, .isEquipHero = 1}, {.fashionId = 77, .isOnHero = 1}}, diver);
  EXPECT_EQ(Role().GetHeroData(mira)->fashionId, diver);
  EXPECT_EQ(Role().GetCaptainHero()->heroId, mira);
  // An empty list puts Mira back into her everyday outfit, yet ownership and the bonus flag stay
  // as they were.
  GivenInfo({});
  EXPECT_EQ(Role().GetHeroData(mira)->fashionId, everyday);
  EXPECT_TRUE(Room().Fashion(diver)->isHave && Room().Fashion(diver)->isZhuangBei) << "it did not say otherwise";
  server.Push(msg::SCGetFashionInfo{});
  Frames(3);
  EXPECT_EQ(Role().outSideShowFashionId, 0);
}

// The level-up changes the same hero's data and must not reset the outfit put on just before.
TEST_F(DressingRoom, AnOutfitIsStillWornAfterALesson) {
  Room().RequestFashionEquipOnHero(mira, diver);
  Frames(5);
  Tell(msg::CSHeroUplevel{.heroGuid = sample::HeroGuid(mira), .cost = {sample::Item(215001)}});
  Frames(5);
  EXPECT_EQ(Role().GetHeroData(mira)->fashionId, diver);
}

TEST_F(DressingRoom, AnAwakeningMayBringAnOutfit) {
  server.Push(msg::SCHeroAwake{.info = msg::FashionInfo{.fashionId = regatta, .isOnHero = 1}});
  Frames(3);
  EXPECT_TRUE(Room().Fashion(regatta)->isHave && Room().Fashion(regatta)->IsOnHero());
}

TEST_F(DressingRoom, TheFigureOutsideChangesWithItsHero) {
  // With the feature open, the figure follows the hero's new outfit and the everyday id is sent;
  // with it closed, 0 is sent to clear the figure.
  for (const bool isOn : {true, false}) {
    Room().OnFunctionOpenStateUpdate(isOn ? "1" : "0");
    GivenInfo({{.fashionId = diver, .isOnHero = 1}}, diver);
    Room().RequestFashionEquipOnHero(mira, everyday);
    Frames(5);
    ASSERT_TRUE(server.Last<msg::CSOnPlayerFashion>());
    EXPECT_EQ(server.Last<msg::CSOnPlayerFashion>()->fashionId, isOn ? everyday : 0);
  }
}

TEST_F(DressingRoom, AHeroIsChosenBehindTheCurtainsAndDressed) {
  Open("DressingRoomPage");
  Advance(1);
  KeepPicture("dressing_room");
  EXPECT_THAT(Texts(), Contains("Mira Castell"));
  Tap("selectCharactoerPanel/btn");
  // Tapped while the curtains still move, so it must be ignored. After 2.6 seconds the same button
  // works: first back to the choice of heroes, then out of the page.
  Tap("DressingRoomPage/closeBtn");
  EXPECT_TRUE(PageManager::Instance().IsOpen("DressingRoomPage")) << "the curtains are moving";
  Advance(2.6);
  EXPECT_TRUE(FindShown("selectDressingPanel"));
  EXPECT_FALSE(FindShown("screenTweeners"));
  Tap("DressingRoomPage/closeBtn");
  Advance(2.6);
  EXPECT_TRUE(FindShown("selectCharactoerPanel"));
  Tap("DressingRoomPage/closeBtn");
  EXPECT_FALSE(PageManager::Instance().IsOpen("DressingRoomPage"));
}

TEST_F(DressingRoom, AnOutfitIsUnlockedWornAndItsBonusCounts) {
  OpenAt(regatta);
  EXPECT_FALSE(FindShown("dressOnBtn"));
  Tap("unlockBtn");
  Advance(0.5);
  // The outfit is paid for with an item, so a question comes first and nothing is unlocked until
  // BtnOK is tapped.
  EXPECT_THAT(Texts(), Contains("Give 1 × Regatta beret for the outfit \"Regatta blues\"?"));
  Tap("BtnOK");
  Advance(0.5);
  EXPECT_FALSE(FindShown("unlockBtn"));
  Tap("dressOnBtn");
  Advance(0.3);
  EXPECT_EQ(Role().GetHeroData(mira)->fashionId, regatta);
  EXPECT_THAT(Texts(), Contains("Worn"));
  EXPECT_FALSE(FindShown("dressOnBtn"));
  Tap("zhuangbeiBtn");
  Advance(0.3);
  EXPECT_EQ(TextOf("zhaungbeiText"), "2");
  EXPECT_THAT(Texts(), Contains("210")) << "120 and 90 attack";
  // Taking the bonus off again lowers the count from 2 to 1.
  Tap("jiechuBtn");
  Advance(0.3);
  EXPECT_EQ(TextOf("zhaungbeiText"), "1");
}

TEST_F(DressingRoom, HeroesWhoAreNotInTheCrewWearNothingNew) {
  OpenAt(1140012);
  EXPECT_THAT(Texts(), Not(Contains("Worn")));
  Tap("prevBtn");
  Tap("nextBtn");
  // Calls past the page, which offers no such button here. The refusal must come from the client
  // itself, so no request may have gone out.
  Room().RequestFashionEquipOnHero(114001, 1140011);
  EXPECT_THAT(Tips(), Contains("This hero is not in your crew yet"));
  EXPECT_FALSE(server.Last<msg::CSOnHeroFashion>());
}
}
