// What is seen of the board: its cells, pieces and ships, and the camera that films them.
#include "features/auto_chess/FieldView.h"

#include "assets/AssetManager.h"
#include "base/Clock.h"
#include "engine/device/Screen.h"
#include "engine/space/Collider.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/motions/ShipBehaviourCtr.h"
#include "features/auto_chess/views/AutoChessCamera.h"
#include "features/auto_chess/views/ChessWinEffect.h"
#include "features/auto_chess/views/MeteorEffect.h"
#include "features/auto_chess/views/ParticleUnscaledTime.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "kit/game/Pictured.h"
#include "render/cameras/CameraTools.h"
#include "scene/world_ui/SceneUIManager.h"

namespace {
TEST_F(FieldView, ARendererThatRestsServesTheNextPiece) {
  HeroUnitRenderer* first = renderer->GetHeroUnitRenderer();
  // Asking does not reserve a renderer. It stays free until a piece connects to it, so a second
  // call gives the same one.
  EXPECT_EQ(renderer->GetHeroUnitRenderer(), first) << "nobody has taken it";
  PlayerEntity& player = GivenPlayer(100, {{0, {GridType::FightGrid, AnyChess(), 0}}});
  EXPECT_EQ(player.HeroUnits[0]->heroUnitRenderer, first);
  // The first one is in use now, so another has to be provided.
  EXPECT_NE(renderer->GetHeroUnitRenderer(), first);

  // Clears away the spare renderers. The one that a piece is using must survive this.
  renderer->DestroyHeroShipHidedUnitRenderer();
  Frames(1);
  EXPECT_TRUE(player.HeroUnits[0]->heroUnitRenderer);
  // Leaving the field frees the renderer, and it is handed out again instead of a new one.
  player.HeroUnits[0]->LeaveBattleField();
  EXPECT_EQ(renderer->GetHeroUnitRenderer(), first);
}

TEST_F(FieldView, PiecesStandOnTheirCellsAndLookAtTheOpponent) {
  PlayerEntity& player = GivenPlayer(100, {{4, {GridType::FightGrid, AnyChess(), 4}}});
  HeroUnitRenderer& piece = *player.HeroUnits[0]->heroUnitRenderer;
  const GridUnit& cell = *FieldMap::Ins().GetGridPos(GridType::FightGrid, 4);
  EXPECT_LT(Distance(cell.position, {-4.43f, 0.1f, 1.88f}), 0.01f);
  EXPECT_EQ(piece.node.Position(), cell.position);
  // The model is loaded in its own time, so the test waits for it before it looks at its
  // direction.
  ASSERT_TRUE(Until([&] { return !piece.ModelParent().Children().empty(); }));
  // Close to 1 along x means that the piece faces the opponent's half, whose cells lie at positive
  // x.
  EXPECT_GT(piece.ModelParent().Children()[0]->Forward().x, 0.99f);
  const GridUnit& other = *FieldMap::Ins().GetGridPos(GridType::EnemyGrid, 4);
  EXPECT_LT(Distance(other.position, {4.43f, 0.1f, 1.88f}), 0.01f) << "opposite";
}

TEST_F(FieldView, PiecesForSaleStandInTheSlotsOfThePage) {
  PlayerEntity& player = GivenPlayer(100, {}, {{1, {GridType::ShopGrid, AnyChess(), 1}}});
  Node &page = MakeNode("page"), &slot = MakeNode("slot", &page);
  slot.SetPosition({40, 20, 0});
  // The position in the list is the index of the shop cell. The piece is at index 1, so the page
  // itself merely fills index 0.
  const std::vector<Node*> slots{&page, &slot};
  // With true the shop cells move into the slots and take their pieces along. With false, further
  // down, they leave the page before it may be destroyed.
  EventManager::TriggerEvent(CommonEvent::PUSH_SHOP_GRID_ROOT, true, slots);
  const GridUnit& cell = *FieldMap::Ins().GetGridPos(GridType::ShopGrid, 1);
  const Node& piece = player.HeroUnits[0]->heroUnitRenderer->node;
  EXPECT_EQ(cell.position, slot.Position());
  EXPECT_TRUE(piece.IsBelow(slot));
  EXPECT_EQ(piece.LocalPosition(), Vec3());

  EventManager::TriggerEvent(CommonEvent::PUSH_SHOP_GRID_ROOT, false, slots);
  EXPECT_FALSE(piece.IsBelow(page));
  EXPECT_EQ(cell.position, Vec3(1000, 1000, 1000)) << "out of sight";
  player.HeroUnits[0]->LeaveBattleField();
  // A piece that goes must not leave its renderer hanging below the cell, where the next one would
  // join it.
  EXPECT_EQ(cell.gridUnitRender->node.Children().size(), 0u);
}

TEST_F(FieldView, APieceThatIsMovedOutOfTheShopLeavesThePage) {
  PlayerEntity& player = GivenPlayer(100, {}, {{0, {GridType::ShopGrid, AnyChess(), 0}}});
  Node& slot = MakeNode("slot");
  slot.SetPosition({40, 20, 0});
  EventManager::TriggerEvent(CommonEvent::PUSH_SHOP_GRID_ROOT, true, std::vector<Node*>{&slot});
  FieldMap& map = FieldMap::Ins();
  GridUnit* const bench = map.GetGridPos(GridType::PreChooseGrid, 2);
  // Goes straight to the map, as if the server had confirmed the move. The piece has to change its
  // parent and its scale along with its cell, or it would stay on the page.
  map.RunAction(SwitchGridHeroMsg{map.GetGridPos(GridType::ShopGrid, 0), bench});

  const Node& piece = player.HeroUnits[0]->heroUnitRenderer->node;
  EXPECT_TRUE(piece.IsBelow(*renderer->HeroUnitRoot()));
  EXPECT_EQ(piece.Position(), bench->position);
  EXPECT_EQ(piece.LocalScale(), Vec3::one) << "no longer as large as a page needs it";
}

TEST_F(FieldView, AShipSmokesMoreTheMoreItHasSuffered) {
  const auto smokesOf = [](const ShipRenderer& ship) {
    return std::ranges::count(ship.node.Children(), "Effect Holder", &Node::Name);
  };
  // The first two show that the limit itself counts: 81 is still whole, 80 already smokes once. At
  // 15 there are three columns of smoke.
  for (const auto& [hp, smokes] : {std::pair(81, 0), {80, 1}, {50, 2}, {15, 3}}) {
    PlayerEntity& player = GivenPlayer(hp);
    ShipRenderer& ship = *player.shipUnit->shipRenderer;
    EXPECT_EQ(smokesOf(ship), smokes) << hp;
    // A hit must replace the smoke that is there, not add to it, so the count stays the same.
    ship.OnHit({});
    Frames(2);
    EXPECT_EQ(smokesOf(ship), smokes) << "a hit starts it anew";
    // The renderer goes back to be used again, so ship is still valid below. It has to come back
    // without smoke, or the next player's ship would start damaged.
    EntityManager::Ins().DelateCurrentPlayer(true);
    Frames(2);
    EXPECT_EQ(smokesOf(ship), 0) << "the next ship is whole";
  }
}

TEST_F(FieldView, TheCameraGlidesFromPlaceToPlace) {
  // The camera is added last, after the places it glides between have been made. The three names
  // stand for where it rests, where it looks at the opponent and where it films a fight.
  Node& rig = MakeNode("rig");
  Node& close = MakeNode("fightTrans", &rig);
  MakeNode("defaultTrans", &rig);
  MakeNode("targetTrans", &rig).SetPosition({0, 10, 0});
  close.SetPosition({0, 20, -8});
  auto& camera = rig.Add<AutoChessCamera>();
  const Node& lens = camera.acCamera->node;
  camera.ZoomInCamera();
  // Long enough to be under way and too short to arrive: the height is checked well between the
  // start at 0 and the goal at 10.
  Frames(12);
  EXPECT_GT(lens.Position().y, 1);
  EXPECT_LT(lens.Position().y, 9);
  const Vec3 onTheWay = lens.Position();
  // Changing the state stops the glide without jumping to a place, so twenty more frames move
  // nothing.
  camera.SwitchCamera(CameraState::AdjustState);
  Frames(20);
  EXPECT_EQ(lens.Position(), onTheWay) << "it stays where it was stopped";
  camera.ZoomInFightCamera();
  // Starts from where the camera was stopped and must end exactly on the goal, with the angle of
  // view for a fight.
  Frames(30);
  EXPECT_EQ(lens.Position(), close.Position());
  EXPECT_EQ(camera.acCamera->Fov(), camera.SeeFightFov);
}

TEST_F(FieldView, ANarrowScreenGetsAWiderView) {
  EXPECT_EQ(AutoChessCamera::getFov(45), 45);
  // The old width is kept and put back at the end, because the screen is shared with the tests
  // that follow. At 960 both angles grow to about 1.26 times their size.
  const auto usual = std::exchange(TheScreen().width, 960);
  EXPECT_NEAR(AutoChessCamera::getFov(45), 56.8f, 0.1f);
  EXPECT_NEAR(AutoChessCamera::getFov(25), 31.6f, 0.1f);
  TheScreen().width = usual;
}

TEST_F(FieldView, WhatAVictoryHasWonIsShownAndFliesToThePurse) {
  int meteors = 0;
  EventManager::AddEventListener(CommonEvent::ON_PlayEffect_Meteor, Callback<void()>([&] { ++meteors; }));
  for (const int gold : {0, 3}) {
    server.Reply(msg::SCAutoChessGetFightSettle{.gold = gold});
    Node& effect = MakeNode("ChessWinEffect");
    effect.Add<ChessWinEffect>();
    Frames(2);
    EXPECT_EQ(effect.Find("BonusRoot")->Active(), gold > 0);
    // The count runs over both rounds: it stays 0 without gold and is then exactly 1, so three
    // gold make one flight and not three.
    EXPECT_EQ(meteors, gold > 0);
    DestroyNow(&effect);
  }
}

TEST_F(FieldView, AMeteorFliesInRealTimeAndStopsAtItsGoal) {
  Node& page = MakeNode("page");
  auto& meteor = MakeNode("coin", &page).Add<MeteorEffect>();
  meteor.SetMeteorEffect({}, {200, 0, 0}, true);
  // With time slowed to a tenth, a flight in game time would still be near its start after these
  // eighteen frames.
  TheClock().scale = 0.1f;
  Frames(8);
  // Start and goal both lie at height 0, so any height on the way comes from the arc.
  EXPECT_GT(meteor.node.LocalPosition().y, 10) << "in an arc";
  Frames(10);
  EXPECT_EQ(meteor.node.LocalPosition(), Vec3(200, 0, 0));
  EXPECT_FALSE(meteor.IsFly);
  TheClock().scale = 1;
}

TEST_F(FieldView, ParticlesKeepTheirPaceWhateverTimeDoes) {
  Node& effect = MakeNode("effect");
  auto& sparks = MakeNode("sparks", &effect).Add<Particles>();
  effect.Add<ParticleUnscaledTime>();
  // Speed makes up for slowed time: at 0.5 it is 2, so their product stays 1. A scale of 0 has no
  // such counterpart and keeps speed 1, and faster time is not slowed down.
  for (const auto& [scale, speed] : {std::pair(1.f, 1.f), {0.5f, 2.f}, {1.f, 1.f}, {0.f, 1.f}, {2.f, 1.f}}) {
    TheClock().scale = scale;
    Frames(2);
    EXPECT_FLOAT_EQ(sparks.Speed(), speed) << scale;
  }
  TheClock().scale = 1;
}

// For people to look at, with PICTURES set to a folder.
TEST_F(FieldView, Pictures) {
  if (!getenv("PICTURES")) GTEST_SKIP();
  // Empty until the callback has spoken, so that waiting for an answer and a failed load can be
  // told apart.
  std::optional<bool> loaded;
  const Hold world = CameraTools::HideCamera();
  renderer->Run(AssetManager::Instance().LoadSceneAsync("maps/fight/chess_lagoon", true,
                                                        [&](const std::string&, bool well) { loaded = well; }));
  ASSERT_TRUE(Until([&] { return loaded.has_value(); }) && *loaded);
  auto& camera = *AutoChessCamera::Ins();
  SceneUIManager::Instance().SetCamera(SceneUICameraType::ThreeD, camera.acCamera);
  SceneUIManager::Instance().SetCamera(SceneUICameraType::TwoD, CameraTools::Instance()._uiCamera);
  ACPlayerData::Heroes fight, bench, foes;
  // The chess numbers go up to 35 on the bench, so the table needs at least 36 rows. In the fight
  // grid, indexes 4 and 5 stay free: 0 to 3 are filled, then 6 to 9.
  for (int i = 0; i < 8; ++i) {
    fight[i] = {GridType::FightGrid, AnyChess(i * 4), i < 4 ? i : i + 2};
    bench[i] = {GridType::PreChooseGrid, AnyChess(i * 5), i};
    foes[i] = {GridType::EnemyGrid, AnyChess(i * 3 + 1), i + 1};
  }
  PlayerEntity& player = GivenPlayer(45, std::move(fight));
  // The bench is not part of the player's data here. Its pieces are made directly on their cells.
  for (const auto& [place, piece] : bench) {
    EntityManager::CreateHeroUnit(piece.chessId, player, *FieldMap::Ins().GetGridPos(piece.gridType, piece.gridIndex));
  }
  Advance(2);
  KeepPicture("board_adjust");
  // The key has to be the guid set below, as players are looked up by it.
  const auto opponent = AutoChessManager::Ins().cacheData.playerMap[8] = std::make_shared<ACPlayerData>();
  ACPlayerData& enemy = *opponent;
  enemy.guid = 8;
  enemy.herosFight = std::move(foes);
  auto& other = EntityManager::Ins().enemyPlayer = EntityManager::CreateEnemyEntityPlayer(enemy);
  const auto ship = EntityManager::CreateShipUnit(130005, renderer->SceneConfig()->targetPos->Position(), *other);
  camera.ZoomInCamera();
  Advance(2);
  KeepPicture("board_opponent");
  camera.ZoomInFightCamera();
  Advance(1);
  KeepPicture("board_fight");
  // This ship was made by hand, so it gives up its renderer here, before TearDown releases the
  // stage.
  ship->DisconnectRenderer();
}
}
