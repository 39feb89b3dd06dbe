/*
 * Tests a mode in which a raid is chosen, a crew is formed and the stages are won one after
 * another, by fights or by a sweep. Some tests tap through the pages; others make up news with
 * Told, push them with Tell and read the result from Run(). What the server says thus goes into
 * BloodyFightData, and the pages show it from there. Requests are counted with Sent, often to
 * prove that one was held back. SweepTest adds a start with a saved crew, after which the stages
 * follow each other by a countdown.
 */
#include <gmock/gmock.h>

#include "features/challenges/bloody_fight/BloodyFightData.h"
#include "kit/game/InBattle.h"
#include "kit/game/Sent.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Player.h"
#include "tables/TableConfig.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;

struct BloodyFightTest : InBattle {
  // The same object the pages work with, so a state or a seat changed through it counts for them
  // too.
  static BloodyFightData& Run() { return BloodyFight(); }
  void Open() {
    OpenPage("BloodyFightPage");
    Advance(2);
    ASSERT_TRUE(FindShown("BloodyFightPage/tollgatePannel"));
  }
  void ChooseCrew(int count) {
    // The ids are gathered before the first choice, so choosing cannot disturb the walk through
    // the heroes. With fewer than count ready, at() throws and the test fails.
    std::vector<int> fit;
    for (const auto* hero : Run().GetAllHerosWithOrdered())
      if (hero->state == BFHeroData::Ready) fit.push_back(hero->heroId);
    for (int i = 0; i < count; ++i) Run().SelectDownHeros(fit.at(i), true);
  }
  // What the server says of a run whose stages stand so.
  static msg::BloodyFightData Told(int raidId, std::vector<int> states) {
    msg::BloodyFightData told{
        .selectedRaidId = raidId,
        .raidDatas = {msg::BloodyFightRaidData{.raidId = 1}, msg::BloodyFightRaidData{.raidId = 2}}};
    // Ids are built from the raid and the place: Told(2, {1, 0, 0}) gives 201, 202 and 203. A
    // state of 0 is locked, 1 current and 2 passed.
    for (int i = 0; i < std::ssize(states); ++i)
      told.tollgateDatas.push_back(
          msg::BloodyFightTollgateData{.tollgateId = raidId * 100 + i + 1, .state = states[i], .starProgresses = {1}});
    return told;
  }
  // The news are worked in by the time this returns; callers read Run() on the next line.
  void Tell(const msg::BloodyFightData& told) { Push(msg::SCBloodyFightGetData{told}); }
};

TEST_F(BloodyFightTest, ACrewIsChosenFightsAndGetsAStageFurther) {
  ASSERT_NO_FATAL_FAILURE(Open());
  Tap("fightBtn", 1);
  ASSERT_TRUE(FindShown("BloodyFightFormationPage"));
  ChooseCrew(5);
  Advance(0.2);
  // Read before the fight, since the win moves the current stage on by one.
  const int stage = Run().GetCurTollgateId(false);
  Tap("BloodyFightFormationPage/fightBtn", 1);
  Tap("Btns/BtnOK", 1);  // there is room for assistants
  ASSERT_TRUE(server.Last<msg::CSBloodyFightBattleStart>());
  EXPECT_EQ(server.Last<msg::CSBloodyFightBattleStart>()->formation->formationItems.size(), 5u);
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(LeaveResult());
  ASSERT_TRUE(Until([] { return FindShown("BloodyFightPage/tollgatePannel"); }, 20));
  EXPECT_EQ(Run().GetTollgate(stage)->state, BFTollgateData::Passed);
  EXPECT_EQ(Run().GetCurTollgateId(false), stage + 1);
  EXPECT_EQ(Run().GetSoltHerosNum(), 5);  // as it was saved with the fight
  // Time for the show of the won stage to end; the mask that covers the page meanwhile must be
  // gone by then.
  Advance(8);
  EXPECT_FALSE(FindShown("controlMask"));
}

TEST_F(BloodyFightTest, WoundsLastFromOneFightToTheNext) {
  constexpr int wounded = 112001, stage = 103;
  const auto& me = sample::PlayerOf(server);
  // The projection makes a plain int of the message field, so that it can be compared with the id.
  const auto hero = *std::ranges::find(me.heroes, wounded, [](const auto& each) { return int{each->heroId}; });
  // Starts a fight with this one hero and returns the health they enter it with as a share of the
  // maximum, so 0.6 means wounded and 1 whole. As the crew has no one else, the first unit is
  // taken to be them.
  const auto healthInFight = [&](int stageId) {
    Ask(msg::CSBloodyFightBattleStart{.tollgateId = stageId, .formation = sample::Formation({hero})});
    Frames(2);
    const auto& fighter = TheReferee().Units().front().hero;
    return fighter.hp / fighter.maxHp;
  };
  EXPECT_NEAR(healthInFight(stage), 0.6, 0.001);
  // The fight is ended by hand, without a result, before the next requests are made.
  server.Shared<sample::Fights>().isRunning = false;
  // A reference, taken before the request, so left() below gives the count as it stands
  // afterwards.
  const auto& left = server.Shared<sample::Attempts>().left.at(msg::DailyActivityModuleType::BLOOD_BATTLE_TYPE);
  Ask(msg::CSBloodyFightReelect{});
  Frames(2);
  EXPECT_EQ(left(), 1) << "the next run may be chosen";
  Ask(msg::CSBloodyFightSelectRaid{1});  // which heals everybody
  EXPECT_NEAR(healthInFight(101), 1, 0.001);
}

TEST_F(BloodyFightTest, WhatTheLastFightChangedIsRemembered) {
  Tell(Told(1, {1, 0}));
  EXPECT_TRUE(Run().changedTollgates.empty());  // the first news of a login
  // What is kept is the state before the change: 101 went from 1 to 2 and is remembered as
  // Current, 102 went from 0 to 1 and is remembered as Locked.
  Tell(Told(1, {2, 1}));
  ASSERT_EQ(Run().changedTollgates.size(), 2u);
  EXPECT_EQ(Run().GetChangedTollgate(101)->state, BFTollgateData::Current);
  EXPECT_EQ(Run().GetChangedTollgate(102)->state, BFTollgateData::Locked);
  // Stages of another raid were not known before and are compared with Locked. Of {1, 0, 0} only
  // 201 differs, so one change is left.
  Tell(Told(2, {1, 0, 0}));
  ASSERT_EQ(Run().changedTollgates.size(), 1u);
  EXPECT_EQ(Run().GetChangedTollgate(201)->state, BFTollgateData::Locked);
  // Three stages with a progress of 1 each make 3.
  EXPECT_EQ(Run().GetStarProcess(), "3/9");
  Tell(Told(2, {2, 2, 2}));
  // With every stage passed there is no next one, which is told by -1, while the current one stays
  // at the last, 203.
  EXPECT_EQ(Run().GetNextTollgateId(), -1);
  EXPECT_EQ(Run().GetCurTollgateId(false), 203);
  // Lists that are missing leave the old ones in place, but the plain values are still taken over:
  // three stages remain and reselect becomes 1.
  Tell({.selectedRaidId = 2, .reelect = 1});  // without lists
  EXPECT_EQ(Run().tollgates.size(), 3u);
  EXPECT_EQ(Run().reselect, 1);
}

TEST_F(BloodyFightTest, LeavingARunAsksForWhatWouldBeLost) {
  struct Case {
    bool isBattled;
    int reselect;
    std::vector<int> states;
    const char* says;  // none: it is left at once
  };
  // A raid not yet fought in is left without a question. After a battle it depends on reselect and
  // the stages: 0 forbids it, an open stage means giving up. {2, 2, 2} includes 103, whose chest
  // nobody has taken; {2, 2} has no such stage, so only the plain question is left.
  for (const auto& [isBattled, reselect, states, says] :
       {Case{false, 0, {1, 0, 0}, nullptr}, Case{true, 0, {1, 0, 0}, "BF_CantReselect"},
        Case{true, 1, {2, 1, 0}, "BF_GiveUp"}, Case{true, 1, {2, 2, 2}, "BF_NotGetRewards"},
        Case{true, 1, {2, 2}, "BF_Exit"}}) {
    auto told = Told(1, states);
    told.raidDatas[0]->battled = isBattled;
    told.reelect = reselect;
    Tell(told);
    // Comes after the news and before the call, so that Sent counts this case alone.
    server.Forget();
    Run().CSBloodyFightReelect();
    Frames(2);
    EXPECT_EQ(Sent<msg::CSBloodyFightReelect>(server), says ? 0 : 1);
    if (says) EXPECT_THAT(Texts(), Contains(T(says)));
    // Otherwise the question of this case would still be on the screen in the next one.
    MessageBoxManager::Clear();
  }
}

TEST_F(BloodyFightTest, WhoHasFallenComesBackForAReviveWhichMayBeBought) {
  ASSERT_NO_FATAL_FAILURE(Open());
  Run().OpenFormationPage(false);
  Advance(0.5);
  constexpr int fallen = 113004;
  // Choosing somebody who has fallen does not seat them at once; it first asks whether to spend a
  // revive.
  Run().SelectDownHeros(fallen, true);
  Advance(0.2);
  EXPECT_THAT(Texts(), Contains(T("BF_ReviveTime", 1)));
  Tap("Btns/BtnOK");
  EXPECT_EQ(Run().GetHero(fallen)->state, BFHeroData::Ready);
  EXPECT_EQ(Run().remainReviveTimes, 0);

  // Falls again in the local state only. No revive is left now, so the same choice offers to buy
  // one for 30, with 2 of 3 purchases remaining.
  Run().heros[fallen].state = BFHeroData::Fallen;
  Run().SelectDownHeros(fallen, true);
  Advance(0.2);
  EXPECT_THAT(Texts(), Contains(T("BF_BuyRevive", "2/3", 30)));
  Tap("Btns/BtnOK");
  // The purchase may be followed by a second question, which is answered only if it comes.
  if (FindShown("Btns/BtnOK")) Tap("Btns/BtnOK");
  EXPECT_EQ(Run().remainReviveTimes, 1);
  // One of the two purchases is used up, and the revive it brought is still there.
  EXPECT_EQ(Run().remainBuyReviveTimes, 1);
  // Refused although a purchase remains, at a moment when one revive is unused.
  Tap("buyBtn");
  EXPECT_THAT(Texts(), Contains(T("BF_CantBuyRevive")));
}

TEST_F(BloodyFightTest, AChestIsOpenedOnceItsBossIsBeaten) {
  ASSERT_NO_FATAL_FAILURE(Open());
  // Stage 103 is not passed yet, so the request must not even leave the client.
  Run().CSBloodyFightGetChestAwards(103);
  Frames(2);
  EXPECT_EQ(Sent<msg::CSBloodyFightGetChestAwards>(server), 0);
  // Now 103 is passed and its chest may be asked for.
  Tell(Told(1, {2, 2, 2, 1}));
  Advance(6);
  server.Answer([](const msg::CSBloodyFightGetChestAwards& asked) {
    const msg::BloodyFightTollgateData emptied{.tollgateId = asked.tollgateId, .state = 2, .gotChestAwards = true};
    return msg::SCBloodyFightGetChestAwards{emptied, sample::Rewards()};
  });
  for (int time = 0; time < 2; ++time) {
    Run().CSBloodyFightGetChestAwards(103);
    Advance(0.5);
    // The first round sends the request. Its answer sets gotChestAwards, so the second round sends
    // nothing and the count stays at 1.
    EXPECT_EQ(Sent<msg::CSBloodyFightGetChestAwards>(server), 1);
  }
  EXPECT_TRUE(FindShown("GetPage"));
}

TEST_F(BloodyFightTest, TheFormationIsFilledFromThePlaceThatWasPressed) {
  Run().CSBloodyFightGetData();
  Frames(3);
  ChooseCrew(2);
  // The arrow stands at the first empty place: 3 after two were seated, 1 once the first place is
  // cleared, and 0 when all five are taken.
  EXPECT_EQ(Run().arrowPos, 3);
  // Pressing a taken place empties it.
  Run().SelectFormationPos(1);
  EXPECT_EQ(Run().GetSoltHerosNum(), 1);
  EXPECT_EQ(Run().arrowPos, 1);
  ChooseCrew(5);
  EXPECT_EQ(Run().GetSoltHerosNum(), 5);
  EXPECT_EQ(Run().arrowPos, 0);

  // It comes back as it was saved, but for who has fallen since.
  const int first = Run().GetSoltHero(1)->GetHeroId(), second = Run().GetSoltHero(2)->GetHeroId();
  Run().SaveFormationDataToLocal();
  // Place 2 is cleared after saving, so whoever sits there later can only have come from the save.
  Run().SelectFormationPos(2);
  auto told = Told(1, {1, 0});
  // The comparison itself gives the state: 1, fallen, for the hero of place 1 and 0 for everybody
  // else.
  for (const auto& [id, hero] : Run().heros)
    told.heroDatas.push_back(msg::BloodyFightHeroData{.heroId = id, .hp = 1, .state = id == first});
  Tell(told);
  EXPECT_FALSE(Run().GetSoltHero(1)->battleHero);
  EXPECT_EQ(Run().GetSoltHero(2)->GetHeroId(), second);
  EXPECT_EQ(Run().arrowPos, 1);
}

TEST_F(BloodyFightTest, ALookAtWhoHasFallenLeavesTheCrewForTheNextRaid) {
  ASSERT_NO_FATAL_FAILURE(Open());
  ChooseCrew(3);
  Run().SaveFormationDataToLocal();
  auto told = Told(1, {2, 1});
  // Everybody has fallen, so the page opens with an empty crew. Closing it must not save that
  // emptiness over the three.
  for (const auto& [id, hero] : Run().heros)
    told.heroDatas.push_back(msg::BloodyFightHeroData{.heroId = id, .state = 1});
  Tell(told);
  Run().OpenFormationPage(false);
  Advance(0.5);
  EXPECT_EQ(Run().GetSoltHerosNum(), 0);
  ClosePage("BloodyFightFormationPage");
  // Once all are well again, the same news bring the three back from the save.
  for (auto& hero : told.heroDatas) hero->state = 0;
  Tell(told);
  EXPECT_EQ(Run().GetSoltHerosNum(), 3);
}

TEST_F(BloodyFightTest, ALookAtAStageThatAsksForMoreLeavesTheCrewForTheNextRaid) {
  ASSERT_NO_FATAL_FAILURE(Open());
  ChooseCrew(3);
  Run().SaveFormationDataToLocal();
  // The current stage is 303 now, which asks for more than these heroes have; nobody is seated,
  // though nobody has fallen.
  auto told = Told(3, {2, 2, 1});
  for (const auto& [id, hero] : Run().heros) told.heroDatas.push_back(msg::BloodyFightHeroData{.heroId = id});
  Tell(told);
  Run().OpenFormationPage(false);
  Advance(0.5);
  EXPECT_EQ(Run().GetSoltHerosNum(), 0);
  ClosePage("BloodyFightFormationPage");
  // The first entry becomes stage 101 and is current again. The crew is fit for that one and
  // returns from the save.
  told.tollgateDatas[0]->state = 1;
  told.tollgateDatas[0]->tollgateId = 101;
  Tell(told);
  EXPECT_EQ(Run().GetSoltHerosNum(), 3);
}

TEST_F(BloodyFightTest, WhoIsTooWeakToFightAssistsUntilTheyAreTakenOut) {
  ASSERT_NO_FATAL_FAILURE(Open());
  ChooseCrew(1);
  Run().SaveFormationDataToLocal();
  // Held on to before the news arrive, since those may empty the seat it is read from.
  const auto hero = Run().GetSoltHero(1)->battleHero;
  auto told = Told(3, {2, 2, 1});
  told.heroDatas = {msg::BloodyFightHeroData{.heroId = hero->heroId}};
  Tell(told);
  // The hero is put on an assistant's seat by hand and saved. Telling the same news again rebuilds
  // the formation from the save, and the assistant has to be in it.
  const auto seat = Run().formation->GetSubHeroByPos(0);
  seat->SetBattleHero(hero);
  seat->SetPos(0);
  Run().SaveFormationDataToLocal();
  Tell(told);
  EXPECT_EQ(Run().formation->GetSubBattleHeroCount(), 1);
  // Taking them out must be saved as well, or the next news would bring them back.
  seat->CleanHero();
  Run().SaveFormationDataToLocal();
  Tell(told);
  EXPECT_EQ(Run().formation->GetSubBattleHeroCount(), 0);
}

TEST_F(BloodyFightTest, ACrewThatWasPlacedIsThereAfterALookAtAnotherPage) {
  ASSERT_NO_FATAL_FAILURE(Open());
  // The save holds an empty crew. The three chosen later are not in it, so they would be lost if
  // the return from the other page read the save again.
  Run().SaveFormationDataToLocal();  // as a fight does
  Run().OpenFormationPage(false);
  Advance(0.5);
  ChooseCrew(3);
  OpenPage("BagPage");
  Advance(0.5);
  ClosePage("BagPage");
  Advance(2);
  EXPECT_EQ(Run().GetSoltHerosNum(), 3);
}

TEST_F(BloodyFightTest, ABeatenRaidIsCelebratedAndMayBeSweptFromNowOn) {
  ASSERT_NO_FATAL_FAILURE(Open());
  // The baseline for the next news: only a change from {2, 1} to {2, 2} makes the raid freshly
  // beaten.
  Tell(Told(1, {2, 1}));
  auto told = Told(1, {2, 2});
  told.raidDatas[0]->unlockSweep = true;
  Tell(told);
  EXPECT_TRUE(FindShown("controlMask"));
  // Two shows follow each other, first the unlocked sweep and then the beaten raid. The mask lifts
  // only after the second.
  ASSERT_TRUE(Until([] { return FindShown("openSweepEffect"); }, 8));
  Advance(0.5);
  EXPECT_THAT(Texts(), Contains(T("BF_SweepUnlocked")));
  Draw("sweeping_unlocked");
  ASSERT_TRUE(Until([] { return FindShown("finishEffect"); }, 8));
  Advance(0.8);
  EXPECT_THAT(Texts(), Contains(T("BF_RaidBeaten")));
  Draw("raid_beaten");
  EXPECT_TRUE(Until([] { return !FindShown("controlMask"); }, 8));
}

TEST_F(BloodyFightTest, WhoArrangesTheLineUpComesBackToIt) {
  ASSERT_NO_FATAL_FAILURE(Open());
  Tap("formationBtn");
  ChooseCrew(3);
  Advance(0.2);
  // From here on no data may be asked for: the return has to work with the state at hand, which
  // holds the crew just chosen.
  server.Forget();
  Tap("BloodyFightFormationPage/formationBtn", 1);
  ASSERT_TRUE(FindShown("FormationBFOperatePage"));
  PageManager::Instance().ClosePage("FormationBFOperatePage");
  Advance(1);
  EXPECT_TRUE(FindShown("BloodyFightFormationPage"));
  EXPECT_TRUE(FindShown("BloodyFightPage"));
  EXPECT_EQ(Run().GetSoltHerosNum(), 3);
  EXPECT_EQ(Sent<msg::CSBloodyFightGetData>(server), 0);
}

TEST_F(BloodyFightTest, NothingIsChosenWhileItIsClosed) {
  auto told = Told(0, {});
  told.openLeftTime = 60;
  // The news are copied into the handler after openLeftTime was set; a later change to told would
  // not reach it.
  server.Answer([told](const msg::CSBloodyFightGetData&) { return msg::SCBloodyFightGetData{told}; });
  OpenPage("BloodyFightPage");
  Advance(1);
  Draw("bloody_fight_closed");
  EXPECT_THAT(Texts(), Contains(T("BF_NotOpen")));
  EXPECT_FALSE(FindShown("enterBtn"));
  // Called directly, as there is no button to tap. The check must hold in the data too, not just
  // on the page.
  Run().CSBloodyFightSelectRaid(1);
  Frames(2);
  EXPECT_EQ(Sent<msg::CSBloodyFightSelectRaid>(server), 0);
}

TEST_F(BloodyFightTest, AFreshChoiceIsTakenBackAndARefusalKeepsNobodyHere) {
  ASSERT_NO_FATAL_FAILURE(Open());
  // Chosen but not fought in yet, so closing takes the choice back and leads to the raids instead
  // of leaving.
  Tell(Told(2, {1, 0}));
  Tap("BloodyFightPage/closeBtn", 1);
  EXPECT_EQ(Sent<msg::CSBloodyFightReelect>(server), 1);
  EXPECT_TRUE(FindShown("BloodyFightPage/raidPannel"));
  Tell(Told(2, {1, 0}));
  Tap("BloodyFightPage/closeBtn", 1);  // this run's server allows it once
  // The request goes out again, but this time the page closes, although the server refuses.
  EXPECT_EQ(Sent<msg::CSBloodyFightReelect>(server), 2);
  EXPECT_FALSE(FindShown("BloodyFightPage"));
}

// Begin seats and saves five heroes and opens the sweeping page, which sends the first fight
// without a tap.
struct SweepTest : BloodyFightTest {
  void Begin() {
    ASSERT_NO_FATAL_FAILURE(Open());
    ChooseCrew(5);
    Run().SaveFormationDataToLocal();
    OpenPage("BFSkipFightPage");
  }
};

TEST_F(SweepTest, StagesAreSweptAsFarAsTheRaidAllows) {
  ASSERT_NO_FATAL_FAILURE(Begin());
  ASSERT_TRUE(Until([&] { return Sent<msg::CSBloodyFightBattleStart>(server) == 1; }, 2));
  ASSERT_TRUE(Until([] { return FindShown("BFSkipFightPage/stopBtn"); }, 5));
  ASSERT_TRUE(
      Until([&] { return Sent<msg::CSBloodyFightBattleStart>(server) == 2; }, TableConfig::BFSkipFightCountDown + 1));
  ASSERT_TRUE(Until([] { return FindShown("BFSkipFightPage/confirmBtn"); }, 5));
  EXPECT_THAT(Texts(), Contains(T("BFSweepFinish")));
  // After two fights the sweep halts before the fifth stage and leaves it unfought.
  EXPECT_EQ(Run().GetCurTollgateData()->num, 5);
  Tap("BFSkipFightPage/confirmBtn");
  EXPECT_FALSE(Run().SkipFightPageIsOpen);
}

TEST_F(SweepTest, ThePlayerStopsBetweenTwoStages) {
  ASSERT_NO_FATAL_FAILURE(Begin());
  ASSERT_TRUE(Until([] { return FindShown("BFSkipFightPage/stopBtn"); }, 5));
  // Waits past the countdown, so a stop that only hid the button would show up as a second fight.
  Tap("BFSkipFightPage/stopBtn", TableConfig::BFSkipFightCountDown + 2);
  // The page is put away and restored. It must come back stopped and not start a new countdown.
  PageManager::Instance().MarkHistory();  // another fight
  PageManager::Instance().RestoreHistory();
  Advance(TableConfig::BFSkipFightCountDown + 2);
  EXPECT_EQ(Sent<msg::CSBloodyFightBattleStart>(server), 1);
  EXPECT_TRUE(FindShown("BFSkipFightPage/confirmBtn"));
}

TEST_F(SweepTest, TheRunGoesOnAfterAPlot) {
  ASSERT_NO_FATAL_FAILURE(Begin());
  ASSERT_TRUE(Until([&] { return Sent<msg::CSBloodyFightBattleStart>(server) == 1; }, 2));
  PageManager::Instance().HideUI();
  // The time of the countdown passes while the interface is hidden, and no fight may be sent.
  // Showing it again lets the sweep go on to its second fight.
  Advance(TableConfig::BFSkipFightCountDown + 2);
  EXPECT_EQ(Sent<msg::CSBloodyFightBattleStart>(server), 1);
  PageManager::Instance().ShowUI();
  ASSERT_TRUE(Until([] { return FindShown("BFSkipFightPage/confirmBtn"); }, 20));
  EXPECT_EQ(Sent<msg::CSBloodyFightBattleStart>(server), 2);
  Tap("BFSkipFightPage/confirmBtn", 1);
  EXPECT_FALSE(FindShown("BFSkipFightPage"));
  EXPECT_TRUE(Until([] { return !FindShown("BloodyFightPage/controlMask"); }, 20));
}

TEST_F(SweepTest, ALostResultDoesNotKeepThePlayer) {
  server.Reply(msg::SCBloodyFightBattleStart{.isSweep = true});
  // Set before Begin, since opening the page already sends the first fight.
  server.Answer([](const msg::CSBloodyFightBattleStart&) {});
  ASSERT_NO_FATAL_FAILURE(Begin());
  // No result arrives. The page waits for more than five seconds before it gives up and offers the
  // way out.
  EXPECT_FALSE(Until([] { return FindShown("BFSkipFightPage/confirmBtn"); }, 5));
  EXPECT_TRUE(Until([] { return FindShown("BFSkipFightPage/confirmBtn"); }, 20));
}

TEST_F(SweepTest, TheStagesAreUpToDateForWhoLeavesDuringASweep) {
  ASSERT_NO_FATAL_FAILURE(Begin());
  const int stage = Run().GetCurTollgateId(false);
  ASSERT_TRUE(Until([&] { return Sent<msg::CSBloodyFightBattleStart>(server) == 1; }, 2));
  // The fight is under way when its page closes, and the result must still reach the data: the
  // current stage moves on by one.
  PageManager::Instance().ClosePage("BFSkipFightPage");
  Advance(1);
  EXPECT_EQ(Run().GetCurTollgateId(false), stage + 1);
}

TEST_F(SweepTest, WithoutACrewTheyArePreparedFirst) {
  ASSERT_NO_FATAL_FAILURE(Open());
  // With no crew saved the button leads to the formation first.
  Tap("skipBtn");
  ChooseCrew(5);
  Advance(0.2);
  // A detour to the line-up and back must not make the page forget that it was opened for a sweep:
  // its fight button has to end at the price, not in a fight.
  Tap("BloodyFightFormationPage/formationBtn", 1);
  PageManager::Instance().ClosePage("FormationBFOperatePage");
  Advance(1);
  Tap("BloodyFightFormationPage/fightBtn");
  Tap("Btns/BtnOK", 1.5);  // there is room for assistants
  EXPECT_FALSE(FindShown("BloodyFightFormationPage"));
  EXPECT_THAT(Texts(), Contains(T("SweepCost", 4, 1)));
}

TEST_F(SweepTest, ADefeatEndsThem) {
  server.Answer([&](const msg::CSBloodyFightBattleStart& asked) {
    // Queued to follow the reply, so the client hears of the start before the end. The stage is
    // sent without a state, so it does not count as passed and the sweep is lost.
    server.PushAfterReply(msg::SCBloodyFightBattleSettle{
        .tollgateData = msg::BloodyFightTollgateData{.tollgateId = asked.tollgateId}, .isSweep = true});
    return msg::SCBloodyFightBattleStart{.isSweep = true};
  });
  ASSERT_NO_FATAL_FAILURE(Begin());
  ASSERT_TRUE(Until([] { return FindShown("BFSkipFightPage/confirmBtn"); }, 5));
  EXPECT_TRUE(FindShown("failedPanel"));
  EXPECT_FALSE(FindShown("rewardPanel"));
}

TEST_F(SweepTest, ThePriceIsAskedForOnceADay) {
  ASSERT_NO_FATAL_FAILURE(Open());
  ChooseCrew(5);
  Tap("skipBtn");
  EXPECT_THAT(Texts(), Contains(T("SweepCost", 4, 1)));
  // Ticked before confirming, as the answer is what stores the wish not to be asked again.
  Tap("toggle", 0.1);
  Tap("Btns/BtnOK");
  ASSERT_TRUE(FindShown("BFSkipFightPage"));
  PageManager::Instance().ClosePage("BFSkipFightPage");
  // The second time the page opens straight away, with no question between.
  Run().OpenSkipFightPage();
  Frames(3);
  EXPECT_TRUE(FindShown("BFSkipFightPage"));
}
}
