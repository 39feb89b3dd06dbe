// What the controller and its states make of single messages. The referee keeps silent after the entrance.
#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/Events.h"
#include "battle/layers/IBattleMessageLayer.h"
#include "battle/skills/BattleHeroSkillManager.h"
#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroCtrl.h"
#include "battle/units/HeroOnceAction.h"
#include "data/player/PlayerData.h"
#include "framework/events/EventManager.h"
#include "kit/game/GivenHeartbeat.h"
#include "kit/game/InBattle.h"
#include "scene/NetSceneReference.h"
#include "tables/TableFightSkipDeclare.h"

namespace {
using State = BattleStateEnum;
// Any player id but 0 on the foes' side makes it a fight between players, where a client that lags
// has to catch up.
constexpr int64_t rivalId = 77;

struct BattleFlowTest : InBattle {
  const msg::OperateHero hero{0, sample::HeroGuid(111001)}, crab{1, 1};

  // Starts a fight in which the tests play the server. With the two reports ignored, the referee
  // does not answer them with turns of its own.
  void GivenSilentFight(int64_t foesPlayer = 0, FightType type = FightType::FieldPveCopy) {
    server.Ignore<msg::CSNextActionReady>();
    server.Ignore<msg::CSFightUnitActionDone>();
    auto plan = Skirmish();
    plan.foes.playerId = foesPlayer;
    plan.roomType = std::to_underlying(type);
    GivenFight(plan);
    Frames(2);
    // Drops what the entrance sent, so that a later look at the last message finds only what the
    // test has caused.
    server.Forget();
  }

  // A blow by the hero that leaves the crab at an absolute value. The delta stays -10 whatever
  // leavesHp says, so expectations on hp follow leavesHp.
  msg::SCNextActionReady Blow(int round, double leavesHp) const {
    const msg::FightPropertyExport wound{.target = crab, .propId = 100, .deltaValue = -10, .newValue = leavesHp};
    const msg::SkillExport skill{
        round, hero, msg::OperateSkill{.skillId = 901}, crab, {msg::SkillCellExport{crab, {wound}}}};
    return {.skillExport = skill, .roundNum = round};
  }
  static BattleHero& Crab() { return *TheBattle().GetAllRightBattleHeros().at(0); }
  // Both conditions count: while waiting between turns the battle may still have one queued.
  static bool IsIdle() {
    return TheBattle().GetCurrentStateType() == State::HeroAttackWait && !TheBattle().isHaveHeroOnceAction();
  }
};

TEST_F(BattleFlowTest, LoadingWaitsForEveryPlayerAndKeepsRoundsBack) {
  server.Ignore<msg::CSFightLoadStatus>();
  server.Ignore<msg::CSNextActionReady>();
  auto plan = Skirmish();
  plan.foes.playerId = rivalId;
  AskForFight(plan);
  ASSERT_TRUE(Until([&] { return server.Last<msg::CSFightLoadStatus>(); }));
  EXPECT_EQ(server.Last<msg::CSFightLoadStatus>()->progress->playerUid, Me().playerId);

  // Arrives while the battle is still loading. It must be neither lost nor begun early.
  Push(msg::SCNextRoundExport{msg::RoundExport{.roundNum = 1}});
  // Our own progress and that of a stranger do not suffice, because the rival's is still open.
  Push(msg::SCFightLoadStatus{{msg::LoadProgress{Me().playerId, 100, 1}, msg::LoadProgress{4711, 100, 1}}});
  Advance(1);
  EXPECT_EQ(TheBattle().GetCurrentStateType(), State::ResLoad);
  EXPECT_EQ(TheBattle().roundNum, 0);

  Push(msg::SCFightLoadStatus{{msg::LoadProgress{rivalId, 100, 1}}});
  // The round told during loading starts now, without being sent again.
  EXPECT_TRUE(Until([] { return TheBattle().roundNum == 1; }));
}

TEST_F(BattleFlowTest, ABattleThatNeverBeginsLeadsBackToTheScene) {
  GivenHeartbeat();
  Push(msg::SCScenePreBattle{.fightType = std::to_underlying(FightType::FieldPveCopy)});
  // The results come although no fight was ever set up, so they cannot end the battle view. Only
  // the timeout does.
  Push(msg::SCFightResult{});
  Push(msg::SCSceneBattleResult{});
  // Brackets the limit: the view is still there after 15 seconds and gone after 21.
  Advance(15);
  EXPECT_TRUE(BattleViewManager::enabled());
  Advance(6);
  EXPECT_FALSE(BattleViewManager::enabled());
  EXPECT_TRUE(Until([] { return SceneManager::Instance().currentScene && TheScene().HasEntered(); }));
}

TEST_F(BattleFlowTest, WhoWaitsLongForTheOthersAsksWhetherTheFightGoesOn) {
  // Leaves the client waiting on the loading screen, since its status gets no answer. For the
  // first 55 seconds it must not ask.
  const auto wait = [&] {
    server.Ignore<msg::CSFightLoadStatus>();
    AskForFight(Skirmish());
    ASSERT_TRUE(Until([&] { return server.Last<msg::CSFightLoadStatus>(); }));
    Advance(55);
    EXPECT_FALSE(server.Last<msg::CSFightReconnect>());
  };
  GivenHeartbeat();
  wait();
  // The referee answers the question, and the fight goes on from there.
  EXPECT_TRUE(UntilBattleIs(State::HeroAttackWait));
  EXPECT_EQ(server.Last<msg::CSFightReconnect>()->fightUid, TheBattle().fightUid);
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(LeaveResult());

  // Without this the question of the first fight would still be on record and fail the check
  // inside wait.
  server.Forget();
  // An empty answer means that there is no such fight any more, so the client has to leave for the
  // scene.
  server.Answer([](const msg::CSFightReconnect&) { return msg::SCFightReconnect{}; });
  wait();
  EXPECT_TRUE(Until([] { return !BattleViewManager::enabled() && TheScene().HasEntered(); }));
  EXPECT_GT(std::ranges::count(Texts(), "That fight is over already"), 0);
}

TEST_F(BattleFlowTest, ATurnWithoutASkillIsReportedAfterASecond) {
  GivenSilentFight();
  // Carries no skill, only what happens before the action. The actor to report is then the target
  // of that part, the crab in camp 1.
  Push(msg::SCNextActionReady{.roundNum = 1, .actionBeforeExport = msg::SkillCellExport{.target = crab}});
  Advance(0.9);
  EXPECT_FALSE(server.Last<msg::CSFightUnitActionDone>());
  // Makes 1.2 seconds in all, past the one second the turn is held.
  Advance(0.3);
  ASSERT_TRUE(server.Last<msg::CSFightUnitActionDone>());
  EXPECT_EQ(server.Last<msg::CSFightUnitActionDone>()->doneHero->camp, 1);
  // The client also asks for the next turn, or the fight would stop here.
  EXPECT_TRUE(server.Last<msg::CSNextActionReady>());
}

TEST_F(BattleFlowTest, CatchingUpAppliesTheOlderTurnsAndStillPlaysTheNewest) {
  GivenSilentFight(rivalId);
  const double full = Crab().hp;
  // Each turn comes with its end and leaves the crab 10 lower than the one before, so hp tells how
  // many turns have been applied.
  const auto turn = [&](int round) {
    server.Push(Blow(round, full - 10 * round));
    Push(msg::SCFightUnitActionDone{.doneHero = hero, .roundNum = round});
  };
  turn(1);
  // The first blow must be under way before the others arrive, as the test is about interrupting
  // it.
  ASSERT_TRUE(Until([] { return TheBattle().GetAllLeftBattleHeros().at(0)->skillManager->casingSkill; }));
  turn(2);
  turn(3);
  // Turns 1 and 2 are settled at once and give full - 20. Only turn 3 is left to be played.
  EXPECT_EQ(TheBattle().heroOnceAction.size(), 1u);
  EXPECT_EQ(Crab().hp, full - 20) << "the blow that was under way counts too";
  ASSERT_TRUE(Until(IsIdle));
  EXPECT_EQ(Crab().hp, full - 30);
}

TEST_F(BattleFlowTest, ARoundWaitsForTheTurnsBeforeItUnlessTheOthersAreFarAhead) {
  GivenSilentFight(rivalId);
  const double full = Crab().hp;
  // Builds a round that harms the crab as it begins, so hp shows whether the round has been
  // applied.
  const auto burn = [&](int round, double leavesHp) {
    const msg::FightPropertyExport harm{.target = crab, .propId = 100, .deltaValue = -5, .newValue = leavesHp};
    return msg::SCNextRoundExport{msg::RoundExport{.roundNum = round, .propertyExports = {harm}}};
  };
  const auto isStriking = [] {
    return TheBattle().GetAllLeftBattleHeros().at(0)->skillManager->casingSkill != nullptr;
  };
  // With no turn under way the round starts at once.
  Push(burn(1, full - 5));
  ASSERT_TRUE(Until([] { return TheBattle().roundNum == 1; }));
  server.Push(Blow(1, full - 15));
  ASSERT_TRUE(Until(isStriking));
  Push(burn(2, full - 20));  // the turn's own end has been lost
  // The blow is still being shown, so round 2 is held back.
  EXPECT_EQ(TheBattle().roundNum, 1);
  // The end of the blow is enough to release the round, even though the server's word for the end
  // of the turn never came.
  ASSERT_TRUE(Until([] { return TheBattle().roundNum == 2; }));
  EXPECT_EQ(Crab().hp, full - 20);

  server.Push(Blow(2, full - 30));
  ASSERT_TRUE(Until(isStriking));
  // Two further turns behind this round put the client far behind. The running blow is settled at
  // once, and round 3 begins without waiting for it.
  server.Push(burn(3, full - 35));
  server.Push(Blow(3, full - 45));
  Push(Blow(3, full - 55));
  EXPECT_EQ(TheBattle().roundNum, 3);
  // full - 30 from the blow, then full - 35 from the round. The two new blows have not struck yet.
  EXPECT_EQ(Crab().hp, full - 35) << "the blow that was under way counts too";
}

TEST_F(BattleFlowTest, WhatHappensBesideATurnOutlastsItsFinalValues) {
  GivenSilentFight();
  const double full = Crab().hp;
  server.Push(Blow(1, full - 10));
  ASSERT_TRUE(Until([] { return TheBattle().GetAllLeftBattleHeros().at(0)->skillManager->casingSkill; }));
  // Tells a value that already includes the blow: 10 and 7 make 17.
  const msg::FightPropertyExport harm{.target = crab, .propId = 100, .deltaValue = -7, .newValue = full - 17};
  server.Push(msg::SCCommonFightExport{msg::SkillCellExport{crab, {harm}}});
  Push(msg::SCFightUnitActionDone{.doneHero = hero, .roundNum = 1});
  ASSERT_TRUE(Until(IsIdle));
  // As a turn ends, its own final values are applied. Here they say full - 10 and must not undo
  // the later harm.
  EXPECT_EQ(Crab().hp, full - 17);
}

// The last turn does not end: the result comes as soon as its actor has struck.
TEST_F(BattleFlowTest, WhoDiesOfABuffBesideTheLastTurnFallsBeforeTheResult) {
  // Takes whatever health the crab has left and lists it among the killed. The actor is only the
  // one in whose name this is told.
  const auto kill = [&](msg::OperateHero actor) {
    const msg::FightPropertyExport harm{.target = crab, .propId = 100, .deltaValue = -Crab().hp};
    return msg::SkillCellExport{.target = actor, .propertyExports = {harm}, .killUnits = {crab}};
  };
  // Kept as functions because they read the crab of the running fight, and each case starts a new
  // one.
  const std::pair<const char*, std::function<void()>> cases[] = {
      {"before its own turn",
       [&] { server.Push(msg::SCNextActionReady{.roundNum = 1, .actionBeforeExport = kill(crab)}); }},
      {"after the other's",
       [&] {
         server.Push(Blow(1, Crab().hp - 10));
         server.Push(msg::SCFightUnitActionDone{.doneHero = hero, .roundNum = 1, .actionAfterExport = kill(hero)});
       }},
      {"beside it", [&] {
         server.Push(Blow(1, Crab().hp - 10));
         server.Push(msg::SCCommonFightExport{kill(hero)});
         server.Push(msg::SCFightUnitActionDone{.doneHero = hero, .roundNum = 1});
       }}};
  for (const auto& [when, tell] : cases) {
    SCOPED_TRACE(when);
    GivenSilentFight();
    tell();
    Push(msg::SCFightResult{.winCamp = 0});
    ASSERT_TRUE(UntilBattleIs(State::Result));
    EXPECT_EQ(Crab().hp, 0);
    // Zero health is not enough: the figure on the field must have fallen as well.
    EXPECT_TRUE(Crab().battleHeroCtrl->AsDead());
  }
}

TEST_F(BattleFlowTest, AResultThatOvertakesTurnsWaitsForThem) {
  GivenSilentFight();
  const double full = Crab().hp;
  for (int round : {1, 2, 3}) {
    // Sends three whole turns in one go, so that the result arrives while none of them has been
    // played.
    server.Push(Blow(round, full - 10 * round));
    server.Push(msg::SCFightUnitActionDone{.doneHero = hero, .roundNum = round});
  }
  Push(msg::SCFightResult{.winCamp = 1});
  EXPECT_EQ(TheBattle().heroOnceAction.size(), 3u) << "alone, nobody needs to be caught up with";
  ASSERT_TRUE(UntilBattleIs(State::Result));
  // The value of the third turn shows that the result waited for the last one.
  EXPECT_EQ(Crab().hp, full - 30);
  // The server has told the end of each turn itself, so the client has nothing to report.
  EXPECT_FALSE(server.Last<msg::CSFightUnitActionDone>());
}

TEST_F(BattleFlowTest, WhoLetsTheFirstRoundPassFightsAutomatically) {
  GivenSilentFight();
  // Starts a round and tells whether the client asked for automatic fighting. It forgets earlier
  // messages first, as an old request would count as a new one.
  const auto asksInRound = [&](int round) {
    server.Forget();
    Push(msg::SCNextRoundExport{msg::RoundExport{.roundNum = round}});
    Frames(3);
    return server.Last<msg::CSFightAutoSetting>() != nullptr;
  };
  EXPECT_FALSE(asksInRound(1));
  // Stands for a player who has acted in the first round, which keeps the fight in their hands.
  TheBattle().isFirstRoundOperate = true;
  EXPECT_FALSE(asksInRound(2));
  TheBattle().isFirstRoundOperate = false;
  // Round 2 is used again with the flag cleared, so the flag alone makes the difference.
  EXPECT_TRUE(asksInRound(2));
  EXPECT_TRUE(TheBattle().IsAuto());
}

TEST_F(BattleFlowTest, ASkillIsChosenByHand) {
  auto plan = Skirmish(111001, 40);
  ASSERT_NO_FATAL_FAILURE(GivenFight(plan));
  EventManager::TriggerEvent(CommonEvent::ON_SKILL_GROUP_CHANGE);  // between turns it means nothing
  // Waits for a turn in which the player's own hero can afford a skill. Setting the flag on each
  // poll keeps the fight from turning automatic meanwhile.
  const auto canChoose = [&] {
    TheBattle().isFirstRoundOperate = true;
    const BattleHero* actor =
        TheBattle().isHaveHeroOnceAction() ? TheBattle().curHeroOnceAction()->actionHero.Get() : nullptr;
    // The state is tested first, because actor is null while no turn is queued.
    return TheBattle().GetCurrentStateType() == State::HeroAttack && actor->IsOwnSelf() && actor->actionPoint >= 2;
  };
  ASSERT_TRUE(Until(canChoose, 60));
  EventManager::TriggerEvent(CommonEvent::ON_SKILL_BUTTON_CLICK, SkillClassType::ActiveSkill, 0);
  Frames(3);
  ASSERT_TRUE(server.Last<msg::CSFightUnitAction>());
  EXPECT_EQ(server.Last<msg::CSFightUnitAction>()->operate->optSkill->skillClass, 1);
  ASSERT_TRUE(UntilBattleIs(State::HeroAttackWait));
  // The referee has worked out the same skill on its side, so both must agree on the crab's
  // health.
  EXPECT_EQ(Crab().hp, TheReferee().Units().back().hero.hp);
}

TEST_F(BattleFlowTest, SpeedFollowsTheAutomaticStateAndIsRememberedForTheNextFight) {
  GivenSilentFight();
  Me().gameSpeed = 2;
  // The state is no plain factor: 1 and 5 both run at 2, and 2 runs at 3.
  for (const auto [autoState, scale] : {std::pair{1, 2.f}, {5, 2.f}, {4, 4.f}, {15, 15.f}, {2, 3.f}}) {
    Push(msg::SCFightAutoSetting{.playerUid = Me().playerId, .isAuto = autoState});
    EXPECT_EQ(TheClock().scale, scale) << autoState;
  }
  TheBattle().Pause(true);
  EXPECT_EQ(TheClock().scale, 0);
  TheBattle().Pause(false);
  // The speed from before the pause returns, here that of the last state, 2.
  EXPECT_EQ(TheClock().scale, 3);

  Push(msg::SCFightResult{.winCamp = 1});
  ASSERT_TRUE(UntilBattleIs(State::Result));
  GivenSilentFight();
  // The state last told by the server is carried into the next fight, where 2 stands for X2.
  EXPECT_EQ(TheBattle().GetFightSpeedType(), FightSpeedType::X2);

  // The same holds for a speed chosen by the player, and the next fight is automatic again.
  EventManager::TriggerEvent(CommonEvent::ON_FIGHT_SPEED_SET, FightSpeedType::X4);
  Push(msg::SCFightResult{.winCamp = 1});
  ASSERT_TRUE(UntilBattleIs(State::Result));
  GivenSilentFight();
  EXPECT_TRUE(TheBattle().IsAuto());
  EXPECT_EQ(TheBattle().GetFightSpeedType(), FightSpeedType::X4);
}

TEST_F(BattleFlowTest, WhoHasLookedOnFightsTheirOwnByHand) {
  auto others = Skirmish();
  // No player owns the side any more, which makes us an onlooker. Such a fight always runs
  // automatically here.
  others.own->playerId = 0;
  ASSERT_NO_FATAL_FAILURE(GivenFight(others));
  ASSERT_TRUE(TheBattle().isSelfWatcher && TheBattle().IsAuto());
  ASSERT_TRUE(PlayToResult() && LeaveResult());
  ASSERT_NO_FATAL_FAILURE(GivenFight(Skirmish()));
  Frames(5);
  // The automatic state of the watched fight must not be remembered as the player's own choice.
  EXPECT_FALSE(TheBattle().IsAuto());
}

TEST_F(BattleFlowTest, WhatThePlayerSetsStaysAsTheNextFoesCome) {
  auto plan = Skirmish(111001, 1);
  // A second wave keeps the same battle going, so the setting has to survive the change of foes.
  plan.foes.waves.push_back({{sample::Crab, 1}});
  ASSERT_NO_FATAL_FAILURE(GivenFight(plan));
  BattleManager::Instance().RecordFightAutoType(2);  // as the fight before was left
  TheBattle().OnAutoButtonClick(15);
  ASSERT_TRUE(Until([] { return TheBattle().RightWaveNum() == 1; }, 200));
  ASSERT_TRUE(UntilBattleIs(State::HeroAttack));
  // If the next wave read the remembered state again, the speed would fall back from X15 to X2.
  EXPECT_EQ(TheBattle().GetFightSpeedType(), FightSpeedType::X15);
}

TEST_F(BattleFlowTest, TheRulesOfAKindOfFightSayWhenItMayBeSkipped) {
  GivenSilentFight();
  // A reference to the row in the table itself, so the changes below are what SetFightSkipType
  // reads.
  TableFightSkipDeclare& rules = *First(tableFightSkipDeclareDao.GetByTwoIndex(6, 0));
  // Only permission 1 allows skipping. The arguments are a kind and a value, so "2,3" means by
  // round with the value 3. An unreadable kind allows nothing but keeps its value, and a single
  // number falls back to 5 seconds.
  const struct {
    int permission;
    const char* arguments;
    FightSkipType type;
    int value;
  } cases[] = {{0, "2,3", FightSkipType::None, 0},
               {2, "2,3", FightSkipType::None, 0},
               {1, "2,3", FightSkipType::CalcByRound, 3},
               {1, "x,4", FightSkipType::None, 4},
               {1, "7", FightSkipType::CalcBySec, 5}};
  for (const auto& [permission, arguments, type, value] : cases) {
    rules.IsCanSkip = permission, rules.SkipArgs = arguments;
    TheBattle().SetFightSkipType();
    EXPECT_EQ(std::pair(TheBattle().skipType, TheBattle().skipArgsValue), std::pair(type, value)) << arguments;
  }
  server.Ignore<msg::CSFightSkipRequest>();
  TheBattle().Skip();
  // Asking twice must send one request, or an impatient player would flood the server.
  TheBattle().Skip();
  Frames(1);
  EXPECT_EQ(std::ranges::count(server.Received(), msg::CSFightSkipRequest::Id, &Message::Id), 1);
}

TEST_F(BattleFlowTest, TheEndLeadsToThePageOfTheModeOrToTheChosenOne) {
  using Page = BattleSkipType;
  // The choice is an Any because it may be a page, a plain number or nothing. An arena fight leads
  // back to the arena for whatever was chosen and to the town for nothing, a copy follows the
  // choice, and the world boss leads to the town regardless.
  const struct {
    FightType type;
    bool isWin;
    Any chosen;
    Page page;
  } cases[] = {{FightType::Challenge, true, Page::GetHero, Page::ArenaPage},
               {FightType::Challenge, false, -1, Page::ArenaPage},
               {FightType::Challenge, false, {}, Page::Town},
               {FightType::ActivityCopy, false, Page::LevelUpEquip, Page::LevelUpEquip},
               {FightType::ChallengeWorldBoss, false, Page::GetHero, Page::Town}};
  server.Ignore<msg::CSScenePreEnter>();
  for (const auto& [type, isWin, chosen, page] : cases) {
    // Calls the mode's own handler directly, so no fight has to be played for each case.
    BattleManager::Instance().GetResolveByType(type)->OnBattleOver(isWin, chosen);
    EXPECT_EQ(NetSceneReference::Instance().lastFightType, page) << std::to_underlying(type);
  }
}

TEST_F(BattleFlowTest, AKindOfFightWithoutAResolveIsPlayedAsACopy) {
  // This kind has no resolve registered for it, and the battle takes on the type of the one that
  // steps in.
  GivenSilentFight(0, FightType::FightPreview);
  EXPECT_EQ(TheBattle().GetFightType(), FightType::Copy_ReSweep);
  // Fetched before the end, while the manager still has a current resolve to hand out.
  IBattleTypeResolve& resolve = *BattleManager::Instance().GetCurResolve();
  BattleManager::Instance().End();
  // Ending twice must do no harm, and the resolve then answers false because it has already ended.
  BattleManager::Instance().End();
  EXPECT_FALSE(resolve.End());
}
}
