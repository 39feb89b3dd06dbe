/*
 * Checks the player's formations: what is sent to the server, the limits on who may join, the
 * exchange of slots, lent heroes and another player's line-up. FormationTest sets up four owned
 * heroes and a layout with four levels. Preloading adds models, sounds and effects, and follows
 * which assets the cache holds as skills and formations change. Most tests go through Role() or
 * Me(), or push a server message, and then read the formation again. Tables have to be filled
 * before the player is created from them.
 */
#include <gmock/gmock.h>

#include "assets/AssetManager.h"
#include "assets/preload/FormationCache.h"
#include "assets/preload/FormationPreLoader.h"
#include "common/Formations.h"
#include "data/common/DeviceMemory.h"
#include "data/Events.h"
#include "data/formations/FormationWire.h"
#include "data/player/OtherPlayerData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/game/GivenPlayer.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "queries/TableFormationInfoBlo.h"
#include "tables/TableHero.h"
#include "tables/TableHeroFashion.h"
#include "tables/TableHeroLimit.h"
#include "tables/TableParticle.h"
#include "tables/TableSailorModel.h"
#include "tables/TableSailorSkill.h"
#include "tables/TableSkill.h"
#include "tables/TableText.h"

using testing::Contains;
using testing::ElementsAre;

namespace {
// Particle 404 is given no row, so one of the two effects has to be skipped.
constexpr int sparks[] = {1, 404};

// Heroes 1 to 4 are owned and stand on the positions 1 to 4; 5 is a version of 1.
struct FormationTest : Paged {
  std::shared_ptr<FormationData> formation;

  void SetUp() override {
    Paged::SetUp();
    // Heroes 1, 2 and 5 have quality 4, hero 3 has 5 and hero 4 has none; the limit checks rest on
    // these numbers. Hero 5 is not owned and appears as a loan or as another player's hero.
    GivenRows(tableHeroDao, {{.heroId = 1, .isHero = 1, .quality = 4, .modelId = 1},
                             {.heroId = 2, .isHero = 1, .quality = 4},
                             {.heroId = 3, .isHero = 1, .quality = 5},
                             {.heroId = 4, .isHero = 1},
                             {.heroId = 5, .sourceHeroId = 1, .isHero = 1, .maxStar = 6, .quality = 4}});
    GivenRows(tableHeroFashionDao, {{.fashionId = 30, .heroId = 3, .isDefault = 1}, {.fashionId = 50, .heroId = 5}});
    GivenRows(tableSkillDao, {{.skillId = 11, .heroId = 1, .skillType = 1, .SailorSkillId = 11},
                              {.skillId = 12, .heroId = 1, .skillType = 1, .SailorSkillId = 12}});
    // Level 4 has no upgradeExp because it is the last. Level 1 has room for one assistant, which
    // the sending test relies on.
    GivenRows(tableFormationLevDao, {{.id = 1, .formationId = 1, .level = 1, .upgradeExp = 100, .assistHeroNum = 1},
                                     {.id = 2, .formationId = 1, .level = 2, .upgradeExp = 150},
                                     {.id = 3, .formationId = 1, .level = 3, .upgradeExp = 200},
                                     {.id = 4, .formationId = 1, .level = 4}});
    GivenRows(tableTextDao, {{.id = "Please_Up_Hero", .text = "Nobody fights"},
                             {.id = "URHeroLimitTips", .text = "At most {0}"},
                             {.id = "CanNotSetToFight", .text = "Nobody in {0}"},
                             {.id = "SetFormaitonToFight", .text = "{0} fights"},
                             {.id = "FormationName0", .text = "A"}});
    GivenPlayer({.heroes = {1, 2, 3, 4}});
    // Fetched after the player exists. The tests change this object directly or through Role(),
    // which share it.
    formation = Role().GetCurFormationData();
  }

  static std::shared_ptr<HeroData> Hero(int id) { return Role().GetHeroData(id); }
  static msg::FormationItem Item(int id, int position) { return {GuidOfHero(id), id, position}; }
  static msg::AssistFormationItem Assist(int id, int position) { return {GuidOfHero(id), id, position}; }
  static msg::Hero Record(int id, int level, std::string skills = "") {
    return {.guid = GuidOfHero(id),
            .heroId = id,
            .level = level,
            .onSkillIds = skills,
            .newTrainInfos = {msg::HeroNewTrainInfo{}}};
  }
  // Waits two frames before reading, as a tip is not on the screen in the frame that asks for it.
  std::vector<std::string> Shown() {
    Frames(2);
    return Texts();
  }
};

struct Preloading : FormationTest {
  FormationPreLoader& loader = FormationPreLoader::Instance();

  void SetUp() override {
    FormationTest::SetUp();
    GivenRows(tableSailorModelDao, {{.ModelId = 1, .ModelRes = "one"}});
    GivenRows(tableParticleDao, {{.ParticleId = 1, .ResourceUrl = "spark"}});
    GivenRows(tableSailorSkillDao,
              {{.SkillId = 11, .Audio = "hit=0.5##bad", .Effects = sparks}, {.SkillId = 12, .Audio = "miss=1"}});
    // Puts skill 11 into the first slot before the loader listens for changes, so the tests start
    // with its sound and not that of skill 12.
    Hero(1)->SetSkillEquipInfo("11,0,0,0,0");
    loader.RegistEvent();
  }
  // A path without a cell counts as 0, so a released asset and one never asked for look alike.
  static int Held(const std::string& path) {
    return FieldOr(FormationCache::Instance().Cell(path), &FormationCache::CacheCell::refCount, 0);
  }
};
}

TEST_F(FormationTest, IsSentWithTheAssistantsThatItsLayoutHasRoomFor) {
  // Hero 4 on position 77 lies outside the layout and is dropped. The assistants are listed out of
  // order to show that their position decides, not their place in the list.
  Seat(*formation, {{Item(2, 5), Item(1, 1), Item(4, 77)}, 1, 0, 2, {Assist(4, 1), Assist(3, 0)}});
  CommonMethod::UpdateFormation(*formation, 1);
  // Asks for both assistants regardless of room. leftOut names positions: hero 2 stands on 5 and
  // is left out, so hero 1 remains.
  const auto all = ToWire(*formation, {.assists = WireOptions::All, .withAutoSkill = true, .leftOut = {5}});
  EXPECT_EQ(std::tuple(all.formationItems.size(), all.assistFormationItems.size(), all.autoSkillReleaseType),
            std::tuple(1uz, 2uz, 2));
  EXPECT_EQ(formation->GetPlayerFormationData().formationId, 0);  // its index, where the others name the layout
  Frames(2);
  const auto sent = *server.Last<msg::CSFormationUpdate>();
  // The update that was sent has both valid heroes but one assistant, as layout level 1 has room
  // for one. That is hero 3 on position 0, recognised by its default fashion 30.
  EXPECT_THAT(Each(sent.formationItems, &msg::FormationItem::heroId), ElementsAre(2, 1));
  EXPECT_THAT(Each(sent.assistFormationItems, &msg::AssistFormationItem::fashionId), ElementsAre(30));

  // Forgets the first update, so that the last check can show that no second one was sent.
  // Assistants alone do not make a formation.
  server.Forget();
  Seat(*formation, {.formationId = 1, .assistFormationItems = {Assist(3, 0)}});
  CommonMethod::UpdateFormation(*formation, 1);
  EXPECT_THAT(Shown(), Contains("Nobody fights"));
  EXPECT_FALSE(server.Last<msg::CSFormationUpdate>());
}

TEST_F(FormationTest, RareHeroesAndVersionsOfOneAreLimited) {
  using namespace CommonMethod;
  // Type 9 has a row of its own; type 7 has none and falls back to the row of type 0.
  GivenRows(tableHeroLimitDao,
            {{.id = 1, .formationType = 0, .maxNum = 2, .maxNumSP = 2}, {.id = 2, .formationType = 9, .maxNum = 3}});
  EXPECT_FALSE(HeroQualityLimitCheck(*formation, *Hero(5), 9));
  // True means that the limit forbids the hero. Heroes 1 and 2 already fill the two places for
  // quality 4. Replacing hero 2 frees one, so hero 5 may join, but replacing hero 4, who has no
  // quality, frees none and brings the tip.
  EXPECT_FALSE(HeroQualityLimitCheck(*formation, *Hero(5), 7, Hero(2)));
  EXPECT_FALSE(HeroQualityLimitCheck(*formation, *Hero(3), 7, nullptr, 1));  // the caller's limit is for UR alone
  EXPECT_TRUE(HeroQualityLimitCheck(*formation, *Hero(5), 7, Hero(4)));
  EXPECT_THAT(Shown(), Contains("At most 2"));

  // Hero 5 has hero 1 as its source and so clashes with hero 1 in the formation, but not with 2
  // and 3.
  EXPECT_TRUE(HasSameSourceHero(formation->battleHeros, *Hero(5)));
  EXPECT_FALSE(HasSameSourceHero(Heroes{Hero(2), Hero(3)}, *Hero(5)));
  // Hero 1 is listed twice in the old line-up and still reported as removed once; hero 2 is in
  // both and not reported.
  const auto change = CheckHeroChangeDetails({Hero(1), Hero(2), Hero(1)}, {Hero(2), Hero(3)});
  EXPECT_EQ(std::pair(change.addHeroIds, change.removeHeroIds), std::pair(std::vector{3}, std::vector{1}));
}

TEST_F(FormationTest, SlotsChangePlacesAlsoWithAnEmptyOne) {
  // Slots count from 0 to 4. The first exchange gives 3, 2, 1, 4 and an empty slot, and the second
  // moves hero 2 into that slot and leaves slot 1 empty. Slot 5 doesn't exist, so the third
  // changes nothing.
  Role().ExchangeFormationPos(0, 2);
  Role().ExchangeFormationPos(1, 4);
  Role().ExchangeFormationPos(0, 5);
  // An empty slot has the index 999, while the list of heroes skips it.
  EXPECT_THAT(Each(formation->battleHeros, &BattleHeroData::soltIndex), ElementsAre(0, 999, 2, 3, 4));
  EXPECT_THAT(Each(Role().GetFormationHeros(), &HeroData::heroId), ElementsAre(3, 1, 4, 2));
  EXPECT_EQ(Role().GetFightPower(), 100);
  EXPECT_EQ(Role().GetCaptainHero(), Hero(3));
  // Fashion 50 belongs to hero 5, and choosing it puts that hero forward as captain although hero
  // 3 holds the first slot.
  Role().outSideShowFashionId = 50;
  EXPECT_EQ(Role().GetCaptainHero(), Hero(5));
}

TEST_F(FormationTest, TheNextFormationIsOneWithHeroes) {
  // The current formation is the only one with heroes, so there is nothing to change to: a tip
  // appears and no message is sent.
  CommonMethod::SetNextFormationServer();
  EXPECT_THAT(Shown(), Contains("Nobody in B"));
  EXPECT_FALSE(server.Last<msg::CSFormationSetCurrentIndex>());
  // Starting from the empty formation 2, the search goes round to index 0, where the heroes are.
  Role().UpdateCurFormation(2);
  CommonMethod::SetNextFormationServer();
  Frames(2);
  EXPECT_EQ(server.Last<msg::CSFormationSetCurrentIndex>()->formationInfoIndex, 0);
}

TEST_F(FormationTest, ALayoutGainsLevelsUpToItsLast) {
  ArrayData& array = *Role().GetArrayDataById(1);
  // With 40 of 100 already there, 10 more make half a bar. 300 pay the 60 still missing and then
  // 150, which is two levels. 9999 pay 60, 150 and 200, so just 410 are used. The bar is full as
  // soon as a level is gained.
  array.Exp = 40;
  for (const auto& [exp, levels, used, percent] : {std::tuple(10, 0, 10, 0.5f), {300, 2, 300, 1}, {9999, 3, 410, 1}}) {
    int usedExp = 0;
    float bar = 0;
    const int gained = ArrayData::GetAddLevel(array, exp, usedExp, bar);
    EXPECT_EQ(std::tuple(gained, usedExp, bar), std::tuple(levels, used, percent));
  }
}

TEST_F(FormationTest, ALentHeroStandsInUntilItsTimeIsOver) {
  // In milliseconds, so the loan ends one second from now and the Advance of 1.1 below passes it.
  const int64_t end = ServerTimerTool::CurrentUTCJavaTime() + 1000;
  const auto at = [](int type, int position) {
    return msg::DemoHeroFormation{
        .formationInfoType = type, .formationId = position, .heroPos = {msg::DemoHeroPos{5, position}}};
  };
  // Hero 5 is lent to position 1 of formation type 0. Type 61 comes twice, and the later entry
  // replaces the earlier, so formation 1 of that type is not found afterwards.
  Me().SyncDemoFormtion({at(0, 1), at(61, 1), at(61, 2)}, {msg::DemoHero{5, "", end}, msg::DemoHero{4, "", end}});
  EXPECT_THAT(Role().GetDemoHeroList(), ElementsAre(Hero(5)));  // 4 is owned
  EXPECT_EQ(formation->GetHeroByBattlePos(1)->GetBattleHeroWithDemo(), Hero(5));
  EXPECT_FALSE(Role().GetDemoHeroFormation(61, 1));

  // A new entry for type 0 moves the lent hero from position 1 to position 2, so position 1 is
  // given back to its owner's hero.
  Push(msg::SCSetDemoHeroFormation{at(0, 2)});
  Push(msg::SCSyncPlayer{msg::Player{.level = 31}});
  EXPECT_FALSE(formation->GetHeroByBattlePos(1)->IsHaveDemoHero());
  // A lent hero takes the player's level, which was just raised to 31, and the maxStar of its
  // table row.
  EXPECT_EQ(std::pair(Hero(5)->level, Hero(5)->star), std::pair(31, 6));

  Advance(1.1);
  // The loan has run out, and the player's own hero 2 fights on that position again.
  EXPECT_EQ(formation->GetHeroByBattlePos(2)->GetBattleHeroWithDemo(), Hero(2));
  Role().CleanAndSyncDemoHero(msg::DemoHero{99});
  // The entry itself is still found and just its list of heroes is empty, so callers can't take a
  // present entry for a lent hero.
  EXPECT_TRUE(Role().GetDemoHeroFormation(61, 2)->heroPos.empty());
}

TEST_F(FormationTest, AnotherPlayersHeroesAreNotThePlayersOwn) {
  int cards = 0;
  EventManager::AddEventListener(CommonEvent::CHECK_OTHER_PLAYER_INFO, Callback<void()>([&] { ++cards; }));
  auto stranger = Record(5, 77);
  stranger.guid = GuidOfHero(2);  // on another server it means another hero
  // Hero 1 is in the formation without a record and gets level 0. Hero 99 has no table row and is
  // dropped, which leaves two. The power of 5e9 is more than 32 bits can hold.
  const msg::PlayerInformation information{
      .disPlay = msg::PlayerDisplayInformation{.playerId = 9, .nickName = "Odo"},
      .formation =
          msg::PlayerFormation{.formationItems = {msg::FormationItem{stranger.guid, 5, 2}, Item(1, 1), Item(99, 3)},
                               .formationId = 1,
                               .assistFormationItems = {Assist(3, 0)}},
      .heroes = {stranger, Record(3, 12)},
      .baseProps = {msg::HeroBasePropInfo{stranger.guid, {msg::PropValue{msg::HeroPropEnum::fightPower, 5e9}}}}};
  Push(msg::SCPlayerInformation{information});
  const auto other = Me().otherPlayerData;
  EXPECT_EQ(other->GetAllBattleHeros().size(), 2u);
  EXPECT_EQ(other->formationData->GetTotalPower(), 5e9);
  // While another player's information is held, Me().GetHeroData looks up that player's heroes;
  // Role().GetHeroData keeps to the player's own.
  EXPECT_EQ(std::pair(Me().GetHeroData(5)->level, Me().GetHeroData(1)->level), std::pair(77, 0));
  EXPECT_EQ(std::pair(other->formationData->GetAllSubBattleHeros()[0]->level, Hero(3)->level), std::pair(12, 30));
  // The information alone opens no card. That needs the tab type set below.
  EXPECT_FALSE(Hero(5)->isHave || cards);

  Root().login.friendTabPageParam.tabType = FriendTabOpenType::ClickUnionMember;
  Push(msg::SCPlayerInformation{msg::PlayerInformation{}});
  // A reply without information clears the held player, and does not add to the count of one.
  Push(msg::SCPlayerInformation{});
  EXPECT_EQ(cards, 1);
  EXPECT_FALSE(Me().otherPlayerData || Me().GetHeroData(5));
}

TEST_F(Preloading, FollowsTheSkillsInThePlayersOwnSlots) {
  // The sound is named before the equals sign, so the empty part and "bad" are dropped, as is
  // particle 404, which has no row.
  EXPECT_THAT(FormationPreLoader::ParseHeroSkillAssetList(1, 11), ElementsAre("Particles/spark", "audio/hit"));
  // Loading twice must not take a second reference, or one release later would leave the assets
  // held.
  loader.LoadFormationCache();
  loader.LoadFormationCache();
  // The second path is written in capitals because cells are found whatever the case of the path.
  const auto sounds = [] { return std::pair(Held("audio/hit"), Held("AUDIO/miss")); };
  EXPECT_EQ(Held("Models/one/one_model"), 1);

  // This is separate data for the same hero id, such as another player's, and its skill 12 must
  // not touch the cache.
  HeroData::FromTable(1)->InitInstData(Record(1, 1, "12"), false);
  EXPECT_EQ(sounds(), std::pair(1, 0));
  // Runs from one state to the next. Adding 12 takes its sound, swapping the slots changes
  // nothing, and a 0 in the first slot releases the sound of 11 while that of 12 stays.
  for (const auto& [slots, hit, miss] : {std::tuple("11", 1, 0), {"11,12", 1, 1}, {"12,11", 1, 1}, {"0,12", 0, 1}}) {
    Push(msg::SCSyncHero{.data = {Record(1, 30, slots)}});
    EXPECT_EQ(sounds(), std::pair(hit, miss)) << slots;
  }
}

TEST_F(Preloading, LoadsOneAtATimeAndGivesBackWhatItTook) {
  const auto& assets = AssetManager::Instance();
  loader.LoadFormationCache();
  Frames(1);
  EXPECT_TRUE(assets.WillLoadAsset("Models/one/one_model"));
  // After one frame the first model is on its way but the next asset has not been asked for, which
  // shows that loading goes in sequence.
  EXPECT_FALSE(assets.WillLoadAsset("Models/one/one_fight01"));
  ASSERT_TRUE(Until([&] { return assets.IsAssetLoaded("audio/hit"); }));

  GivenRows(tableSailorModelDao, {{.ModelId = 1, .ModelRes = "other"}});  // as after a change of fashion
  // The path made from the table is now a different one, so the release has to go by the path that
  // was taken. Formation 1 has no heroes, so nothing is loaded in its place.
  Role().UpdateCurFormation(1);
  EXPECT_FALSE(Held("Models/one/one_model") || assets.WillLoadAsset("Models/one/one_model"));

  // Formation 1 is the current one by now, so seating hero 1 there starts the loading again.
  Push(msg::SCFormationUpdate{.formationItems = {Item(1, 1)}, .formationId = 1, .formationInfoIndex = 1});
  ASSERT_TRUE(Until([&] { return assets.IsAssetLoaded("audio/hit"); }));
  loader.UnloadFormationCache();
  EXPECT_FALSE(assets.WillLoadAsset("audio/hit"));

  // With the override on, the load must take nothing. It is switched off right away, since it is
  // global and would reach into later tests.
  CommonMethod::__enabledLowMemoryDeviceOverride = true;
  loader.LoadFormationCache();
  CommonMethod::__enabledLowMemoryDeviceOverride = false;
  EXPECT_EQ(Held("audio/hit"), 0);
}
