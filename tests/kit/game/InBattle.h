#pragma once
#include "battle/flow/BattleViewCtrl.h"
#include "kit/game/InScene.h"
#include "local_servers/fights/Fights.h"

// Battles against the sample referee, for any test that stands in a scene:
//   GivenFight({.foes = sample::Band(sample::SeaWolf)});   // or press the mode's own button
//   ASSERT_TRUE(PlayToResult());
//   ASSERT_TRUE(LeaveResult());
inline sample::FightPlan Brawl() { return {.foes = sample::Band(sample::Brigand)}; }
void AskForFight(sample::FightPlan plan = Brawl());  // of the plan's `roomType`; no frame passes
void GivenFight(sample::FightPlan plan = Brawl());   // until the entrance is over
testing::AssertionResult UntilBattleIs(BattleStateEnum state, double limit = 60);
testing::AssertionResult PlayToResult();                           // automatically, and at the highest speed
testing::AssertionResult LeaveResult(const Any& chosenPage = {});  // until the scene is back

// Health, life and buffs of all who are on the field.
testing::AssertionResult ShowsWhatTheRefereeKnows();
testing::AssertionResult NothingOfTheBattleIsLeft();

inline BattleViewCtrl& TheBattle() { return *Handle(CurrentBattle()); }
inline sample::Referee& TheReferee() { return Online::Current().server.Shared<sample::Fights>().referee.value(); }

// One hero against one crab, for tests that only need a fight to be on.
sample::FightPlan Skirmish(int heroId = 111001, int crabLevel = 1);

using InBattle = InScene;
