// The board as it is known, without its stage: what the server and the finger do to it.
#include "features/auto_chess/field/FieldRoot.h"

#include "data/player/PlayerData.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/field/FieldMap.h"
#include "features/auto_chess/UtilityHelper.h"
#include "kit/game/GivenPlayer.h"
#include "kit/game/HeardEvents.h"
#include "kit/GivenRows.h"
#include "queries/AutoChessBlo.h"

using enum msg::AutoChessOpType;
using enum msg::AutoChessStateType;

namespace {
// The first three share hero 7 and differ in their stars. A piece counts as alike only with the
// same chess id, while pairs are also found by hero.
constexpr int joran = 1001, joranTwoStars = 1002, joranThreeStars = 1003, mira = 1011;

// Runs the field on its data alone. GivenBoard() fills the cache as the server would and builds
// the field from it, Change() and Add() play the server's later messages, and AskedBy() plays the
// finger. Board() reads the result from the pieces and the cells they stand on, not from the
// player data, so it shows whether the field has followed.
struct FieldTest : Online {
  void SetUp() override {
    Online::SetUp();
    GivenRows(tableAutoChessHeroDao, {{.heroId = 7}, {.heroId = 8}});
    GivenRows(tableAutoChessHeroChessDao, {{.chessId = joran, .heroId = 7, .star = 1},
                                           {.chessId = joranTwoStars, .heroId = 7, .star = 2},
                                           {.chessId = joranThreeStars, .heroId = 7, .star = 3},
                                           {.chessId = mira, .heroId = 8, .star = 1}});
    GivenPlayer();
    mode.cacheData.curServerDataState = AUTO_CHESS_STATE_ADJUST;
  }
  void TearDown() override {
    // Released before it is dropped, and the pointer is cleared because the mode outlives the
    // test.
    if (mode.currentField) mode.currentField->Release();
    mode.currentField = nullptr;
    Online::TearDown();
  }

  // Pieces by their places, as the server names them.
  void GivenBoard(const std::map<int, int>& pieces, int64_t guid = Me().playerId) {
    // Some tests build a board several times, so the old field has to be released and the old
    // players forgotten, or earlier pieces would mix with the new ones.
    if (mode.currentField) mode.currentField->Release();
    mode.cacheData.playerMap.clear();
    msg::AutoChessPlayerInfo told{.guid = guid, .shipInfo = msg::AutoChessShipInfo{.hp = 100}};
    for (const auto& [place, chess] : pieces) {
      // Each piece comes in an area of its own, so one message may hold several areas of the same
      // type, and their pieces add up.
      told.areaInfos.push_back(msg::AutoChessAreaInfo{.type = UtilityHelper::GetAreaTypeFromPos(place),
                                                      .chessInfos = {msg::AutoChessChessInfo{place, chess}}});
    }
    // Must come before the entity is made, since Player() dereferences what the cache holds for
    // this guid.
    mode.cacheData.UpdatePlayerInfo(told);
    mode.currentField = std::make_unique<FieldRoot>();
    mode.currentField->InitGameField();
    FieldMap::Ins().InitMap();
    mode.currentField->GenerateTargetPlayerEntity(Player(guid));
    Entity().RefreshHeroNumberState();
  }
  ACPlayerData& Player(int64_t guid = Me().playerId) { return *mode.cacheData.GetPlayerData(guid); }
  static PlayerEntity& Entity() { return *EntityManager::Ins().currentPlayer; }
  static GridUnit* Cell(int place) {
    // The hundreds of a place name the grid and the rest is the index counted from 1: 108 is index
    // 7 on the bench, 5 is index 4 on the board. A rest of 0 gives -1, for which there is no cell.
    return FieldMap::Ins().GetGridPos(UtilityHelper::GetGridTypeFromPos(place), place % 100 - 1);
  }
  // Only for places where a piece stands: neither the cell nor the piece is checked for null.
  static HeroUnit& Piece(int place) { return *Cell(place)->heroUnit; }
  static std::map<int, int> Board() {
    std::map<int, int> pieces;
    // Keyed by the place of the cell the piece believes it stands on, in the server's numbering,
    // so results compare directly with what GivenBoard() was given.
    for (const auto& hero : Entity().HeroUnits) pieces[hero->mapGrid->ServerIndex()] = hero->ChessId;
    return pieces;
  }

  void Change(int from, int to, msg::AutoChessOpType why) {
    // The data is changed first, and the field is ticked once so that the pieces have followed
    // before Board() looks. A target of 0 takes the piece away.
    Player().UpdateGridPos({.srcPos = from, .tarPos = to}, why);
    mode.currentField->Tick();
  }
  void Add(int place, int chess, msg::AutoChessOpType why) {
    Player().OnOpreateAddHeroData({.pos = place, .chessId = chess}, why);
    mode.currentField->Tick();
  }
  // What the server is asked for when the finger goes from one cell to another.
  std::string AskedBy(int from, int to) {
    server.Forget();
    // Both messages are queued before a single tick, so no time passes between them and equal
    // cells make a quick tap.
    PushOpretion(ClickDownUnitMsg{Cell(from)});
    PushOpretion(ClickUpUnitMsg{Cell(from), Cell(to)});
    mode.currentField->Tick();
    return Asked();
  }
  std::string Asked() {
    // Gives the requests time to arrive at the server.
    Frames(2);
    // Requests are joined without a separator, so a second one that should not be there spoils the
    // comparison instead of going unnoticed.
    std::string asked;
    for (const Message& message : server.Received()) {
      if (const auto* move = message.As<msg::CSAutoChessMoveChess>()) {
        asked += fmt::format("move {} {}", move->srcPos, move->tarPos);
      } else if (const auto* purchase = message.As<msg::CSAutoChessBugChess>()) {
        asked += fmt::format("buy {} {}", purchase->pos, purchase->tarPos);
      } else if (const auto* growth = message.As<msg::CSAutoChessGrowthChessStar>()) {
        asked += fmt::format("grow {}", growth->pos);
      }
    }
    return asked;
  }

  AutoChessManager& mode = AutoChessManager::Ins();
};

TEST_F(FieldTest, TheServersPlacesAreThoseOfTheBoard) {
  GivenBoard({{5, joran}, {108, mira}, {205, mira}});
  const GridUnit* cell = Cell(5);
  // Place 5 is index 4, which is the second row and second column counted from 0.
  EXPECT_EQ(std::pair(cell->Row, cell->Column), std::pair(1, 1));
  EXPECT_EQ(Board(), (std::map<int, int>{{5, joran}, {108, mira}, {205, mira}}));
  EXPECT_EQ(FieldMap::Ins().GetGridPos(GridType::EnemyGrid, 11)->EnemyServerIndex(), 12);
  // The places just outside each grid: a rest of 0 before the board and the bench, and one past
  // the last cell of board, bench and shop.
  for (const int beside : {0, 13, 100, 109, 206}) EXPECT_EQ(Cell(beside), nullptr) << beside;
}

TEST_F(FieldTest, AFingerAsksForWhatTheBoardAllows) {
  struct Gesture {
    const char* what;
    int from, to;
    const char *asked, *inFight;  // while the board may be changed, and while a round is fought
  };
  // During a fight the board itself is closed. What remains is moving within the bench and buying,
  // either onto a free cell of the bench or with a tap. A tap asks with target 0, which names no
  // cell.
  constexpr Gesture gestures[] = {
      {"bench to board", 101, 5, "move 101 5", ""},
      {"board to bench", 1, 104, "move 1 104", ""},
      {"changing places", 1, 101, "move 1 101", ""},
      {"within the bench", 101, 104, "move 101 104", "move 101 104"},
      {"changing places on the bench", 101, 102, "move 101 102", "move 101 102"},
      {"buying onto the board", 201, 5, "buy 201 5", ""},
      {"buying onto the bench", 201, 104, "buy 201 104", "buy 201 104"},
      {"buying onto another piece", 201, 101, "", ""},
      {"buying with a tap", 201, 201, "buy 201 0", "buy 201 0"},
      {"tapping one's own piece", 101, 101, "", ""},
      {"back into the shop", 101, 202, "", ""},
      {"nothing at all", 104, 5, "", ""},
  };
  // Leaves 5, 104 and 202 empty, which the gestures use as free targets and, with 104, as a cell
  // with nothing to pick up.
  GivenBoard({{1, joran}, {101, joran}, {102, mira}, {201, mira}});
  for (const auto& [what, from, to, asked, inFight] : gestures) {
    // Set again for each gesture, because the one before ended in a fight. The board needs no
    // rebuilding, as a request alone does not move a piece.
    mode.cacheData.curServerDataState = AUTO_CHESS_STATE_ADJUST;
    EXPECT_EQ(AskedBy(from, to), asked) << what;
    mode.cacheData.curServerDataState = AUTO_CHESS_STATE_FIGHTING;
    EXPECT_EQ(AskedBy(from, to), inFight) << what << " in a fight";
  }
  EXPECT_EQ(Board(), (std::map<int, int>{{1, joran}, {101, joran}, {102, mira}, {201, mira}}))
      << "only the server changes the board";
}

TEST_F(FieldTest, AnotherPlayersPiecesCanOnlyBeLookedAt) {
  GivenBoard({{1, joran}, {201, mira}}, 77);
  HeardEvents heard;
  heard.Hear(CommonEvent::ON_AC_CHECK_CHESS_INFO);
  // Neither dragging a piece nor tapping one in the shop sends anything. Just one of the two
  // gestures asks for the details of a piece.
  EXPECT_EQ(AskedBy(1, 5) + AskedBy(201, 201), "");
  EXPECT_EQ(heard.Take().size(), 1);
}

TEST_F(FieldTest, AQuickTapSelectsAPieceAndThenTellsOfIt) {
  GivenBoard({{1, joran}, {101, mira}});
  HeardEvents heard;
  heard.Hear(CommonEvent::ON_AC_CHECK_CHESS_INFO);
  heard.Hear(CommonEvent::ON_AUTOCHESS_SELECT_UNIT);
  for (const int place : {1, 101}) {
    AskedBy(place, place);
    // Selecting sends events of its own, so the order matters: the details have to be the last
    // thing heard or they would be closed again.
    EXPECT_EQ(heard.Take().back(), CommonEvent::ON_AC_CHECK_CHESS_INFO) << "selecting closes what was told before";
    EXPECT_EQ(FieldMap::Ins().curSelectGrid, Cell(place));
  }
}

TEST_F(FieldTest, TheServersChangesArePlayedInTheirOrder) {
  GivenBoard({{1, joran}, {101, mira}, {201, mira}});
  // Both cells are taken, so the two pieces change places.
  Change(101, 1, AUTO_CHESS_OP_MOVE);
  EXPECT_EQ(Board(), (std::map<int, int>{{1, mira}, {101, joran}, {201, mira}}));
  // A purchase arrives in two steps: the piece leaves the shop, then one is added on the bench.
  Change(201, 0, AUTO_CHESS_OP_BUG);
  Add(102, mira, AUTO_CHESS_OP_BUG);
  Change(101, 0, AUTO_CHESS_OP_SELL);
  EXPECT_EQ(Board(), (std::map<int, int>{{1, mira}, {102, mira}}));
  Add(102, joran, AUTO_CHESS_OP_MOVE);
  EXPECT_EQ(Board(), (std::map<int, int>{{1, mira}, {102, joran}})) << "it takes the place of whoever stood there";
}

TEST_F(FieldTest, PlacesBesideTheBoardChangeNothingOnIt) {
  AllowErrors();
  GivenBoard({{1, joran}, {101, mira}});
  // Covers a negative place, the gaps between the grids, a hundred without a grid and the largest
  // int. Place 2 is empty, so a piece wrongly moved there would show up on the board.
  for (const int beside : {-5, 13, 100, 199, 206, 950, std::numeric_limits<int>::max()}) {
    Add(beside, joran, AUTO_CHESS_OP_BUG);
    Change(beside, 2, AUTO_CHESS_OP_MOVE);
    Change(beside, 0, AUTO_CHESS_OP_SELL);
    EXPECT_EQ(Board(), (std::map<int, int>{{1, joran}, {101, mira}})) << beside;
  }
}

// Two alike stand at 1 and 2, and the server adds the third. It asks to grow at the place of the
// newcomer. Three stars cannot grow any further, and a third on the bench does not count here.
TEST_F(FieldTest, TheThirdAlikeOnTheBoardAsksForAStar) {
  struct Case {
    int chess, place;
    const char* asked;
  };
  for (const auto& [chess, place, asked] :
       {Case{joran, 3, "grow 3"}, {joranTwoStars, 3, "grow 3"}, {joranThreeStars, 3, ""}, {joran, 101, ""}}) {
    GivenBoard({{1, chess}, {2, chess}});
    // Whatever building the board has sent must not be taken for an answer to the new piece.
    server.Forget();
    Add(place, chess, AUTO_CHESS_OP_BUG);
    EXPECT_EQ(Asked(), asked) << chess << " at " << place;
  }
}

TEST_F(FieldTest, PiecesTellWhatTheyWouldMakeTogether) {
  struct Case {
    std::map<int, int> pieces;
    HeroEffectType pairing;  // of all of them
    std::set<int> growing;
  };
  using enum HeroEffectType;
  // A pair by hero needs a piece the player owns, so two in the shop make none. Three alike are
  // paired even if one is still for sale, but growth is shown only when all three are owned, and
  // then on the bench pieces, not on the one on the board.
  const Case cases[] = {
      {{{101, joran}, {201, joranTwoStars}}, Field2Hero, {}},
      {{{201, joran}, {202, joranTwoStars}}, None, {}},
      {{{101, joran}, {102, joran}, {201, joran}}, Field3Chess, {}},
      {{{1, joran}, {101, joran}, {102, joran}}, Field3Chess, {101, 102}},
  };
  for (const auto& [pieces, pairing, growing] : cases) {
    GivenBoard(pieces);
    std::set<int> marked;
    for (const auto& [place, chess] : pieces) {
      // The pairing is expected on every piece of the case, in the shop as well, while growing
      // names just some of them.
      EXPECT_EQ(Piece(place).heroEffectType, pairing) << testing::PrintToString(pieces) << " at " << place;
      if (Piece(place).isShowUpStar) marked.insert(place);
    }
    EXPECT_EQ(marked, growing) << testing::PrintToString(pieces);
  }
}

TEST_F(FieldTest, WhoFightsDoesNotStaySelected) {
  GivenBoard({{1, joran}, {101, mira}});
  for (const int place : {1, 101}) {
    // A tap selects the piece. Taking the renderers off the fight grid then has to drop the
    // selection at 1 and leave the one at 101 alone.
    AskedBy(place, place);
    Entity().GridHeroDisconnectRenderer(GridType::FightGrid);
    EXPECT_EQ(Cell(place)->isSelect, place == 101) << "pieces on the bench can be sold during a fight";
  }
}

TEST_F(FieldTest, AFightLeavesThoseWhoSurvivedIt) {
  GivenBoard({{1, joran}, {5, mira}, {101, mira}});
  // The list names those who live on, not those who died. Piece 5 is in it and stays, piece 1 is
  // missing and gets hidden.
  Entity().HeroDeath({msg::AutoChessChessInfo{.pos = 5, .chessId = mira}});
  EXPECT_TRUE(Piece(1).isDeathHide);
  EXPECT_FALSE(Piece(5).isDeathHide);
  EXPECT_FALSE(Piece(101).isDeathHide) << "it has not fought";
  Entity().HeroRelife();
  EXPECT_FALSE(Piece(1).isDeathHide);
  // Asked by place, counted from 1: joran at 1 has one star, and an empty place counts as 0.
  EXPECT_EQ(EntityManager::Ins().GetChessStarNum(FightCampEnum::Left, 1), 1);
  EXPECT_EQ(EntityManager::Ins().GetChessStarNum(FightCampEnum::Left, 2), 0) << "nobody stands there";
}
}
