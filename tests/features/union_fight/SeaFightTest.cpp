/*
 * Plays sea fights from entering to the return to town, against a local server or from a recorded
 * file. Tests send requests or push server messages, wait until the controller reaches a state,
 * and check units, views and pages. The replay tests record a fight first, alter its bytes where
 * needed, and feed them back through a file.
 */
#include <gmock/gmock.h>

#include "battle/BattleManager.h"
#include "battle/layers/IBattleMessageLayer.h"
#include "battle/replays/FightReplayManager.h"
#include "data/player/StaticData.h"
#include "engine/device/Files.h"
#include "engine/device/Gzip.h"
#include "engine/device/Paths.h"
#include "features/chat/ChatMsgData.h"
#include "features/union_fight/AtSea.h"
#include "features/union_fight/Events.h"
#include "features/union_fight/managers/UnionFightObjBehaviourManager.h"
#include "features/union_fight/replays/ReadZipFileToReplayManager.h"
#include "features/union_fight/views/UnionFightFortressBehaviour.h"
#include "features/union_fight/views/UnionFightPlayerBehaviour.h"
#include "framework/events/EventManager.h"
#include "kit/FindShown.h"
#include "kit/game/GivenHeartbeat.h"
#include "kit/game/InBattle.h"
#include "render/cameras/CameraTools.h"
#include "startup/GameMain.h"
#include "ui/pages/PageManager.h"

namespace {
using enum msg::USFCampType;
using enum msg::USFUnitStateType;

constexpr int blueHome = 2801, nearRock = 2803;

struct SeaFightTest : AtSea {
  // Leaving the fight and entering the town are separate steps, so both are awaited.
  bool UntilBackInTown() {
    return Until([&] { return !fight.IsEnterUnionFight && TheScene().HasEntered(); }, 30);
  }
  static bool Shows(std::string_view page) { return PageManager::Instance().IsOpen(page); }
};

TEST_F(SeaFightTest, AFleetSailsOutAndAHomeFalls) {
  fight.SendEnterUnionFight();
  // The fight passes through Ready, where ships lie at home, before orders are given in the
  // fighting phase. The town's scene is already gone by then.
  ASSERT_TRUE(UntilAtSea([&] { return fight.GetCurrentStateType() == UFState::Ready; }));
  EXPECT_FALSE(TheScene().HasEntered());
  EXPECT_EQ(fight.unitManager->GetFortressList().size(), 9);
  EXPECT_EQ(fight.unitManager->GetFortressPlayers(blueHome).size(), 4);
  EXPECT_EQ(fight.SelfPlayer->garrison, blueHome);

  ASSERT_TRUE(UntilAtSea([&] { return fight.IsFighting(); }));
  fight.SendPlayerMove(nearRock, false);
  ASSERT_TRUE(UntilAtSea([&] { return fight.SelfPlayer->State() == USF_UNIT_STATE_MOVING; }));
  // Taken when the ship begins to move, and copied, so the distance below measures the voyage.
  const Vec3 start = fight.SelfPlayer->playerBhr->GetPosition();
  ASSERT_TRUE(UntilAtSea([&] { return Fortress(nearRock).camp == USF_CAMP_BLUE; }));
  EXPECT_GT(Distance(start, fight.SelfPlayer->playerBhr->GetPosition()), 20);

  ASSERT_TRUE(UntilAtSea([&] { return fight.GetCurrentStateType() == UFState::End; }, 250));
  fight.SendQuitUnionFight();
  ASSERT_TRUE(UntilBackInTown());
  EXPECT_TRUE(Shows("TownPage"));
  EXPECT_TRUE(FindShown("MiniMapModule/lineButton"));
  // Quitting must also release the views of all units; one that is left would still be counted
  // here.
  EXPECT_EQ(UnionFightObjBehaviourManager::Instance().Count(), 0);
}

TEST_F(SeaFightTest, ABrokenLineLeadsBackIntoTheFightButNotFromItsResultIntoTheNext) {
  for (const auto phase : {msg::USFStateType::USF_STATE_RUNNING, msg::USFStateType::USF_STATE_CLOSE}) {
    ASSERT_TRUE(EnterFight());
    Push(msg::SCUSFightStateChange{msg::USFClientStateInfo{.stateType = phase}});
    GameMain::OnNetworkReconnect();
    // Reads the flag and clears it at once, so the second round doesn't inherit the first one's
    // answer.
    const bool leadsBack = std::exchange(Root().login.isAutoReconnectSeaFight, false);
    EXPECT_EQ(leadsBack, phase == msg::USFStateType::USF_STATE_RUNNING);
    GivenScene();
  }
}

TEST_F(SeaFightTest, ATapOnAFortressOffersToSailThere) {
  ASSERT_TRUE(EnterFight());
  ASSERT_TRUE(UntilAtSea([&] { return Fortress(nearRock).fortressBhr->IsLoaded; }));
  Advance(4);  // the opening's flight is over
  // Moves the view before the fortress's place on the screen is computed; the other way round the
  // tap would land beside it.
  Drag({900, 400}, {500, 200});
  const Vec3 seen = CameraTools::Instance().GetCurrentCamera()->WorldToScreen(Fortress(nearRock).position + Vec3::up);
  Press(Vec2{seen.x, seen.y});
  ASSERT_TRUE(Until([] { return FindShown("moveButton"); }));
  Advance(1);
  Press("moveButton");
  ASSERT_TRUE(Until([&] { return bool(server.Last<msg::CSUSFPlayerMove>()); }));
  EXPECT_EQ(server.Last<msg::CSUSFPlayerMove>()->targetFortressId, nearRock);
}

TEST_F(SeaFightTest, ATakenRockIsBuiltUpIntoACannonFort) {
  constexpr int cannonFort = 1;
  ASSERT_TRUE(EnterFight());
  fight.SendPlayerMove(nearRock, false);
  // The promotion is asked for only once the own fleet lies at the rock.
  ASSERT_TRUE(UntilAtSea([&] { return fight.SelfPlayer->garrison == nearRock; }));
  Tell(msg::CSUSFFortressPromotion{nearRock, cannonFort});
  ASSERT_TRUE(UntilAtSea([&] { return Fortress(nearRock).IsPromotioning(); }));
  // The promotion is paid for when it begins: the remaining uses are down to 1 while the work
  // still goes on.
  EXPECT_EQ(fight.GetMyCampInfo()->promotionInfos.front()->remainUseCount, 1);
  EXPECT_TRUE(Fortress(nearRock).promotionProgressUI);
  ASSERT_TRUE(UntilAtSea([&] { return !Fortress(nearRock).IsPromotioning(); }));
  EXPECT_EQ(Fortress(nearRock).fortressType, msg::USFFortressType::USF_FORTRESS_PAO);
  EXPECT_FALSE(Fortress(nearRock).promotionProgressUI);
}

TEST_F(SeaFightTest, ASunkFleetTellsOfItsBattlesAndComesBackAtHome) {
  ASSERT_TRUE(EnterFight());
  // Pushes a state for the own ship as the server would, without waiting for the fight to bring it
  // about.
  const auto become = [&](msg::USFClientUnitStateInfo state) {
    Push(msg::SCUSFUnitStateChange{{msg::USFClientUnitStateChange{fight.SelfPlayer->uid, {}, state}}});
  };
  become({.stateType = USF_UNIT_STATE_DEATH});
  EXPECT_TRUE(fight.SelfPlayer->DisappearMiniMapIcon());
  ASSERT_TRUE(Until([] { return Shows("UFCombatLogPage"); }));
  // Moves the ship away from home, so that finding it there afterwards proves that garrisoning
  // placed it.
  fight.SelfPlayer->playerBhr->SetPosition({5, 0, 5});
  become({.stateType = USF_UNIT_STATE_GARRISON, .garrisonInfo = msg::USFClientUnitStateGarrisonInfo{blueHome}});
  EXPECT_LT(Distance(fight.SelfPlayer->playerBhr->GetPosition(), Fortress(blueHome).fortressBhr->GetPosition()), 1);

  int told = 0;
  EventManager::AddEventListener(CommonEvent::UF_Player_Reorganize, Callback<void()>([&] { ++told; }));
  become({.stateType = USF_UNIT_STATE_REORGANIZE});
  become({.stateType = USF_UNIT_STATE_GARRISON, .garrisonInfo = msg::USFClientUnitStateGarrisonInfo{blueHome}});
  // Going into reorganizing and out of it makes two changes of state but just one event.
  EXPECT_EQ(told, 1);
}

TEST_F(SeaFightTest, ABattleIsWatchedAndTheFightGoesOn) {
  GivenHeartbeat();
  ASSERT_TRUE(EnterFight());
  FightReplayManager::Instance().SetCurFightReplayType(FightRecordType::UnionSeaFight);
  fight.SendFightReplayForUnionSeaFight(100, true);
  ASSERT_TRUE(UntilBattleIs(BattleStateEnum::HeroAttack));
  // While the battle is watched the client isn't in the sea fight; it enters again after
  // BattleOver.
  EXPECT_FALSE(fight.IsEnterUnionFight);
  TheBattle().Layer().CSFightSkipRequest();
  ASSERT_TRUE(UntilBattleIs(BattleStateEnum::Result));
  BattleManager::Instance().BattleOver(true, {});
  ASSERT_TRUE(UntilAtSea([&] { return fight.IsFighting(); }));
  EXPECT_TRUE(fight.SelfPlayer);
}

// The file is written to the cache and replaced by each Play, so a test can play several in turn.
struct SeaFightReplay : SeaFightTest {
  const std::string path = ThePaths().cache + "/sea_fight.replay";

  std::string Recorded() {
    // The address holds more than the file's place: what starts at "server/" is the path below the
    // recordings folder. The content is unpacked so that tests can change single bytes.
    const std::string address = sample::SeaFight::Record(server, 1), folder = ThePaths().cache + "/recordings/";
    return Gunzip(*ReadFile(folder + address.substr(address.find("server/")))).value();
  }
  void Play(std::string_view records) {
    // Packed again after any change, so the archive itself is well formed and the damage reaches
    // the reader of the records.
    ASSERT_TRUE(WriteFile(path, Gzip(records)));
    ReadZipFileToReplayManager::Instance().ReadUFFile(path, USF_CAMP_RED);
  }
};

TEST_F(SeaFightReplay, AFilePlaysTheWholeFightWithoutTheServer) {
  Play(Recorded());
  ASSERT_TRUE(Until([&] { return fight.IsFighting(); }, 30));
  EXPECT_EQ(fight.SelfCamp, USF_CAMP_RED);
  // A replay is seen from a camp's side but has no own ship, so code that runs in it must cope
  // with an empty SelfPlayer.
  EXPECT_FALSE(fight.SelfPlayer);
  ASSERT_TRUE(Until([&] { return fight.GetCurrentStateType() == UFState::End; }, 250));
  fight.SendQuitUnionFight();
  ASSERT_TRUE(UntilBackInTown());
  // Quitting a replay stays within the client; the server gets no message.
  EXPECT_FALSE(server.Last<msg::CSUSFPlayerQuit>());
}

TEST_F(SeaFightReplay, AFileOfAnUnknownMapLeadsBack) {
  ExpectError("cannot be loaded");
  std::string records = Recorded();
  // Numbers are written in groups of seven bits, lowest first: 28001 is 97 + 90 * 128 + 1 * 16384,
  // hence E1 DA 01. E2 makes it 28002 in the same three bytes, so the rest of the file still reads
  // as before.
  records[records.find("\xE1\xDA\x01")] = '\xE2';  // the map 28001, as messages write it
  Play(records);
  Advance(2);
  EXPECT_TRUE(UntilBackInTown());
}

TEST_F(SeaFightReplay, ADamagedFileNeverHarmsTheClient) {
  AllowErrors();
  const std::string whole = Recorded();
  // The fixed seed gives the same damage in each run, so a failing round can be repeated by its
  // number.
  std::minstd_rand chance(7);
  for (int round = 0; round < (getenv("LONG_TESTS") ? 400 : 4); ++round) {
    std::string damaged = whole;
    // Changes one byte in round 0, up to 20 in round 19, then starts again at one. A byte may be
    // hit twice or get its old value.
    for (int i = 0; i < 1 + round % 20; ++i) damaged[chance() % damaged.size()] = static_cast<char>(chance());
    // Rounds 0, 4, 8 and so on also lose their end, possibly everything.
    if (round % 4 == 0) damaged.resize(chance() % damaged.size());
    Play(damaged);
    Frames(40, 0.5);
    // A file that never started a fight, or has already led out of it, leaves nothing to quit.
    if (!fight.IsEnterUnionFight) continue;
    fight.SendQuitUnionFight();
    ASSERT_TRUE(UntilBackInTown()) << "round " << round;
  }
}
}
