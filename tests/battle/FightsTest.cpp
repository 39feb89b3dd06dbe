// Whole fights against the referee.
#include <random>

#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/Events.h"
#include "battle/units/BattleHero.h"
#include "data/player/PlayerData.h"
#include "features/tasks/TaskAutomationManager.h"
#include "framework/events/EventManager.h"
#include "kit/game/GivenHeartbeat.h"
#include "kit/game/InBattle.h"
#include "local_servers/state/Player.h"
#include "protocol/fashion.h"
#include "scene/JoyStickManager.h"
#include "scene/objects/GameMonsterManager.h"

namespace {
using State = BattleStateEnum;
using namespace std::literals;

// Plays whole fights in the client against a local server and holds the client's ending against
// the referee's. A test starts a fight with GivenFight or AskForFight, drives it with PlayToResult
// or by single frames, leaves it, and then checks that nothing of the battle remains. IsIn asks
// CurrentBattle() first, so it can be polled while no battle exists and simply answers false.
struct FightsTest : InBattle {
  sample::Fights& Fights() { return server.Shared<sample::Fights>(); }
  static bool IsIn(State state) { return CurrentBattle() && TheBattle().GetCurrentStateType() == state; }
};

TEST_F(FightsTest, AMonsterOfTheFieldIsFoughtAndThePlayerIsBackWhereItBegan) {
  constexpr int shoreCrab = 200103;
  GivenScene(field);
  // Copied before the fight, since the settlement has to report a total above this one.
  const int experience = sample::PlayerOf(server).info.exp;
  JoyStickManager::NotifyClickObj(*GameMonsterManager::Instance().FindRandomMonsterInRange(shoreCrab, {55, 0, 45}, 20));
  ASSERT_TRUE(UntilBattleIs(State::ResLoad));
  // Taken while the battle is still loading, as the reference for where the player must stand
  // after leaving it.
  const Vec3 place = TheHost().Position();

  ASSERT_TRUE(PlayToResult());
  Advance(1);
  EXPECT_EQ(TheBattle().winCamp, FightCampEnum::Left);
  EXPECT_TRUE(ShowsWhatTheRefereeKnows());
  const auto result = BattleManager::Instance().GetCurResolve()->ResultAs<msg::SCSceneBattleResult>();
  ASSERT_TRUE(result);
  EXPECT_GT(result->raidSettleInfo->currentExp, experience);

  ASSERT_TRUE(LeaveResult());
  EXPECT_TRUE(NothingOfTheBattleIsLeft());
  EXPECT_EQ(TheScene().SceneID, field);
  EXPECT_LT(TheHost().GroundDistanceTo(place), 0.5);
}

TEST_F(FightsTest, WhoLosesInTheFieldIsBackThereToo) {
  GivenScene(field);
  using enum msg::RoomType;
  // Each pair is a room type and whether the test presses on from the result. FieldPveCopy runs
  // both ways: with false nothing is pressed, so the wait for the end of the battle passes only if
  // the result goes by itself.
  const std::pair<int, bool> cases[] = {
      {FieldPveCopy, false}, {FieldPveCopy, true}, {FieldPvP, true}, {RescueFight, true}, {BountyHuntBoss, true}};
  for (const auto& [kind, isHurried] : cases) {
    SCOPED_TRACE(fmt::format("{} {}", kind, isHurried));
    // A crab of level 200 is far too strong for the hero, which is what makes the right camp win.
    auto fight = Skirmish(111001, 200);
    fight.roomType = kind;
    ASSERT_NO_FATAL_FAILURE(GivenFight(fight));
    ASSERT_TRUE(PlayToResult());
    EXPECT_EQ(TheBattle().winCamp, FightCampEnum::Right);
    if (isHurried) ASSERT_TRUE(LeaveResult());
    ASSERT_TRUE(Until([] { return !CurrentBattle() && TheScene().HasEntered(); }));
    EXPECT_TRUE(NothingOfTheBattleIsLeft());
    EXPECT_EQ(TheScene().SceneID, field);
  }
}

TEST_F(FightsTest, HeroesWearTheirOutfits) {
  // The outfit is told before the fight is asked for, because the hero is expected to enter the
  // battle already wearing it.
  Tell(msg::CSOnHeroFashion{.fashionId = 1120012});
  Frames(2);
  ASSERT_NO_FATAL_FAILURE(GivenFight());
  EXPECT_EQ(TheBattle().GetBattleHeroByCampAndHeroId(112001, FightCampEnum::Left).at(0)->fashionId, 1120012);
}

TEST_F(FightsTest, APlayerOnTheServersRightStandsLeftAndSeesTheFoesWavesChange) {
  auto plan = Skirmish();
  // After the swap the player's side stands where the server keeps the foes, and own holds the
  // rivals. The extra wave below therefore goes to the rivals. The client must still show the
  // player on the left, so this second wave is counted by RightWaveNum.
  std::swap(*plan.own, plan.foes);
  plan.own->waves.push_back({{sample::Brigand, 1}});
  ASSERT_NO_FATAL_FAILURE(GivenFight(plan));
  EXPECT_EQ(TheBattle().GetAllLeftBattleHeros().at(0)->heroId, 111001);
  EXPECT_EQ(TheBattle().GetTeamName(FightCampEnum::Left), "Captain");

  ASSERT_TRUE(PlayToResult());
  EXPECT_EQ(TheBattle().winCamp, FightCampEnum::Left);
  EXPECT_EQ(TheBattle().GetAllRightBattleHeros().at(0)->heroId, sample::Brigand);
  EXPECT_EQ(TheBattle().RightWaveNum(), 2);
}

TEST_F(FightsTest, WhatAnybodyCanDoIsShown) {
  sample::Side sides[] = {{Me().playerId, "Captain", {{}}}, {0, "Rivals", {{}}}};
  // Deals the styles out in turn: indices 0, 2, 4 go to the player's side and 1, 3, 5 to the
  // rivals. Both sides were given one empty wave above, so waves[0] exists.
  for (size_t i = 0; i < sample::styles.size(); ++i) sides[i % 2].waves[0].push_back({sample::styles[i].heroId});
  ASSERT_NO_FATAL_FAILURE(GivenFight({.foes = sides[1], .own = sides[0], .seed = 3}));
  ASSERT_TRUE(PlayToResult());
  Advance(1);
  EXPECT_TRUE(ShowsWhatTheRefereeKnows());
}

TEST_F(FightsTest, ThePlayerMayLeave) {
  ASSERT_NO_FATAL_FAILURE(GivenFight(Skirmish(111001, 40)));
  ASSERT_TRUE(UntilBattleIs(State::HeroAttack));
  // Kept now, because the battle is gone by the time the exit message is compared with it.
  const int64_t fightUid = TheBattle().fightUid;
  TheBattle().HideSceneObj();  // as some final skills do
  // Stands for a task under way; leaving the fight has to put it back to -1.
  TaskAutomationManager::Instance().AutoCompleteTaskId = 7;
  EventManager::TriggerEvent(CommonEvent::ON_FIGHT_EXIT_REQUEST);
  Frames(4);
  ASSERT_TRUE(Until([] { return TheScene().HasEntered(); }));
  EXPECT_EQ(server.Last<msg::CSFightPlayerExit>()->fightUid, fightUid);
  EXPECT_EQ(TaskAutomationManager::Instance().AutoCompleteTaskId, -1) << "the task would lead into the fight again";
  EXPECT_TRUE(NothingOfTheBattleIsLeft());
}

TEST_F(FightsTest, ABattleIsTornDownAtAnyPointOfItsLoading) {
  // Each round lets the loading run one frame longer than the last: 2, 3, 4 and so on. The loop
  // ends after the first round in which the battle had already got past ResLoad, so each length of
  // loading before that is torn down once.
  for (int frames = 2; true; ++frames) {
    SCOPED_TRACE(frames);
    AskForFight(Skirmish());
    Frames(frames);
    ASSERT_TRUE(CurrentBattle());
    // Noted before the way back is requested, since afterwards there is no battle to ask.
    const bool isLoaded = !IsIn(State::ResLoad);
    Fights().isRunning = false;
    SceneManager::RequestBack2PreScene();
    Frames(3);
    ASSERT_TRUE(Until([] { return TheScene().HasEntered(); }));
    ASSERT_TRUE(NothingOfTheBattleIsLeft());
    if (isLoaded) break;
  }
}

TEST_F(FightsTest, AResultFromWhichNobodyMovesOnLeavesNothingBehind) {
  ASSERT_NO_FATAL_FAILURE(GivenFight(Skirmish()));
  ASSERT_TRUE(PlayToResult());
  // The result is left standing for a while and LeaveResult is never called; the way back is
  // requested directly, so the cleanup cannot depend on somebody pressing on.
  Advance(4);
  SceneManager::RequestBack2PreScene();
  Frames(3);
  ASSERT_TRUE(Until([] { return TheScene().HasEntered(); }));
  EXPECT_TRUE(NothingOfTheBattleIsLeft());
}

TEST_F(FightsTest, WhoComesBackToAFightThatHasEndedIsLedToTheScene) {
  GivenHeartbeat();
  for (const char* answer : {"no room", "a refusal", "silence"}) {
    SCOPED_TRACE(answer);
    ASSERT_NO_FATAL_FAILURE(GivenFight(Skirmish()));
    server.Answer([=](const msg::CSFightRefresh&) -> Message {
      // The sv suffix makes this compare the characters; two plain literals would be compared by
      // address. "no room" matches neither test and so gets a refresh with nothing filled in,
      // while "silence" gets an empty Message.
      if (answer == "a refusal"sv) throw Refusal{"This fight is over"};
      return answer == "silence"sv ? Message() : msg::SCFightRefresh{};
    });
    // The room is read while the fight still runs, and only then is the fight ended. The client
    // thus starts to reconnect to something that is over when it asks for a refresh.
    server.Push(msg::SCFightReconnect{Fights().Room()});
    Fights().isRunning = false;
    ASSERT_TRUE(UntilBattleIs(State::Reconnect));
    // In the silent case no answer ends the waiting, so the client has to give up by itself within
    // this limit.
    ASSERT_TRUE(Until([] { return !CurrentBattle(); }, 30));
    Frames(3);
    ASSERT_TRUE(Until([] { return TheScene().HasEntered(); }));
    EXPECT_TRUE(NothingOfTheBattleIsLeft());
  }
}

TEST_F(FightsTest, RecordsOfUnknownUnitsSkillsAndBuffsDoNotHoldTheFightUp) {
  AllowErrors();
  // With these requests unanswered the server sends no turns of its own, and the battle gets only
  // the records pushed below.
  server.Ignore<msg::CSNextActionReady>();
  ASSERT_NO_FATAL_FAILURE(GivenFight(Skirmish()));
  // The first number is the camp, 0 for the left and 1 for the right; the second names the unit.
  // The stranger's 4711 belongs to nobody in this fight.
  const msg::OperateHero hero{0, sample::HeroGuid(111001)}, crab{1, 1}, stranger{1, 4711};
  // Pushes one complete turn, the record and then its end, and tells whether the battle gets back
  // to waiting with nobody acting. Whatever the actor and target are, the cell also carries
  // unknown buffs, a bare summon and the death of the stranger, so each turn holds something the
  // client cannot resolve.
  const auto turn = [&](msg::OperateHero actor, int skillId, msg::OperateHero target) {
    const msg::SkillCellExport cell{
        .target = target,
        .propertyExports = {msg::FightPropertyExport{
            .target = target, .propId = 100, .deltaValue = -5, .newValue = 350}},
        .buffExports = {msg::FightBuffExport{
            .target = target, .onBuff = {msg::FightHeroBuff{9, 4711}}, .offBuff = {msg::FightHeroBuff{10, 4712}}}},
        .summonExports = {msg::FightSummonExport{.state = 1}},
        .killUnits = {stranger}};
    const msg::OperateSkill skill{.skillClass = skillId == 901 ? 0 : 7, .skillId = skillId};
    server.Push(
        msg::SCNextActionReady{.skillExport = msg::SkillExport{1, actor, skill, target, {cell}}, .roundNum = 1});
    Push(msg::SCFightUnitActionDone{.doneHero = actor, .roundNum = 1});
    return Until([] { return IsIn(State::HeroAttackWait) && !TheBattle().isHaveHeroOnceAction(); }, 20);
  };
  EXPECT_TRUE(turn(stranger, 901, crab));
  EXPECT_TRUE(turn(hero, 4711, stranger));
  EXPECT_TRUE(turn(hero, 901, stranger));
  EXPECT_TRUE(turn(hero, 901, crab));
  // The crab is the target of the first and the last turn. Both records say newValue 350, so that
  // is the hp expected, whatever the two deltas of -5 would add up to.
  EXPECT_EQ(TheBattle().GetAllRightBattleHeros().at(0)->hp, 350);

  // Messages with next to nothing in them, pushed in the middle of the fight. The empty
  // SCFightResult has to stay last, since it is the one expected to bring the battle to its
  // result.
  for (const Message& empty : std::initializer_list<Message>{
           msg::SCNextRoundExport{}, msg::SCNextActionReady{}, msg::SCFightUnitAction{}, msg::SCFightUnitActionDone{},
           msg::SCCommonFightExport{}, msg::SCFightRefresh{}, msg::SCFightBegin{}, msg::SCFightReconnect{},
           msg::SCNextRoundExport{.rightWaveNum = 9}, msg::SCFightResult{}}) {
    Push(empty);
  }
  EXPECT_TRUE(UntilBattleIs(State::Result));
}

// One fight after the other in the same client, each with its own crews, pace, and troubles.
struct SeededFightsTest : FightsTest, testing::WithParamInterface<int> {
  // Number of parallel shares the seeds are split into. It is both the step of the seed loop and
  // the end of the parameter range, and the two must agree or seeds would be skipped or played
  // twice.
  static constexpr int shares = 8;
  // The values run from 0 without gaps because Fight casts Roll(4) to this type; another trouble
  // needs a wider roll there.
  enum Trouble { NoTrouble, Skips, Rejoins, EntersAnew };

  // Seeded anew at the start of each Fight, so a seed replays the same choices no matter which
  // fights came before. An added or moved roll changes all the later ones of every seed.
  std::mt19937 dice;
  // Gives 0 to below - 1; below must be positive. The plain remainder gives the same numbers with
  // every standard library, which uniform_int_distribution does not promise.
  int Roll(int below) { return static_cast<int>(dice() % below); }

  // One to three fighters with levels from level to level + 9, so Crew(20) has levels 20 to 29. A
  // style may come up more than once.
  std::vector<sample::Fighter> Crew(int level) {
    std::vector<sample::Fighter> crew(1 + Roll(3));
    for (auto& fighter : crew) fighter = {sample::styles[Roll(std::size(sample::styles))].heroId, level + Roll(10)};
    return crew;
  }

  // Does nothing for NoTrouble. Rejoins sends the client its own running room again, and
  // EntersAnew takes it out of the battle scene while the server's fight goes on.
  void Cause(Trouble trouble) {
    if (trouble == Skips) EventManager::TriggerEvent(CommonEvent::ON_FIGHT_SKIP_REQUEST);
    if (trouble == Rejoins) server.Push(msg::SCFightReconnect{Fights().Room()});
    if (trouble == EntersAnew) SceneManager::RequestBack2PreScene();
  }

  // Plays one fight that follows from the seed alone: crews, waves, pace and trouble are rolled
  // first, then the frames run to the result. It uses fatal assertions, which return from this
  // method only, so the caller looks at HasFailure().
  void Fight(uint32_t seed) {
    dice.seed(seed);
    sample::FightPlan plan{.foes = {.name = "Rivals", .waves = {Crew(10)}},
                           .own = sample::Side{Me().playerId, "Captain", {Crew(20)}},
                           .seed = seed};
    if (Roll(3) == 0) plan.foes.waves.push_back(Crew(5));
    ASSERT_NO_FATAL_FAILURE(GivenFight(plan));

    // The states 8 and 15 are listed twice, so each comes up in a quarter of the fights and the
    // others in an eighth.
    constexpr int autoStates[] = {0, 1, 2, 4, 8, 15, 8, 15};
    const int autoState = autoStates[Roll(std::size(autoStates))];
    const double longestFrame = autoState > 2 ? 0.05 : 0.3;
    const auto trouble = Trouble(Roll(4));
    TheBattle().OnAutoButtonClick(autoState);
    // IsIn is false without a battle too, so the loop carries on while the client is between
    // scenes. The trouble falls on one of the frames 0 to 39.
    for (int frame = 0, troubleAt = Roll(40); !IsIn(State::Result); ++frame) {
      ASSERT_LT(frame, 20'000) << "it stays in state "
                               << (CurrentBattle() ? int(TheBattle().GetCurrentStateType()) : 0);
      // A fight that is already over on the server gets no trouble, since there is no running room
      // left to rejoin or skip.
      if (frame == troubleAt && Fights().isRunning) Cause(trouble);
      if (frame > troubleAt + 3 && !Fights().isRunning && !CurrentBattle()) break;  // it ended meanwhile
      // Frames last from a tenth of longestFrame up to all of it: with 0.3 and a roll of 4 the
      // frame takes 0.15.
      Frames(1, longestFrame * (1 + Roll(10)) / 10);
    }

    if (CurrentBattle()) {
      Frames(3, 0.2);
      EXPECT_EQ(std::to_underlying(TheBattle().winCamp), TheReferee().Winner());
      if (!TheBattle().isRequestSkip) EXPECT_TRUE(ShowsWhatTheRefereeKnows());  // a skip tells only the winner
      Frames(Roll(15), 0.3);
      if (CurrentBattle()) ASSERT_TRUE(LeaveResult());  // in the field a result also goes by itself
    }
    ASSERT_TRUE(Until([] { return TheScene().HasEntered(); }));
    EXPECT_TRUE(NothingOfTheBattleIsLeft());
  }
};

TEST_P(SeededFightsTest, EndAsTheRefereeHasThem) {
  const int count = getenv("LONG_TESTS") ? 1000 : 20;
  // Share 2 plays the seeds 3, 11 and 19 of the short run, share 7 plays 8 and 16; together the
  // shares cover 1 to 20 once each. The loop stops at the first seed that fails, so the trace
  // names the one to replay.
  for (int seed = 1 + GetParam(); seed <= count && !HasFailure(); seed += shares) {
    SCOPED_TRACE(fmt::format("seed {}", seed));
    Fight(seed);
  }
}
INSTANTIATE_TEST_SUITE_P(Share, SeededFightsTest, testing::Range(0, SeededFightsTest::shares));
}
