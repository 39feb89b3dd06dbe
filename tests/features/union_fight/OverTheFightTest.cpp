/*
 * Checks the page that lies over a sea fight: its marks, countdown, fleets and voice button, and
 * the sorting of the captains' list. The fixture prepares the own ship and opens the page; tests
 * then apply server messages or trigger events and search the shown nodes and texts. Fight and
 * settings are shared beyond a single test, so the fight is reset at the end and a changed setting
 * is put back.
 */
#include <gmock/gmock.h>

#include "data/settings/GameSettingData.h"
#include "data/union/UnionData.h"
#include "features/union_fight/Events.h"
#include "features/union_fight/pages/players/USInfoSorter.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/FindShown.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "local_servers/state/StillSeaFight.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using enum msg::USFUnitStateType;

// The page over the fight, in a moment that stands still.
struct OverTheFight : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
    sample::StillSeaFight();
    own = fight.SelfPlayer;
    // Both fleets and the index of the sailing one are set before the page opens, so its first
    // display already has them. The index counts from 1.
    own->formations = {msg::USFClientPlayerFormation{130001}, msg::USFClientPlayerFormation{130002}};
    own->FormationIndex = 1;
    OpenPage("UFRunMapPage");
    Frames(2);
  }
  void TearDown() override {
    fight.ResetDataAndHandler();
    Frames(2);
    Paged::TearDown();
  }
  // Takes the way of a server message, then gives the page two frames to follow.
  void Enter(msg::USFClientUnitStateInfo state) {
    fight.Apply(msg::SCUSFUnitStateChange{{msg::USFClientUnitStateChange{own->uid, own->unitType, state}}});
    Frames(2);
  }
  void SetHp(int hp) {
    const msg::USFClientUnitIntProChange change{own->uid, msg::USFUnitProType::USF_UNIT_PRO_HP, hp};
    fight.Apply(msg::SCUSFUnitProChange{.intProChanges = {change}});
    Frames(1);
  }

  UnionFightBattleCtrl& fight = UnionFightBattleCtrl::Instance();
  Handle<UnionFightPlayer> own;
};

TEST_F(OverTheFight, AShipInDangerIsMarked) {
  // The mark belongs to low but living ships: 19 and 5 have it, 20 and 0 don't. The values go up
  // and down so that it must vanish as well as appear.
  for (const auto& [hp, isMarked] : {std::pair{100, false}, {19, true}, {20, false}, {5, true}, {0, false}}) {
    SetHp(hp);
    EXPECT_EQ(FindShown("hpLessParent") != nullptr, isMarked) << hp;
  }
}

TEST_F(OverTheFight, LostShipsAreCrossedOut) {
  const auto marks = [] {
    return std::pair(FindShown("iconDeadMak1") != nullptr, FindShown("iconDeadMak2") != nullptr);
  };
  EXPECT_EQ(marks(), std::pair(false, false));
  // Death costs the fleet that sails, here the first. Reorganizing means that none is left, so
  // both are crossed out.
  Enter({.stateType = USF_UNIT_STATE_DEATH,
         .deathInfo = msg::USFClientUnitStateDeathInfo{ServerTimerTool::CurrentUTCJavaTime() + 5000}});
  EXPECT_EQ(marks(), std::pair(true, false)) << "the second is still there";
  // The end is given in milliseconds: 3500 less the two frames in Enter still leaves over 3
  // seconds, shown as 00:03.
  Enter({.stateType = USF_UNIT_STATE_REORGANIZE,
         .reorganizeInfo = msg::USFClientUnitStateReorganizeInfo{ServerTimerTool::CurrentUTCJavaTime() + 3500}});
  EXPECT_EQ(marks(), std::pair(true, true));
  EXPECT_THAT(Texts(), Contains(T("reorganizing") + "00:03"));
  ClosePage("UFCombatLogPage");
  // Longer than the 3.5 seconds. The test sends no further state, so the marks must go when the
  // time is up.
  Advance(5);
  EXPECT_EQ(marks(), std::pair(false, false));
}

TEST_F(OverTheFight, WhatTheVisitKnowsIsShownAgainAfterAnotherPage) {
  // The assertions inside leave only this lambda, which is why its callers wrap it in
  // ASSERT_NO_FATAL_FAILURE.
  const auto lookElsewhere = [this] {
    OpenPage("UFCommandHelpPage");
    Advance(0.5);
    ASSERT_FALSE(FindShown("UFRunMapPage"));
    ClosePage("UFCommandHelpPage");
    Frames(3);
    ASSERT_TRUE(FindShown("UFRunMapPage"));
  };
  own->IsBot = true;
  // A minute outlasts the visit to the other page, so the countdown must still be there
  // afterwards.
  Enter({.stateType = USF_UNIT_STATE_REORGANIZE,
         .reorganizeInfo = msg::USFClientUnitStateReorganizeInfo{ServerTimerTool::CurrentUTCJavaTime() + 60'000}});
  const auto ships = fight.unitManager->GetCampPlayers(own->camp);
  // The result is sent once, before the page is left; what it brought up has to come back from
  // kept data.
  fight.Apply(msg::SCUSFPlayerBattleResult{.winUid = ships.back()->uid, .loseUid = own->uid});
  ASSERT_NO_FATAL_FAILURE(lookElsewhere());
  EXPECT_TRUE(FindShown("iconDeadMak2"));
  EXPECT_TRUE(FindShown("reorganizeTimeObj"));
  EXPECT_TRUE(FindShown("videoParent"));
  EXPECT_THAT(Texts(), Contains(T("uf_state1")));

  own->FormationIndex = 2;  // for a moment, the first one sails already
  EventManager::TriggerEvent(CommonEvent::UF_Player_Reorganize);
  EXPECT_FALSE(FindShown("iconDeadMak1"));

  fight.isReplay = true;
  fight.replayCountDown = 100;
  ASSERT_NO_FATAL_FAILURE(lookElsewhere());
  // Coming back may let the countdown run on but must not raise it.
  EXPECT_LE(fight.replayCountDown, 100);
  fight.isReplay = false;
}

TEST_F(OverTheFight, TheFleetThatSailsStandsInFrontHoweverLateItIsTold) {
  const auto isInFront = [](const char* icon) { return FindShown(icon)->LocalScale().x == 1; };
  EXPECT_TRUE(isInFront("shipTeam1"));
  // The event arrives a second before the data that names the new fleet. A page that read the
  // index only at the event would keep the first in front.
  EventManager::TriggerEvent(CommonEvent::UF_Ship_Revive);
  Advance(1);
  fight.Apply(
      msg::SCUSFPlayerSyncData{msg::USFClientMyPrivateInfo{.formationIndex = 2, .formations = own->formations}});
  Advance(1);
  EXPECT_TRUE(isInFront("shipTeam2"));
  EXPECT_FALSE(isInFront("shipTeam1"));
}

TEST_F(OverTheFight, OnlyLeadersSpeakFreelyWhereThatIsTheRule) {
  // With the limit on, a member's press brings a notice and leaves the setting alone, while the
  // president's press flips it.
  Given(TableConfig::isVoiceIdendityLimit, 1);
  Data<UnionData>().identity = msg::UnionPlayerType::UNION_MEMBER;
  const bool speaks = GameSettings().ufFreeSpeak;
  Press("voiceBtn");
  Frames(2);
  EXPECT_THAT(Texts(), Contains(T("ufSignLimitIdenti")));
  EXPECT_EQ(GameSettings().ufFreeSpeak, speaks);
  Data<UnionData>().identity = msg::UnionPlayerType::UNION_PRESIDENT;
  Press("voiceBtn");
  EXPECT_NE(GameSettings().ufFreeSpeak, speaks);
  GameSettings().ufFreeSpeak = speaks;
}

TEST_F(OverTheFight, CaptainsAreOrderedByWhatWasAskedForLast) {
  using enum USInfoSortElement;
  const auto ships = fight.unitManager->GetCampPlayers(own->camp);
  ASSERT_GE(ships.size(), 4u);
  // This player isn't in the fight, so five rows yield four infos.
  std::vector<msg::Ref<msg::USFClientPlayerFightInfo>> rows{msg::USFClientPlayerFightInfo{.playerId = 987654}};
  // For i from 0 to 3 the kills are 0, 1, 0, 1, the deaths 0, 0, 1, 1 and the assists 0, 1, 2, 3,
  // so the assists identify a row after sorting.
  for (int i = 0; i < 4; ++i)
    rows.push_back(msg::USFClientPlayerFightInfo{
        .playerId = ships[i]->playerId, .killCountTotal = i % 2, .deathCount = i / 2, .assistCountTotal = i});
  auto infos = USInfoSorter::CreateSortInfos(rows);
  ASSERT_EQ(infos.size(), 4u) << "one has left the fight";
  auto priority = USInfoSorter::DefaultPriority();
  const auto order = [&](USInfoSortElement key) {
    USInfoSorter::SortClick(infos, priority, key);
    std::vector<int> assists;
    for (const auto& info : infos) assists.push_back(info.fightInfo->assistCountTotal);
    return assists;
  };
  EXPECT_EQ(order(Assist), (std::vector{3, 2, 1, 0}));
  // Equal kills keep the order of the earlier click: 3 and 1 have one kill, 2 and 0 have none, and
  // assists decide within each pair. By deaths next, 3 and 2 lead, and kills put 3 first.
  EXPECT_EQ(order(Kill), (std::vector{3, 1, 2, 0}));
  EXPECT_EQ(order(Death), (std::vector{3, 2, 1, 0}));
}
}
