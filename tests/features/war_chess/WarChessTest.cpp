// Copies against the sample server's enemies, from the first round to the way home.
#include "battle/BattleManager.h"
#include "battle/flow/BattleViewCtrl.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/war_chess/Events.h"
#include "features/war_chess/operation/WCUnitOperateManager.h"
#include "features/war_chess/units/WCBehaviourGrid.h"
#include "features/war_chess/units/WCUIHero.h"
#include "features/war_chess/units/WCUnitManager.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WCCopyData.h"
#include "framework/events/EventManager.h"
#include "kit/FindShown.h"
#include "kit/game/InGame.h"
#include "kit/game/Pictured.h"
#include "kit/GivenRows.h"
#include "local_servers/state/WarChess.h"
#include "local_servers/state/WarChessProgress.h"
#include "network/NetworkDriver.h"
#include "queries/TableWarChessBlo.h"
#include "startup/loading/LoadingPanel.h"
#include "ui/pages/PageManager.h"

using enum msg::WarChessActionEnum;

namespace {
// Drives a copy from the player's side: GivenRounds brings the board to the first turn, Tap and
// Aim act on cells, and the wait helpers let walks and enemy rounds finish before a test looks at
// the result.
struct WarChessTest : InGame {
  void SetUp() override {
    InGame::SetUp();
    QxGuideFlagManager::Instance().SetFlagValue("WarChessCopy", true, true);  // no lesson
    BattleManager::RecordSkipWarChessSinglePkCamera(1);                       // duels take their time
  }
  // Puts heroes[i] on the i-th start cell, so there may be no more heroes than start cells. The
  // begin button is merely awaited as a sign that the board is ready; handing over the team is
  // what leads to the rounds. A failed ASSERT returns from this function alone, which is why the
  // tests call it inside ASSERT_NO_FATAL_FAILURE.
  void GivenRounds(int chapter, std::vector<int> heroes) {
    WarChess().OnEnterWarChess(chapter);
    ASSERT_TRUE(Until([] { return FindShown("WarChessMainPage/beginBtn"); }, 60));
    WarChessCopyManager::Team team;
    const auto& cells = WarChess().warChessData->heroGrids;
    for (size_t i = 0; i < heroes.size(); ++i) team.push_back(msg::WarChessHeroGrid{cells[i], heroes[i]});
    WarChess().OnHeroChange(team);
    ASSERT_TRUE(UntilMyTurn());
  }
  // The player's round is not enough by itself: there must also be a cell in operation, or the
  // helpers that ask for the operating hero would have none to work with.
  static bool IsMyTurn() { return WarChess().IsPlayerRound() && Operation().IsExsitOperateGrid(); }
  bool UntilMyTurn() { return Until(&IsMyTurn, 120); }
  // Ready once no piece on the list is in the Move state. Tests call it after tapping a
  // destination, before they read a hero's cell or send the next order.
  bool UntilStill() {
    return Until([] {
      return std::ranges::count(WarChess().unitManager->GetHeroList(), WCHeroState::Move, &WCUnitHero::GetHeroState) ==
             0;
    });
  }

  static WCUnitOperateManager& Operation() { return *WarChess().operateManager; }
  static WCUnitGrid& Cell(int x, int z) { return *WarChess().mapManager->GetGrid(x, z); }
  // Any range, so that only the rule counts.
  void Aim(WCSkillSelectGridType rule) {
    GivenRows(tableWarChessSkillDao, {{.skillId = anySkill, .rangeType = 2, .selectGridRule = int(rule)}});
    // The event below carries just the skill id, so the hero on (1,6) has to be picked first to be
    // the one who casts it.
    Tap(Cell(1, 6));
    EventManager::TriggerEvent(CommonEvent::ON_WC_CLICK_SKILL, anySkill);
  }
  static constexpr int anySkill = 912;

  // Searches the list of pieces on the board rather than the player's own, so it also finds
  // enemies such as 190001. The id must be on the board, because the result is dereferenced at
  // once.
  static WCUnitHero& AnyOf(int heroId) {
    return *Find(WarChess().unitManager->GetHeroList(), &WCUnitHero::heroId, heroId);
  }
  static WCUnitHero& Hero(int heroId) { return *WarChess().unitManager->GetPlayerHeroById(heroId); }
  // Calls the cell's click handler directly, so neither the camera nor a page in front matters,
  // then gives the game one frame to react.
  void Tap(WCUnitGrid& cell) {
    cell.gridBehaviour->OnGridClick();
    Frames(1);
  }
  WCUnitHero* Prey() {  // whom the hero whose turn it is can strike
    // Returns the first enemy that fits, or null if none is in reach. The order of the tests
    // matters: the grid is checked before it is dereferenced. Call it while a hero is up to act,
    // since the operating hero is used without a check.
    for (WCUnitHero* enemy : WarChess().unitManager->GetCampHero(WarChess().warChessData->enermyCamp)) {
      if (enemy->IsAlive() && enemy->grid && Operation().GetOperateHero()->IsGridCanAttack(*enemy->grid)) return enemy;
    }
    return nullptr;
  }
};

// A walk stays on the client until the turn ends: the hero can go to (1,4), return and choose
// another cell without a move being sent. Waiting then sends the path and the action together.
TEST_F(WarChessTest, AHeroWalksAtOnceAndIsToldToTheServerWithWhatEndsTheTurn) {
  ASSERT_NO_FATAL_FAILURE(GivenRounds(2, {112001, 111001}));
  Tap(Cell(1, 6));
  WCUnitHero& hero = Hero(112001);
  ASSERT_EQ(Operation().GetOperateHero(), &hero);
  EXPECT_TRUE(hero.IsGridCanReach(Cell(1, 3)));
  EXPECT_FALSE(hero.IsGridCanReach(Cell(3, 6))) << "a friend stands there";

  // Clears what was recorded so far, so that the check for an unsent move concerns this walk
  // alone.
  game.Forget();
  Tap(Cell(1, 4));
  ASSERT_TRUE(UntilStill());
  EXPECT_EQ(hero.grid, &Cell(1, 4));
  EXPECT_FALSE(game.Last<msg::CSWarChessMoveChess>());
  Tap(Cell(1, 6));  // and back again
  ASSERT_TRUE(UntilStill());
  EXPECT_EQ(hero.grid, &Cell(1, 6));
  Tap(Cell(2, 5));
  ASSERT_TRUE(UntilStill());
  KeepPicture("war_chess_path");

  Press("waitBtn");
  Frames(2);
  const auto* moved = game.Last<msg::CSWarChessMoveChess>();
  ASSERT_TRUE(moved);
  // The path leaves out the cell the hero starts from and holds the last choice alone: from (1,6)
  // to (2,5) it is (1,5), then (2,5). The detour to (1,4) and back leaves no trace in it.
  EXPECT_EQ(moved->warchessGoords, (std::vector<int>{Cell(1, 5).gridId, Cell(2, 5).gridId}));
  EXPECT_EQ(game.Last<msg::CSWarChessOperateChess>()->acionType, ACTION_NONE);
  EXPECT_EQ(hero.GetHeroState(), WCHeroState::Over);
  EXPECT_EQ(Operation().GetOperateHero(), &Hero(111001)) << "whose turn comes next";
}

TEST_F(WarChessTest, TheCloudsOfADuelGoWithTheCopy) {
  ASSERT_NO_FATAL_FAILURE(GivenRounds(1, {112001, 111001}));
  LoadingPanel::Instance()->ShowCloudMaskImmediately();
  ASSERT_TRUE(Until([] { return LoadingPanel::Instance()->IsCloudMaskShow(); }));
  // Leaves the copy while the cloud mask is still up, so nothing in a duel's normal course can
  // lower it; UnInit has to see to that.
  WarChess().UnInit();  // the way out stays open meanwhile
  Frames(2);
  EXPECT_FALSE(LoadingPanel::Instance()->IsCloudMaskShow());
}

TEST_F(WarChessTest, WhoHasWalkedStaysThereWhenTheRoundIsEnded) {
  ASSERT_NO_FATAL_FAILURE(GivenRounds(2, {112001, 111001}));
  Tap(Cell(1, 6));
  Tap(Cell(2, 5));
  ASSERT_TRUE(UntilStill());
  // Ends the round while the walk to (2,5) has not been confirmed by a wait or an action. The hero
  // must keep that cell and not fall back to (1,6).
  Press("roundEndBtn");
  ASSERT_TRUE(Until([&] { return game.Last<msg::CSWarChessSkipRound>() != nullptr; }, 2));
  EXPECT_EQ(Hero(112001).grid, &Cell(2, 5));
}

TEST_F(WarChessTest, APassWinsASparringAtOnceAndTeachesTheHeroes) {
  constexpr int sparring = 13, hero = 112001;
  WarChess().OnEnterWarChess(sparring);
  ASSERT_TRUE(Until([] { return FindShown("WarChessMainPage/skipButton"); }, 60));
  Advance(2);  // behind the last of the loading screen
  // Sets the team directly, as no hero is placed by hand here. It has to name the hero whose level
  // and experience are compared below.
  WarChess().warChessData->heroList = {hero};
  const auto learnt = [] {
    const auto data = Role().GetHeroData(hero);
    // Pairs compare the level first and the experience second, so a level gained counts as
    // progress even if the experience starts again: (2, 5) is greater than (1, 90).
    return std::pair(data->warChessLevel, data->warChessExp);
  };
  const auto before = learnt();
  Press("skipButton");
  ASSERT_TRUE(Until([] { return FindShown("BtnOK"); }, 5));
  Press("BtnOK");
  EXPECT_TRUE(Until([&] { return game.Shared<sample::WarChessProgress>().passed.contains(sparring); }, 5));
  EXPECT_TRUE(Until([&] { return learnt() > before; }, 5));
}

TEST_F(WarChessTest, WhoeverIsCalledJoinsTheBoard) {
  constexpr int pip = 113004, callTheParrot = 922, parrot = 190004;
  ASSERT_NO_FATAL_FAILURE(GivenRounds(1, {pip, 111001}));
  Tap(Cell(1, 6));
  EventManager::TriggerEvent(CommonEvent::ON_WC_CLICK_SKILL, callTheParrot);
  Tap(Cell(1, 5));
  Press("skillSureBtn");
  // The summoned piece arrives some time after the confirmation, and its battle figure may come
  // later still, hence two separate waits. The cell's hero may be dereferenced only after this one
  // has succeeded.
  ASSERT_TRUE(Until([] { return Cell(1, 5).GetHero(); }, 10));
  const WCUnitHero& called = *Cell(1, 5).GetHero();
  EXPECT_EQ(called.heroId, parrot);
  EXPECT_TRUE(Until([&] { return WarChess().GetBattleHero(called.unitId); }, 10)) << "it has a figure of its own";
}

TEST_F(WarChessTest, OfALongerTeamThoseFightWhoStandOnTheBoard) {
  // Replaces the server's answer to entering: the sample game still builds it, but with four hero
  // ids. The client must keep the first three in their order and drop 113004.
  game.Answer([this](const msg::CSWarChessEnter& asked) {
    auto entered = game.Shared<sample::WarChessGame>().Enter(asked.chapterId);
    entered.heroIds = {112001, 111001, 113001, 113004};
    return entered;
  });
  WarChess().OnEnterWarChess(1);
  ASSERT_TRUE(Until([] { return FindShown("WarChessMainPage/beginBtn"); }, 60));
  EXPECT_EQ(WarChess().warChessData->heroList, (std::vector{112001, 111001, 113001}));
}

TEST_F(WarChessTest, WhatElseIsDoneCallsTheAttackOff) {
  ASSERT_NO_FATAL_FAILURE(GivenRounds(1, {112001, 111001, 113001}));
  // Rests hero after hero until an enemy comes within reach, nine times at most. The assertion
  // after the loop tells a found target from a loop that ran out.
  for (int turn = 0; turn < 9 && !Prey(); ++turn) {
    Press("waitBtn");
    Frames(3);
    ASSERT_TRUE(Until([&] { return WarChess().IsPlayerRound() && Operation().IsExsitOperateGrid(); }, 200));
  }
  ASSERT_TRUE(Prey());
  Tap(*Prey()->grid);
  ASSERT_TRUE(Until([] { return FindShown("attackSureBtn"); }));
  // Choosing a skill must take the attack's confirmation away. The skill is then cancelled so that
  // the same attack can be aimed again and called off the second way, by tapping another cell.
  EventManager::TriggerEvent(CommonEvent::ON_WC_CLICK_SKILL, anySkill);
  Frames(1);
  EXPECT_FALSE(FindShown("attackSureBtn"));
  Operation().OnSkillOrAttackCancle();
  Tap(*Prey()->grid);
  ASSERT_TRUE(Until([] { return FindShown("attackSureBtn"); }));
  Tap(Cell(0, 0));
  EXPECT_FALSE(FindShown("attackSureBtn"));
}

TEST_F(WarChessTest, AnEnemyStrikesWhicheverPageIsOpen) {
  ASSERT_NO_FATAL_FAILURE(GivenRounds(1, {112001, 111001, 113001}));
  int announced = 0, struck = 0;
  EventManager::AddEventListener(CommonEvent::ON_WC_RELEASE_SKILL_PREPARE,
                                 Callback<void(const msg::SCWarChessOperateChess&)>([&](auto&) {
                                   if (++announced == 1) OpenPage("WarChessHeroDictPage");
                                   // Starts the count afresh with every announced action, so a
                                   // strike counts only if it follows the latest announcement. The
                                   // page is opened at the first one, between the announcement and
                                   // the blow.
                                   struck = 0;
                                 }));
  EventManager::AddEventListener(
      CommonEvent::ON_WC_RELEASE_SKILL,
      Callback<void(const msg::SCWarChessOperateChess&, int, const Vec3&)>([&](auto&, int, auto&) { ++struck; }));
  for (int turn = 0; turn < 20 && announced == 0; ++turn) {
    Press("roundEndBtn");
    Frames(3);
    // Must also end on an announcement: the enemy acts before the player's turn comes back, and
    // the test wants to look at the strike right then.
    ASSERT_TRUE(Until([&] { return announced > 0 || IsMyTurn(); }, 200));
  }
  ASSERT_GT(announced, 0);
  EXPECT_TRUE(Until([&] { return struck > 0; }, 5));
}

TEST_F(WarChessTest, ACopyIsFoughtToItsVictory) {
  ASSERT_NO_FATAL_FAILURE(GivenRounds(1, {112001, 111001, 113001}));
  int strikes = 0;
  const auto isOver = [] { return FindShown("WarChessResultPage") != nullptr; };
  // Strikes whenever an enemy is in reach and rests otherwise, looking for a target anew each time
  // because pieces move and fall between turns. The limit of 60 keeps a fight that never ends from
  // hanging the test.
  for (int turn = 0; turn < 60 && !isOver(); ++turn) {
    if (FindShown("WarChessLevelUp")) KeepPicture("war_chess_upgrade");
    if (WCUnitHero* prey = Prey()) {
      Tap(*prey->grid);
      ASSERT_TRUE(Until([] { return FindShown("attackSureBtn"); }));
      Frames(5);
      if (++strikes == 1) KeepPicture("war_chess_strike");
      Press("attackSureBtn");
    } else {
      Press("waitBtn");
    }
    Frames(3);
    // After the last blow no further turn of the player comes, so the result page has to end the
    // wait as well.
    ASSERT_TRUE(
        Until([&] { return isOver() || (WarChess().IsPlayerRound() && Operation().IsExsitOperateGrid()); }, 200));
  }
  ASSERT_TRUE(isOver());
  EXPECT_GT(strikes, 2);
  EXPECT_TRUE(game.Shared<sample::WarChessProgress>().passed.contains(1));
  Advance(3);
  KeepPicture("war_chess_result");
  ClosePage("WarChessResultPage");
  // Closing the result page is what leads home. By the time the town shows, both the copy's state
  // and the battle must have been taken down.
  ASSERT_TRUE(Until([] { return FindShown("TownPage"); }, 60));
  EXPECT_FALSE(WarChess().IsInited());
  EXPECT_FALSE(CurrentBattle());
}

// What a rule lets the player aim at, from (1,6): a friend, an enemy, free ground, a rock, and nothing at all.
TEST_F(WarChessTest, ASkillTakesOnlyTheTargetsOfItsRule) {
  ASSERT_NO_FATAL_FAILURE(GivenRounds(2, {112001, 111001}));
  WCUnitGrid *friendly = &Cell(3, 6), *foe = AnyOf(190001).grid, *ground = &Cell(2, 4), *rock = &Cell(5, 2);
  const struct {
    WCSkillSelectGridType rule;
    std::vector<WCUnitGrid*> taken;
  } cases[] = {{WCSkillSelectGridType::SelectOne, {friendly, foe, ground, rock}},
               {WCSkillSelectGridType::SelectOneHero, {friendly}},
               {WCSkillSelectGridType::SelectOneEnermy, {foe}},
               {WCSkillSelectGridType::SelectOneEmpty, {ground}}};
  for (const auto& [rule, taken] : cases) {
    for (WCUnitGrid* cell : {friendly, foe, ground, rock}) {
      // Aims afresh for every cell, since the cancel at the end of the loop drops the skill.
      // Without it a cell taken earlier would still be in the step when the next one is tried.
      Aim(rule);
      Tap(*cell);
      const bool isTaken = Operation().GetCurrStep()->secondGrid == cell;
      EXPECT_EQ(isTaken, std::ranges::count(taken, cell) > 0) << int(rule) << " " << cell->gridId;
      Operation().OnSkillOrAttackCancle();
    }
  }
  // A skill without a target needs no tap: its step already points at the caster's own cell,
  // (1,6).
  Aim(WCSkillSelectGridType::NoGrid);
  EXPECT_EQ(Operation().GetCurrStep()->secondGrid, &Cell(1, 6));
}

TEST_F(WarChessTest, ASkillForOneEnemyStrikesOnceItIsConfirmed) {
  ASSERT_NO_FATAL_FAILURE(GivenRounds(2, {112001, 111001}));
  Aim(WCSkillSelectGridType::SelectOneEnermy);
  WCUnitHero& foe = AnyOf(190001);
  Tap(*foe.grid);
  ASSERT_TRUE(FindShown("attackSureBtn"));
  Press("attackSureBtn");
  EXPECT_TRUE(Until([&] { return foe.hpPercent() < 1; }, 30));
}

TEST_F(WarChessTest, WhomASkillIsForIsMarked) {
  constexpr int doctor = 112005, healingRain = 919;
  ASSERT_NO_FATAL_FAILURE(GivenRounds(2, {doctor, 111001}));
  Tap(Cell(1, 6));
  EventManager::TriggerEvent(CommonEvent::ON_WC_CLICK_SKILL, healingRain);
  Advance(1);
  const auto bars = FindAll<WCUIHero>();
  ASSERT_EQ(bars.size(), WarChess().unitManager->GetHeroList().size());
  for (const WCUIHero* bar : bars) {
    // Each bar was opened with a handle to its piece. If that argument is missing, the empty
    // handle given as the default fails the next assertion instead of being followed.
    const auto piece = bar->OpenArgs.GetOr(Handle<WCUnitHero>());
    ASSERT_TRUE(piece);
    // Compares both ways: a frame lit on a piece that is not a hero fails just as an unlit one on
    // a hero does.
    EXPECT_EQ(bar->node.FindDeep("beAttackframe")->ActiveInTree(), piece->IsHero()) << piece->heroId;
  }
}

TEST_F(WarChessTest, TwoPiecesAreShownInEachOthersPlaceUntilThePlayerDecides) {
  ASSERT_NO_FATAL_FAILURE(GivenRounds(2, {112001, 111001}));
  WCUnitHero &caster = Hero(112001), &other = Hero(111001);
  Aim(WCSkillSelectGridType::SelectTwo);
  Tap(Cell(3, 6));
  Tap(Cell(3, 6));  // its own place is none
  // The first pick is kept as secondGrid and the second as extendGrid. Tapping the first cell
  // again must leave the second pick open.
  EXPECT_FALSE(Operation().GetCurrStep()->extendGrid);
  Tap(Cell(1, 6));
  // The swap is shown at once, before anything is confirmed: the caster stands on (3,6) and the
  // other on (1,6). Cancelling has to put both back.
  EXPECT_EQ(caster.grid, &Cell(3, 6));
  EXPECT_EQ(other.grid, &Cell(1, 6));
  Tap(Cell(2, 4));  // the choice stands until a yes or no
  EXPECT_EQ(Operation().GetCurrStep()->extendGrid, &Cell(1, 6));

  Operation().OnSkillOrAttackCancle();
  EXPECT_EQ(caster.grid, &Cell(1, 6));
  EXPECT_EQ(other.grid, &Cell(3, 6));
  Aim(WCSkillSelectGridType::SelectTwo);
  Tap(Cell(3, 6));
  // The second pick may be free ground. The request must then name the cells in the order they
  // were picked, (3,6) as tarPos and (2,4) as extendPos.
  Tap(Cell(2, 4));
  game.Forget();
  Operation().StartServerOperete();
  Frames(2);
  const auto* asked = game.Last<msg::CSWarChessOperateChess>();
  ASSERT_TRUE(asked);
  EXPECT_EQ(asked->tarPos, Cell(3, 6).gridId);
  EXPECT_EQ(asked->extendPos, Cell(2, 4).gridId);
}

TEST_F(WarChessTest, AnAttackThatWasNotConfirmedIsForgottenForASkillOrARest) {
  ASSERT_NO_FATAL_FAILURE(GivenRounds(2, {112001, 111001}));
  Tap(Cell(1, 6));
  WCUnitHero& hero = Hero(112001);
  WCUnitGrid& foe = *AnyOf(190001).grid;
  // Sets the attack on the operation directly, so it does not matter whether the enemy is within
  // reach of (1,6).
  const auto aim = [&] { Operation().SetGridAction(foe, ClickGridType::NoramlAttack); };
  aim();
  EventManager::TriggerEvent(CommonEvent::ON_WC_CLICK_SKILL, anySkill);
  EXPECT_EQ(Operation().GetCurrStep()->operateType, ACTION_SKILL);
  Operation().OnSkillOrAttackCancle();
  aim();
  game.Forget();
  Operation().Wait();
  Frames(2);
  const auto* asked = game.Last<msg::CSWarChessOperateChess>();
  ASSERT_TRUE(asked);
  // The rest must go out from the hero's own cell with no action, though an attack on the enemy's
  // cell was pending a moment before.
  EXPECT_EQ(asked->srcPos, Cell(1, 6).gridId);
  EXPECT_EQ(asked->acionType, ACTION_NONE);
  EXPECT_EQ(hero.GetHeroState(), WCHeroState::Over);
}

TEST_F(WarChessTest, ALostConnectionLeadsBackOntoTheBoard) {
  ASSERT_NO_FATAL_FAILURE(GivenRounds(2, {112001, 111001}));
  // Uses up the first hero's turn, so that coming back to 111001 in round 1 proves the fight was
  // resumed and not started again.
  Press("waitBtn");
  Frames(3);
  game.Reset();
  ASSERT_TRUE(WaitFor("The connection was lost."));
  Confirm();
  // Waits for the old data to go first. Otherwise the board from before the break could satisfy
  // UntilMyTurn, and the return would go untested.
  ASSERT_TRUE(Wait([] { return !WarChess().warChessData; }));
  ASSERT_TRUE(UntilMyTurn());
  EXPECT_EQ(WarChess().warChessData->round, 1);
  EXPECT_EQ(Operation().GetOperateHero(), &Hero(111001));
  EXPECT_TRUE(CurrentBattle());
}

TEST_F(WarChessTest, AChestOpensOnceForWhoeverReachesIt) {
  ASSERT_NO_FATAL_FAILURE(GivenRounds(2, {112001}));
  const auto* cell =
      Find(WarChess().unitManager->GetGridList(), [](const WCUnitGrid& each) { return bool(each.chest); });
  ASSERT_TRUE(cell);
  // Works on a copy, so the client's own chest keeps its state until the news arrives.
  msg::WarChessUnit chest = *cell->chest->unit;
  chest.unitState = 2;
  const msg::WarChessRefreshMap news{.grids = {msg::WarChessGrid{cell->gridId, {chest}}},
                                     .chestDatass = {msg::WarChessChestData{chest}}};
  game.Push(msg::SCWarChessRefreshRes{news});
  ASSERT_TRUE(Until([] { return FindShown("WarChessChestGetPage"); }));
  ClosePage("WarChessChestGetPage");
  // The same news a second time finds the chest already in that state, so the page must not come
  // up again.
  game.Push(msg::SCWarChessRefreshRes{news});
  Advance(1);
  EXPECT_FALSE(FindShown("WarChessChestGetPage"));
}

TEST_F(WarChessTest, NonsenseOfTheServerLeavesTheBoardUsable) {
  ASSERT_NO_FATAL_FAILURE(GivenRounds(2, {112001, 111001}));
  const int own = Cell(1, 6).gridId, foe = AnyOf(190001).grid->gridId;
  // Mixes cells that cannot exist, such as -4, and unknown ids, such as 77, with the real cells
  // own and foe, so that lookups are tried both where they fail and where they find a piece.
  const Message nonsense[] = {
      msg::SCWarChessMoveChess{.srcPos = -4, .tarPos = 9999, .warchessGoords = {77}},
      msg::SCWarChessMoveChess{.srcPos = foe, .tarPos = foe},
      msg::SCWarChessOperateChess{.srcPos = 0, .tarPos = own, .skillId = 1},
      msg::SCWarChessOperateChess{.srcPos = foe, .tarPos = foe, .skillId = 77},
      msg::SCWarChessHeroUpgrade{.unitId = 77, .curLev = -3},
      msg::SCWarChessRoundTurnRes{.roundTurn = 9, .round = 1},
      msg::SCWarChessEnter{},
      msg::SCWarChessEnter{.WarChessData = msg::WarChessDataClient{.chapterId = 77, .map = msg::WarChessMap{}}},
      msg::SCWarChessRefreshRes{msg::WarChessRefreshMap{.grids = {msg::WarChessGrid{.pos = -1}}}},
      msg::SCWarChessRoundTurnRes{.roundTurn = 0, .round = 1}};
  for (const Message& each : nonsense) {
    // Lets time pass after each message, so that every one is acted on before the next arrives.
    game.Push(each);
    Advance(0.5);
  }
  ASSERT_TRUE(UntilMyTurn());
  Tap(Cell(1, 6));
  Press("waitBtn");
  Frames(3);
  EXPECT_EQ(Hero(112001).GetHeroState(), WCHeroState::Over);
}
}
