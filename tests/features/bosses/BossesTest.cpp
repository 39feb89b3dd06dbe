/*
 * Plays the team boss and the world bosses from their buttons in town to the result of the fight,
 * and checks the data behind their pages. Longer tests follow one path: a page sends the player to
 * the field scene, WalkUpTo sets the host walking to the monster, and Until waits for the dialog
 * or battle that this leads to. Shorter ones push server messages directly and read the shared
 * managers, whose state has to be set before the page or check that depends on it. The hours of
 * the world bosses are tested with a clock set by hand.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "engine/widgets/Toggle.h"
#include "features/bosses/invade/TeamBossActivityManager.h"
#include "features/bosses/world/BossMsg.h"
#include "features/bosses/world/BossRankingData.h"
#include "kit/game/GivenHeartbeat.h"
#include "kit/game/InBattle.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "kit/GivenRows.h"
#include "local_servers/state/Team.h"
#include "protocol/boss.h"
#include "protocol/hero.h"
#include "protocol/team.h"
#include "scene/JoyStickManager.h"
#include "scene/objects/GameMonsterManager.h"
#include "tables/TableConfig.h"
#include "tables/TableHero.h"
#include "tables/TableWorldPersonBoss.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::ElementsAre;

struct BossesTest : Paged {
  void SetUp() override {
    Paged::SetUp();
    // The ground is drawn only when the PICTURES variable is set, and is flat otherwise.
    GivenScene(InScene::town, getenv("PICTURES") ? Ground::Drawn : Ground::Flat);
  }
  // A monster's scene id is its table id added to two million million, so 200211 is looked up as
  // 2000000200211.
  static Monster* Beast(int monsterId) {
    return GameMonsterManager::Instance().FindObject(2'000'000'000'000 + monsterId);
  }
  // This only reports the click and returns before the host has arrived, so callers wait
  // afterwards for what the meeting brings.
  void WalkUpTo(int monsterId) {
    ASSERT_TRUE(Beast(monsterId));
    JoyStickManager::NotifyClickObj(*Beast(monsterId));
  }
};

TEST_F(BossesTest, WhoIsSpokenToWhileSettingOutFindsTheHauntsAsTheyWere) {
  TeamBossActivityManager::Instance().sceneMapIds = {2001, 2002, 2003};
  OpenPage("HeadInvadeHauntPage");
  Advance(1);
  Tap("maps/0/map");
  Press("maps/0/map/goBtn");
  Node* page = FindShown("HeadInvadeHauntPage");
  // The page is hidden right after the press, while the departure is still under way, and must
  // show the same map when it returns.
  page->SetActive(false);  // as a dialog does
  Advance(1);
  page->SetActive(true);
  EXPECT_TRUE(FindShown("HeadInvadeHauntPage/maps/0/map"));
}

TEST_F(BossesTest, TheHauntsComeOnceTheyAreTold) {
  // An empty optional means that the maps are not known yet, unlike a list without entries. The
  // page is opened in that state and has to fill itself when the message comes.
  TeamBossActivityManager::Instance().sceneMapIds.reset();
  OpenPage("HeadInvadeHauntPage");
  Push(msg::SCGetTeamBossInfo{.bossId = 1, .sceneMapIds = {2001}});
  EXPECT_TRUE(FindShown("HeadInvadeHauntPage/maps/0/map"));
}

TEST_F(BossesTest, TheTeamBossPlaysFromItsButtonToTheReward) {
  GivenHeartbeat();
  // The button may be folded away behind the town page's "more" button, which is then opened
  // first.
  if (!FindShown("teamBossActivityBtn")) Tap("TownPage/more");
  Tap("teamBossActivityBtn");
  Advance(1);
  KeepPicture("beast");
  Tap("playerCells/0/slots/3/press");
  Tap("UISwitchHeroPage/switchBtn");
  Advance(1);
  EXPECT_EQ(TeamBossActivityManager::Instance().allPlayers[0]->tbFormation->heroIds.size(), 4u);
  Tap("botCell/addBotBtn");
  Tap("BtnOK");
  Advance(1);
  // The player and the added helper make two.
  EXPECT_EQ(TeamBossActivityManager::Instance().allPlayers.size(), 2u);
  KeepPicture("beast_helper");

  Tap("startBtn");
  Advance(1.5);
  KeepPicture("beast_haunts");
  Tap("maps/0/map");
  Tap("maps/0/map/goBtn");
  // Travelling and walking take a varying time, so these steps wait for a condition with a limit
  // of 60 instead of a fixed pause.
  ASSERT_TRUE(Until([] { return TheScene().SceneID == InScene::field; }, 60));
  ASSERT_TRUE(Until([] { return Beast(200211); }));
  Advance(1);
  WalkUpTo(200211);
  ASSERT_TRUE(Until([] { return FindShown("BtnOK"); }, 60));
  KeepPicture("beast_found");
  Tap("BtnOK");
  ASSERT_TRUE(Until([] { return FindShown("resultPanel/sheet"); }, 60));
  Advance(0.5);
  KeepPicture("beast_result");
  Press("resultPanel/next");
  ASSERT_TRUE(Until([] { return FindShown("nextObj"); }));
  Press("nextObj");
  Advance(0.2);
  // The battle must be cleared away and a scene must be current again, both at the same moment. If
  // the wait runs out, the message names what is left of the battle.
  EXPECT_TRUE(Until([] { return NothingOfTheBattleIsLeft() && SceneManager::Instance().currentScene; }, 30))
      << NothingOfTheBattleIsLeft().message();
  KeepPicture("beast_after");
}

TEST_F(BossesTest, TwoOfThoseWhoAreCalledFightAlong) {
  Tell(msg::CSCreateTeam{.targetId = 65});
  ASSERT_TRUE(Until([&] { return sample::CurrentTeam(server) != nullptr; }, 3));
  // The teammates are put straight into the server's team, which must exist by then, and before
  // the formation is asked for below.
  for (const int which : {5, 6, 7}) sample::Enlist(*sample::CurrentTeam(server), sample::Teammate(which));
  Tell(msg::CSGetTeamBossFightFormation{});
  Advance(0.5);
  const auto& hunters = TeamBossActivityManager::Instance().allPlayers;
  // Three were enlisted, but the list holds the player and two others. The last of them is number
  // 6, so number 7 stays out.
  ASSERT_EQ(hunters.size(), 3u);
  EXPECT_EQ(hunters[2]->playerId(), sample::Other(6).playerId);
  EXPECT_EQ(hunters[2]->tbFormation->heroIds.size(), 5u);
}

// A hero for an empty place becomes the next one, whichever place was pressed.
TEST_F(BossesTest, HeroesJoinTheirFormationAgainstTheBoss) {
  auto& boss = TeamBossActivityManager::Instance();
  const auto self = [](std::initializer_list<int> heroes) {
    msg::TeamBossPlayerFormation formation{.playerId = Me().playerId};
    for (const int hero : heroes) formation.heroIds.push_back(msg::KeyValueInt{hero, 0});
    return formation;
  };
  // The stranger comes first in the message, yet the player's own formation has to end up at index
  // 0.
  Push(msg::SCGetTeamBossFightFormation{{msg::TeamBossPlayerFormation{.playerId = 7}, self({111001, 112001})}, 3});
  ASSERT_TRUE(boss.allPlayers.at(0)->IsSelf());
  // Puts hero 112002 into the given slot and returns the hero ids of the request this causes. The
  // frames in between let the request go out before it is read.
  const auto sent = [&](int slot) {
    TeamBossActivityManager::SetSelfCommonFormation(*boss.allPlayers[0], *Role().GetHeroData(112002), slot);
    Frames(2);
    std::vector<int> heroes;
    for (const auto& item : server.Last<msg::CSSetCommonFormation>()->commonFormation->playerFormation->formationItems)
      heroes.push_back(item->heroId);
    return heroes;
  };
  // The formation is put back before each call, so that one placement does not carry over into the
  // next.
  Push(msg::SCUpdateTeamBossFightFormation{self({111001, 112001})});
  // Slot 4 lies beyond the two heroes, so the new one is appended as the third. Slot 0 below is
  // taken, so there the new hero replaces 111001.
  EXPECT_THAT(sent(4), ElementsAre(111001, 112001, 112002));
  Push(msg::SCUpdateTeamBossFightFormation{self({111001, 112001})});
  EXPECT_THAT(sent(0), ElementsAre(112002, 112001));
  Push(msg::SCUpdateTeamBossFightFormation{msg::TeamBossPlayerFormation{.playerId = 99}});  // who is that?
}

TEST_F(BossesTest, AWorldBossIsFoundAndFought) {
  EXPECT_TRUE(FindShown("WorldBossTownPannel/pannel"));
  OpenPage("WorldBossPage");
  Advance(1);
  KeepPicture("world_bosses");
  Tap("teamBossBtn");
  EXPECT_EQ(FindShown("TeamBossPage")->FindDeep("leftTimes")->Get<Text>()->GetText(), "3/3");
  ClosePage("TeamBossPage");
  Advance(1);
  Tap("qualities/2");
  Tap("LeftTabs/1");
  KeepPicture("world_hours");
  Tap("ranking/boss(Clone)/card");
  EXPECT_FALSE(FindShown("qualities/2")->Get<Toggle>()->On());  // the chosen one is among all
  Tap("scenes/0/scene");
  Tap("BtnOK");
  ASSERT_TRUE(Until([] { return TheScene().SceneID == InScene::field; }, 60));
  ASSERT_TRUE(Until([] { return Beast(200221); }));
  Advance(1);
  WalkUpTo(200221);
  ASSERT_TRUE(Until([] { return CurrentBattle(); }, 60));
  ASSERT_TRUE(PlayToResult());
  KeepPicture("world_boss_result");
  ASSERT_TRUE(LeaveResult());
  // Closing the event must also take the panel out of the town, where it was showing at the start.
  Push(msg::SCPersonBossClose{});
  EXPECT_FALSE(BossMsg::Instance().isOpen);
  EXPECT_EQ(BossMsg::Instance().personBossNum, 2);
  EXPECT_FALSE(FindShown("WorldBossTownPannel/pannel"));
}

struct BossHoursTest : Paged {
  // Feeds in one day's hours with 30 fights against boss 2, and returns the state of each icon in
  // list order.
  std::vector<BossState> States(int timeType, const char* hours) {
    Data<BossRankingData>().Update(
        {.timeType = timeType, .openTime = hours, .bossInfos = {msg::WorldPersonBossInfo{2, 30}}});
    return Each(Data<BossRankingData>().BossIconList, &BossIconInfo::curState);
  }
};

TEST_F(BossHoursTest, FollowTheClockOfTheDevice) {
  using enum BossState;
  // With a limit of 100, the 30 reported fights leave 70 for boss 2.
  Given(TableConfig::personBossMaxFightTimes, 100);
  GivenRows(tableHeroDao, {{.heroId = 5, .quality = 3}});
  // Row 5 names a hero missing from the hero table, so it gets no icon and four hours still give
  // four icons.
  GivenRows(tableWorldPersonBossDao, {{.id = 1, .timeType = 1, .heroId = 5},
                                      {.id = 2, .timeType = 2, .heroId = 5},
                                      {.id = 3, .timeType = 3, .heroId = 5},
                                      {.id = 4, .timeType = 4, .heroId = 5},
                                      {.id = 5, .timeType = 4, .heroId = 6}});  // nobody knows what it looks like
  const auto at = [](int hour, int minute) { TheClock().Drive(Date(2026, 5, 4, hour, minute).Unix()); };
  const auto& data = Data<BossRankingData>();
  at(15, 20);
  // At 15:20 the boss of 15:00 is running and has until 16:00, since an opening lasts one hour.
  // The one of 12:00 is over and counts 0, and 18:00 is next.
  EXPECT_THAT(States(2, "12,15,18,21"), ElementsAre(Refreshed, Running, Next, NonRefresh));
  EXPECT_THAT(Each(data.BossIconList, &BossIconInfo::count), ElementsAre(0, 70, 100, 100));
  EXPECT_EQ(data.EndOfCountdown(), Date(2026, 5, 4, 16));
  // Between two openings nothing runs, and the countdown leads to the next start at 18:00.
  at(16, 30);
  EXPECT_THAT(States(0, "12,15,18,21"), ElementsAre(Refreshed, Refreshed, Next, NonRefresh));
  EXPECT_EQ(data.EndOfCountdown(), Date(2026, 5, 4, 18));
  // After the last opening of the day the countdown goes on to the first one of tomorrow, at
  // 12:00.
  at(22, 10);
  States(0, "12,15,18,21");
  EXPECT_EQ(data.EndOfCountdown(), Date(2026, 5, 5, 12));
  EXPECT_EQ(States(0, "12,15").size(), 2u);
  EXPECT_EQ(States(0, "12,15,18,21").size(), 4u);  // a day with fewer hours takes none away for good
  EXPECT_TRUE(States(3, "").empty());
  EXPECT_FALSE(data.EndOfCountdown());  // nor is there anything to ask again for
}
}
