// A finger on the board, and the marks that show what it does.
#include "assets/AssetManager.h"
#include "engine/cameras/Camera.h"
#include "engine/space/Collider.h"
#include "engine/templates/Template.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/field/FieldMap.h"
#include "features/auto_chess/field/FieldOperationHelper.h"
#include "features/auto_chess/field/FieldRoot.h"
#include "features/auto_chess/panels/SampleBoard.h"
#include "features/auto_chess/views/AutoChessCamera.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "queries/AutoChessBlo.h"

namespace {
// Sets up a board with its camera and sample pieces but without a match, then feeds finger events
// to the input helper and reads the answer from the scene's nodes. On turns a place on the board
// into an event, Finger takes it, and after a frame Marked, Seen and HasArrow tell what is shown.
// The data, the renderer and the field belong to a manager that outlives each test, so SetUp
// builds them in order and TearDown takes them apart again.
struct FingerTest : Paged {
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(Paged::SetUp());
    GivenSamples();
    // The lens is a child of the rig and has its Camera before AutoChessCamera is added. On
    // projects through this camera, so the events depend on its position and tilt.
    Node &rig = MakeNode("FieldCamera"), &lens = MakeNode("acCamera", &rig);
    lens.SetPosition({0, 15, -16.5f});
    lens.SetEuler({41, 0, 0});
    lens.Add<Camera>();
    rig.Add<AutoChessCamera>();
    MakeNode("GroundCollider").Add<BoxCollider>().SetSize({200, 0.02f, 200});

    stage = MakeNode("GameFieldRoot").Add<FieldRootRenderer>();
    stage->Init(mode);
    stage->OnLoadedSceneConfig(AssetManager::Instance().LoadAssetImmediately<Template>(GameConst::SceneConfig));
    // The pieces are laid before the cells are refreshed and the field is made; the renderer is
    // connected last, when there is a field to show.
    LaySampleBoard();
    stage->RefreshGameFieldMapGrid();
    mode.currentField = std::make_unique<FieldRoot>();
    mode.currentField->InitGameField();
    mode.currentField->ConnectRenderer(stage);
    Frames(2);
  }
  void TearDown() override {
    // Field and stage are released while both still exist. The node is destroyed at once, so that
    // the next test does not find the old stage.
    mode.currentField->Release();
    stage->Release();
    DestroyNow(&stage->node);
    mode.currentField = nullptr;
    mode.cacheData.ResetFieldData();
    Paged::TearDown();
  }

  static GridUnit& Cell(GridType area, int index) { return *FieldMap::Ins().GetGridPos(area, index); }
  // Also moves the pointer there and lets a frame pass, so that code reading the input and code
  // reading the event see the same point.
  PointerEvent On(const Vec3& place) {
    const Vec3 point = AutoChessCamera::Ins()->acCamera->WorldToScreen(place);
    Move({point.x, point.y});
    Frames(1);
    PointerEvent event;
    event.position = {point.x, point.y};
    return event;
  }
  FieldOperationHelper& Finger() { return *stage->InputCtr(); }

  // A cell's marks are child nodes that are switched on and off, so one active child is enough,
  // whichever mark it is.
  static bool IsMarked(const GridUnit& cell) {
    return std::ranges::any_of(cell.gridUnitRender->node.Children(), &Node::Active);
  }
  std::vector<int> Marked(GridType area) {
    std::vector<int> marked;
    // There is no count of cells to ask for: the first index without a cell ends the loop. The
    // result is therefore in ascending order.
    for (int i = 0; GridUnit* cell = FieldMap::Ins().GetGridPos(area, i); ++i) {
      if (IsMarked(*cell)) marked.push_back(i);
    }
    return marked;
  }
  // A ghost hangs under the same root as the pieces and counts as one more, so tests compare with
  // a count taken beforehand.
  long Seen() { return std::ranges::count_if(stage->HeroUnitRoot()->Children(), &Node::Active); }
  // The arrow's node has to exist even while it is hidden; only its being active is read.
  bool HasArrow() { return stage->SceneEffectRoot()->Find("Arrow")->Active(); }

  AutoChessManager& mode = AutoChessManager::Ins();
  Handle<FieldRootRenderer> stage;
};

TEST_F(FingerTest, ADraggedPieceShowsWhereItWouldGoAndComesBackIfItMayNot) {
  // The server refuses the move, so the piece has to come back although the drop itself was
  // allowed.
  server.Answer(
      [](const msg::CSAutoChessMoveChess&) -> msg::SCAutoChessMoveChess { throw Refusal{"The board is full"}; });
  const GridUnit &bench = Cell(GridType::PreChooseGrid, 0), &goal = Cell(GridType::FightGrid, 10);
  const long pieces = Seen();
  Finger().OnPointerDown(On(bench.position));
  Frames(1);
  EXPECT_EQ(Marked(GridType::PreChooseGrid), std::vector{0}) << "it is selected";

  Finger().OnDrag(On(goal.position));
  Frames(1);
  EXPECT_EQ(Seen(), pieces + 1) << "a ghost of it";
  EXPECT_TRUE(HasArrow());
  EXPECT_EQ(Marked(GridType::FightGrid), std::vector{10});

  // A place on the ground but off the cells: the arrow and the mark of the last goal must both go.
  Finger().OnDrag(On({3, 0, -8}));
  Frames(1);
  EXPECT_FALSE(HasArrow()) << "nothing can stand there";
  EXPECT_EQ(Marked(GridType::FightGrid), std::vector<int>());

  // One event serves for the last drag and the release, so the finger is lifted exactly where it
  // was.
  const PointerEvent dropped = On(goal.position);
  Finger().OnDrag(dropped);
  Finger().OnPointerUp(dropped);
  Frames(1);
  EXPECT_EQ(Seen(), pieces + 1) << "it waits for the answer";
  ASSERT_TRUE(Until([&] { return Seen() == pieces; }));
  // The request names the goal in the server's numbering, not by the local index 10.
  EXPECT_EQ(server.Last<msg::CSAutoChessMoveChess>()->tarPos, goal.ServerIndex());
  EXPECT_TRUE(bench.heroUnit && !goal.heroUnit && !HasArrow());
}

TEST_F(FingerTest, WhatCannotBeMovedIsNotDragged) {
  const long pieces = Seen();
  const auto drag = [&] {
    Finger().OnPointerDown(On(Cell(GridType::PreChooseGrid, 0).position));
    Finger().OnDrag(On(Cell(GridType::FightGrid, 10).position));
    // Read before the finger is lifted, because the ghost is there only during the drag and until
    // the answer.
    const long seen = Seen();
    Finger().OnPointerUp(On(Cell(GridType::FightGrid, 10).position));
    Frames(2);
    return seen > pieces;
  };
  auto& watched = *EntityManager::Ins().currentPlayer;
  // Only the guid is changed, so the board and the gesture stay the same. The second drag, with
  // the guid restored, proves that the first failed for this reason and not for a missed cell.
  const int64_t self = std::exchange(watched.playerGuid, 77);
  EXPECT_FALSE(drag()) << "another player's";
  watched.playerGuid = self;
  EXPECT_TRUE(drag());
}

TEST_F(FingerTest, AGroupIsMarkedUnderAllWhoFightForIt) {
  // Works out the expected cells from the hero table. They come in the order of HeroUnits, while
  // Marked goes by index, so the comparison relies on the sample pieces being listed by cell.
  const auto fighters = [](int group) {
    std::vector<int> cells;
    for (const auto& hero : EntityManager::Ins().currentPlayer->HeroUnits) {
      const auto groups = AutoChessBlo::ParseGroups(hero->HeroTable->acHeroGroups);
      if (hero->mapGrid->gridType == GridType::FightGrid && std::ranges::count(groups, group)) {
        cells.push_back(hero->mapGrid->localIndex);
      }
    }
    return cells;
  };
  for (const int group : {1, 4, 2, 1}) {  // more, and fewer
    // Each group follows the last without switching off in between, so marks of the former group
    // that are not needed any more have to go by themselves.
    mode.SetSameBuffEffect(true, group);
    EXPECT_EQ(Marked(GridType::FightGrid), fighters(group)) << group;
  }
  mode.SetSameBuffEffect(false, 1);
  Frames(1);
  EXPECT_EQ(Marked(GridType::FightGrid), std::vector<int>());
}

TEST_F(FingerTest, TheBoardOfAnotherPlayerIsWatchedAndLeft) {
  mode.sceneCmpt = std::make_unique<AutoChessSceneLoadComponent>();
  // The switch may load another scene; the stage has to outlast it.
  stage->node.Survive();
  const int64_t self = mode.cacheData.curPlayerData->guid;
  const auto other = mode.cacheData.GetAllPlayerList().front();
  ASSERT_NE(other->guid, self);
  // There and back again, so that both the leaving of the own board and the return to it are
  // checked.
  for (const int64_t watched : {other->guid, self}) {
    // Leaves a selection and a hop under way in all pieces at the moment of the switch, which are
    // the things that could cling to the next board.
    PushOpretion(SelectGridMsg{&Cell(GridType::PreChooseGrid, 0)});
    for (const auto& hero : EntityManager::Ins().currentPlayer->HeroUnits) hero->ShowUp();
    Frames(6);
    mode.SwitchToPlayer(watched);
    ASSERT_TRUE(Until([&] { return mode.sceneCmpt->isSceneLoadComplete; }));
    Frames(2);
    const PlayerEntity& shown = *EntityManager::Ins().currentPlayer;
    for (const auto& hero : shown.HeroUnits) {
      EXPECT_EQ(hero->heroUnitRenderer->ModelParent().LocalPosition(), Vec3()) << "no hop goes on with another piece";
    }
    EXPECT_EQ(shown.playerGuid, watched);
    // Those in the shop are in HeroUnits but not under the root that Seen counts: with 12 units, 7
    // would be seen.
    EXPECT_EQ(Seen() + 5, std::ssize(shown.HeroUnits)) << "five stand in the shop";
    EXPECT_EQ(Marked(GridType::PreChooseGrid), std::vector<int>()) << "nothing is selected any more";
  }
}
}
