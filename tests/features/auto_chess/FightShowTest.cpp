// How a round's fight is shown on the board, and how the board comes back.
#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/replays/FightReplayManager.h"
#include "data/player/PlayerData.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/field/GridUnit.h"
#include "features/auto_chess/states/ACShowFightState.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "framework/effects/CommonEffectResId.h"
#include "framework/events/EventManager.h"
#include "kit/FindShown.h"
#include "kit/game/InBattle.h"
#include "kit/game/InGame.h"
#include "kit/game/Pictured.h"
#include "kit/game/Sent.h"
#include "local_servers/fights/Replays.h"
#include "startup/loading/LoadingPanel.h"
#include "tables/TableAutoChessHeroChess.h"
#include "ui/pages/PageManager.h"

namespace {
using enum msg::AutoChessStateType;

// Plays the server's part in a round by pushing its messages into a running game, then checks what
// the show, the battle and the board make of them. SetUp begins a match of two players and waits
// for the board. A test then hands over match-ups and results with GivenRound, which returns once
// the board state has been left, and waits on Step or IsBattleOn to follow the show. Messages sent
// are counted from that point on, and fight ids are the players' guids, so `replayed` tells whose
// fight was fetched. Several tests close with BeginNextRound and ExpectBoardAsBefore, in that
// order.
struct FightShowTest : InGame {
  static constexpr int64_t rival = 501;
  int64_t me = 0;
  // Stays 0 until the client asks for a recording, so 0 also proves that none was needed.
  int64_t replayed = 0;  // the fight that was asked for last
  std::vector<CommonEffectResId> effects;

  static AutoChessManager& Mode() { return AutoChessManager::Ins(); }
  // The cast gives null in any other state, so this can be polled at any moment, also before the
  // show begins and after it has gone.
  static FightState Step() {
    const auto* show = dynamic_cast<ACShowFightState*>(Mode().GetCurrentState());
    return show ? show->CurState() : FightState::None;
  }
  static bool IsOnBoard() { return Mode().GetCurrentStateType() == AutoChessModeState::GameFieldtate; }
  // CurrentBattle is asked first, so TheBattle is not touched while there is none. A battle that
  // is still loading its resources does not count as on.
  static bool IsBattleOn() { return CurrentBattle() && TheBattle().GetCurrentStateType() > BattleStateEnum::ResLoad; }

  static msg::AutoChessStateInfo Phase(msg::AutoChessStateType phase) {
    return {.stateType = phase, .adjustInfo = msg::AutoChessStateAdjustInfo{60000, 1}};
  }
  using Pieces = std::vector<msg::Ref<msg::AutoChessChessInfo>>;
  // Places are the server's and start at 1. The kind of piece does not matter here, so all are of
  // the table's first row, which must exist.
  static Pieces On(std::initializer_list<int> places) {
    Pieces pieces;
    for (const int place : places) {
      pieces.push_back(msg::AutoChessChessInfo{place, tableAutoChessHeroChessDao.CacheList()[0]->chessId});
    }
    return pieces;
  }

  // Two players with pieces on their first two cells.
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(InGame::SetUp());
    me = Me().playerId;
    EventManager::AddEventListener(CommonEvent::ON_PLAY_UI_EFFECT,
                                   Callback<void(CommonEffectResId)>([this](auto id) { effects.push_back(id); }));
    // The recording is not part of the reply: it is pushed by itself before the empty reply is
    // returned. The same skirmish serves for whichever fight is asked for; the id is just noted.
    game.Answer([this](const msg::CSAutoChessGetFightReplay& asked) {
      replayed = asked.fightId;
      const auto plan = Skirmish(111001, 30);
      sample::Recording::OfNewFight(*plan.own, plan.foes, 1).Push(game);
      return msg::SCAutoChessGetFightReplay{};
    });
    msg::AutoChessInfo match{.stateInfo = Phase(AUTO_CHESS_STATE_ADJUST), .roundNum = 1};
    // The two get different map ids, so that a switch between them also leads to another board.
    for (const int64_t guid : {me, rival}) {
      match.playerInfos.push_back(msg::AutoChessPlayerInfo{
          .guid = guid,
          .areaInfos = {msg::AutoChessAreaInfo{msg::AutoChessAreaType::AUTO_CHESS_AREA_FIGHT, On({1, 2})}},
          .shipInfo = msg::AutoChessShipInfo{.shipId = 130006, .shipLevel = 1, .hp = 100, .fightChessNumLimit = 3},
          .mapId = guid == me ? 1 : 2});
    }
    game.Push(msg::SCAutoChessBegin{match});
    ASSERT_TRUE(Until(&IsOnBoard, 60));
  }

  // Who is left of the pieces of either side, and the player's own fight last.
  void GivenRound(std::initializer_list<int> foes, std::initializer_list<int> left, std::initializer_list<int> right) {
    // Both fights are against side 9, who is not among the match's players. The guid goes along as
    // the fight's id, which is what the replay request later carries.
    for (const int64_t guid : {rival, me}) {
      const auto side = [](int64_t pid, Pieces pieces) { return msg::AutoChessFightResSide{pid, 130006, pieces}; };
      game.Push(msg::SCAutoChessMatchRes{side(guid, On({1, 2})), side(9, On(foes))});
      // The win follows from the survivors: left {2} is a win, an empty left is a defeat.
      game.Push(msg::SCAutoChessFightRes{left.size() > 0, 5, side(guid, On(left)), side(9, On(right)), guid});
    }
    // The pushes take effect in later frames. Forgetting what was sent comes after this wait, so
    // the counts in the tests begin with the show; the answers given in SetUp stay in force.
    ASSERT_TRUE(Until([] { return !IsOnBoard(); }));
    game.Forget();
  }
  // Gives the places in the numbering of On, for own and enemy pieces alike. With pieces on 1 and
  // 2 and left {2}, the player's result is {1}. The order is that of HeroUnits, and the tests
  // compare it too.
  static std::vector<int> Fallen(const std::unique_ptr<PlayerEntity>& player) {
    std::vector<int> places;
    for (const auto& hero : player->HeroUnits) {
      if (hero->isDeathHide) places.push_back(hero->mapGrid->EnemyServerIndex());
    }
    return places;
  }
  void BeginNextRound() {
    game.Push(msg::SCAutoChessStateChange{Phase(AUTO_CHESS_STATE_ADJUST)});
    ASSERT_TRUE(Until(&IsOnBoard));
  }
  // The board is the player's own again.
  void ExpectBoardAsBefore() {
    // These are EXPECTs, so one run reports everything that was left behind: the battle view, the
    // fight flag, the enemy, and pieces still hidden as dead.
    const auto& field = EntityManager::Ins();
    EXPECT_FALSE(BattleViewManager::enabled());
    EXPECT_FALSE(Mode().EnterFightFlag);
    EXPECT_FALSE(field.enemyPlayer);
    EXPECT_EQ(Fallen(field.currentPlayer), std::vector<int>());
    // Pieces lose their renderers while a battle is shown over the board, so this proves that they
    // were given new ones.
    for (const auto& hero : field.currentPlayer->HeroUnits) EXPECT_TRUE(hero->heroUnitRenderer);
  }
};

TEST_F(FightShowTest, AFightIsPlayedAndThoseWhoAreLeftStay) {
  // This comes while the board is still up, ahead of the match-ups and results of GivenRound.
  game.Push(msg::SCAutoChessRoundFightResult{.win = true});
  ASSERT_NO_FATAL_FAILURE(GivenRound({3, 4}, {2}, {}));
  Advance(2);
  KeepPicture("fight_1_arrival");
  ASSERT_TRUE(Until([] { return Step() == FightState::WaitForFightEnd; }, 30));
  // The wait ends in the first frame that has the new step, before the request has reached the
  // server.
  EXPECT_EQ(replayed, 0) << "the request is on its way";
  Advance(6);
  KeepPicture("fight_2_battle");
  ASSERT_TRUE(Until([] { return FindShown("ChessResultPage"); }, 90));
  Advance(1);
  KeepPicture("fight_3_result");
  EXPECT_EQ(replayed, me);
  // Pieces 1 and 2 went in and only 2 is left, so 1 is hidden; of the foes on 3 and 4 nobody is
  // left.
  EXPECT_EQ(Fallen(EntityManager::Ins().currentPlayer), std::vector{1});
  EXPECT_EQ(Fallen(EntityManager::Ins().enemyPlayer), (std::vector{3, 4}));

  // The client reports the end of the show by itself, and by then the result page has closed.
  ASSERT_TRUE(Until([this] { return Sent<msg::CSAutoChessFightFinish>(game) == 1; }, 10));
  EXPECT_FALSE(FindShown("ChessResultPage"));
  KeepPicture("fight_4_seen");
  ASSERT_NO_FATAL_FAILURE(BeginNextRound());
  Advance(3);
  KeepPicture("fight_5_next_round");
  ExpectBoardAsBefore();
  // The change of round must not report the same fight a second time.
  EXPECT_EQ(Sent<msg::CSAutoChessFightFinish>(game), 1);
}

TEST_F(FightShowTest, ARoundAgainstNobodyIsWonWithoutABattle) {
  ASSERT_NO_FATAL_FAILURE(GivenRound({}, {1, 2}, {}));
  ASSERT_TRUE(Until([this] { return Sent<msg::CSAutoChessFightFinish>(game) == 1; }, 30));
  // The whole list is compared, so a second effect, or one for a defeat, would fail here as well.
  EXPECT_EQ(effects, std::vector{CommonEffectResId::AC_Fight_UI_Win});
  EXPECT_EQ(replayed, 0);
}

TEST_F(FightShowTest, TheEndOfTheMatchIsSeenAlsoIfItIsToldAfterTheLastFight) {
  ASSERT_NO_FATAL_FAILURE(GivenRound({}, {1, 2}, {}));
  ASSERT_TRUE(Until([this] { return Sent<msg::CSAutoChessFightFinish>(game) == 1; }, 30));
  // The show is already over when the score arrives, so no later step of it can open the page; the
  // closing of the match has to.
  game.Push(msg::SCAutoChessScoreChange{.beforeGrade = 1, .afterGrade = 1, .afterScore = 5, .changeScore = 5});
  game.Push(msg::SCAutoChessStateChange{Phase(AUTO_CHESS_STATE_CLOSED)});
  EXPECT_TRUE(Until([] { return FindShown("AutoChessDuanPage"); }, 10));
}

TEST_F(FightShowTest, WhoSeesNoFightIsToldOfTheEndOnceNoneCanBegin) {
  // The fighting phase begins without a match-up for the player. A fight could still be announced,
  // so the score has to be held back until the match is closed.
  game.Push(msg::SCAutoChessStateChange{Phase(AUTO_CHESS_STATE_FIGHTING)});
  game.Push(msg::SCAutoChessScoreChange{.beforeGrade = 1, .afterGrade = 1, .afterScore = 5, .changeScore = 5});
  // Time for the page to turn up wrongly; without it the check below would pass at once and prove
  // nothing.
  Advance(4);
  EXPECT_FALSE(FindShown("AutoChessDuanPage"));
  game.Push(msg::SCAutoChessStateChange{Phase(AUTO_CHESS_STATE_CLOSED)});
  EXPECT_TRUE(Until([] { return FindShown("AutoChessDuanPage"); }, 10));
}

TEST_F(FightShowTest, ARecordingThatIsRefusedDoesNotHoldUpTheShow) {
  // Takes the place of the answer from SetUp, so no recording is ever pushed.
  game.Answer([](const msg::CSAutoChessGetFightReplay&) -> msg::SCAutoChessGetFightReplay { throw Refusal{"Lost"}; });
  ASSERT_NO_FATAL_FAILURE(GivenRound({3}, {}, {3}));
  ASSERT_TRUE(Until([] { return Step() == FightState::SceneResult; }, 30));
  Advance(0.6);
  KeepPicture("fight_6_shot");
  ASSERT_TRUE(Until([this] { return Sent<msg::CSAutoChessFightFinish>(game) == 1; }, 30));
  // The fallen come from the fight's result message, not from the recording, so they are right
  // even without a battle.
  EXPECT_EQ(Fallen(EntityManager::Ins().currentPlayer), (std::vector{1, 2}));
}

TEST_F(FightShowTest, TheNextRoundEndsABattleThatIsStillOn) {
  ASSERT_NO_FATAL_FAILURE(GivenRound({3}, {1, 2}, {}));
  ASSERT_TRUE(Until(&IsBattleOn, 30));
  ASSERT_NO_FATAL_FAILURE(BeginNextRound());
  Advance(2);
  ExpectBoardAsBefore();
  // The fight was broken off rather than seen to its end, so its finish is not reported.
  EXPECT_EQ(Sent<msg::CSAutoChessFightFinish>(game), 0);
}

TEST_F(FightShowTest, OtherBoardsShowTheirFightFromWhereItIs) {
  ASSERT_NO_FATAL_FAILURE(GivenRound({3}, {2}, {}));
  ASSERT_TRUE(Until(&IsBattleOn, 30));
  // Lets the fights' common clock run ahead. The rival's fight is then joined in its course, which
  // the played time of more than 1 shows.
  Advance(2);
  Mode().SwitchToPlayer(rival);
  ASSERT_TRUE(Until([this] { return replayed == rival; }));
  EXPECT_GT(FightReplayManager::Instance().AutoChessFightPlayedTime, 1);
  Advance(3);
  KeepPicture("fight_7_other_board");
  ASSERT_TRUE(Until([this] { return Sent<msg::CSAutoChessFightFinish>(game) == 1; }, 120));
  EXPECT_EQ(EntityManager::Ins().currentPlayer->playerGuid, rival);

  // The own one is over by now.
  game.Forget();
  // The requests made so far have just been forgotten, so the counts of 0 below speak of these
  // switches alone.
  Mode().SwitchToPlayer(me);
  Advance(3);
  KeepPicture("fight_8_back");
  EXPECT_FALSE(LoadingPanel::Instance()->IsCloudMaskShow());
  EXPECT_EQ(Sent<msg::CSAutoChessGetFightReplay>(game), 0);
  // The result is laid out straight away: own piece 1 has fallen, and the beaten enemy has no
  // pieces on the board.
  EXPECT_EQ(Fallen(EntityManager::Ins().currentPlayer), std::vector{1});
  EXPECT_TRUE(EntityManager::Ins().enemyPlayer->HeroUnits.empty());
  Mode().SwitchToPlayer(rival);
  Advance(3);
  EXPECT_EQ(Sent<msg::CSAutoChessGetFightReplay>(game), 0) << "it has been seen";
  ASSERT_NO_FATAL_FAILURE(BeginNextRound());
  Advance(1);
  ExpectBoardAsBefore();
}

TEST_F(FightShowTest, AFightOfThePastCanBeSeenAgainOnTheBoard) {
  const auto player = [](std::string name) {
    return msg::AutoChessFightRecordPlayerInfo{.isWin = true,
                                               .information = msg::PlayerDisplayInformation{.nickName = name}};
  };
  game.Answer([=](const msg::CSAutoChessGetFightRecords&) {
    // The last value is the fight's id, which the look button must send on.
    return msg::SCAutoChessGetFightRecords{{msg::AutoChessFightRecordWaveInfo{
        .wave = 1, .autoChessFightRecordInfos = {msg::AutoChessFightRecordInfo{player("Ann"), player("Bo"), 33}}}}};
  });
  ASSERT_TRUE(Until([] { return FieldRootRenderer::Ins()->SwitchCameraToUI; })) << "the shop opens";
  Advance(1);
  Press("AutoChessMainPage/fightRecordBtn");
  ASSERT_TRUE(Until([] { return FindShown("ChessFightRecordPage/mLookBtn"); }));
  Advance(1);
  KeepPicture("fight_9_records");
  // If this value outlived the start of the replay, the past fight would be played fast up to that
  // time.
  FightReplayManager::Instance().AutoChessFightPlayedTime = 30;  // left of a fight that was joined near its end
  Press("ChessFightRecordPage/mLookBtn");
  ASSERT_TRUE(Until(&IsBattleOn, 30));
  EXPECT_EQ(replayed, 33);
  EXPECT_FALSE(FightReplayManager::Instance().IsNeedAcceleratePlay()) << "it is seen from its beginning";
  // The battle has figures of its own, so the board's pieces must not be seen beneath it.
  for (const auto& hero : EntityManager::Ins().currentPlayer->HeroUnits) EXPECT_FALSE(hero->heroUnitRenderer);
  Advance(4);
  KeepPicture("fight_10_past");
  ASSERT_TRUE(Until([] { return !BattleViewManager::enabled(); }, 90));
  Advance(3);
  KeepPicture("fight_11_board");
  ExpectBoardAsBefore();

  // The same fight once more, now asked for without the page, so that the match can be left in the
  // middle of its battle.
  AutoChessManager::SendCSAutoChessGetFightReplay(33);
  ASSERT_TRUE(Until(&IsBattleOn, 30));
  AutoChessManager::SendCSAutoChessPlayerQuit();
  ASSERT_TRUE(Until([] { return !FieldRootRenderer::Ins(); }));
  EXPECT_FALSE(BattleViewManager::enabled()) << "it ends with the match";
  EXPECT_TRUE(Until([] { return FindShown("TownPage"); }, 60));
}
}
