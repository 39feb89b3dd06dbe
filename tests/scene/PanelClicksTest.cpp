/*
 * Presses the buttons of panels that hang over things in the scene, and checks what they say, send
 * or open. Open puts a panel at the player's root and gives it time to load, and the tests then
 * use Press and Shows as a player would use finger and eye. Table rows and units are given before
 * the panel opens. Messages to the server are read back from the sample server.
 */
#include "data/union/UnionData.h"
#include "features/auto_chess/ACPlayerData.h"
#include "features/auto_chess/AutoChessHeads.h"
#include "features/auto_chess/field/PlayerEntity.h"
#include "features/bounty/captains/BountyBossHeads.h"
#include "features/town/ActionSelectPannel.h"
#include "features/union_fight/panels/UFFortressContextUI.h"
#include "features/union_fight/panels/UFSmallPanels.h"
#include "features/union_fight/units/UFRouteData.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/game/InScene.h"
#include "kit/game/SeaFightUnits.h"
#include "kit/GivenRows.h"
#include "scene/level/LevelObjects.h"
#include "scene/level/SceneObjFactory.h"
#include "scene/world_ui/BossWarningEffectSlider.h"
#include "scene/world_ui/SceneUIManager.h"
#include "tables/TableAutoChessHeroChess.h"
#include "tables/TableBountyHuntBoss.h"
#include "tables/TableHeroSceneAction.h"
#include "tables/TableUSFPromotion.h"
#include "tables/TableUSFRoute.h"
#include "ui/pages/PageManager.h"
#include "ui/widgets/Spawn.h"

namespace {
struct PanelClicks : InScene {
  // The handle turns false once the panel is destroyed, which is how tests see that a panel has
  // closed itself.
  Handle<SceneUI> Open(const std::string& name, Any args) {
    const Handle<SceneUI> panel = SceneUIManager::Instance().OpenUI(&TheHost().Root(), true, name, std::move(args));
    Frames(10);
    return panel;
  }
  // Compares whole texts: a label that merely contains the words does not count.
  bool Shows(std::string_view words) const { return std::ranges::count(Texts(), words) > 0; }
};

TEST_F(PanelClicks, WhoBuildsUpAFortressMayNotLeaveIt) {
  server.Ignore<msg::CSUSFPlayerMove>();
  SeaFightUnits units;
  auto& home = units.Fortress(11);
  auto& goal = units.Fortress(12);
  units.Ship(5).garrison = home.uid;
  home.promotionId = 1;
  // Ship 5 lies in this fortress and is also the one that builds it up, so the move is refused and
  // the menu stays open. With 6 as the builder below, the same press goes through and closes the
  // menu.
  home.opt_promotion_unit_uid = 5;
  const auto menu = Open("UFFortressContextUI", UFFortressContextUIArgs{goal});
  Press("moveButton");
  EXPECT_TRUE(Until([&] { return Shows("You cannot leave while you are building up this fortress"); }));
  ASSERT_TRUE(menu);

  home.opt_promotion_unit_uid = 6;
  Press("moveButton");
  ASSERT_TRUE(Until([&] { return bool(server.Last<msg::CSUSFPlayerMove>()); }));
  EXPECT_EQ(server.Last<msg::CSUSFPlayerMove>()->targetFortressId, 12);
  Frames(1);
  EXPECT_FALSE(menu);
}

TEST_F(PanelClicks, TheLeaderBuildsUpTheFortressThatShelters) {
  SeaFightUnits units;
  auto& home = units.Fortress(11);
  units.Ship(5).garrison = home.uid;
  // The building up is offered to the leader of the union, so the identity is set before the menu
  // opens.
  Data<UnionData>().identity = msg::UnionPlayerType::UNION_PRESIDENT;
  Open("UFFortressContextUI", UFFortressContextUIArgs{home});
  Press("functionButton");
  Frames(4);
  EXPECT_TRUE(PageManager::Instance().IsOpen("UFFortressPromotionPage"));
}

TEST_F(PanelClicks, ARouteArrowStaysOnItsRouteInTheFrameThatItsMenuMoves) {
  SeaFightUnits units;
  units.Ship(5);
  const auto menu = Open("UFFortressContextUI", UFFortressContextUIArgs{units.Fortress(12)});
  Node& arrow = *menu->node.FindDeep("routeSelectItem");
  arrow.SetActive(true);
  arrow.Parent()->SetActive(true);
  const Vec3 start = TheHost().RealPosition();
  const TableUSFRoute row{.endFortressId = 2};
  // The arrow's data holds a pointer to this row, so the row must live as long as frames run.
  arrow.Get<UFFortressContextUI_RouteSelectItem>()->SetData({.routeTableData = &row, .waypoints = {start, start}}, 1,
                                                            {});
  Frames(1);
  const Vec3 before = arrow.Position();
  menu->GetAnchor()->SetLocalPosition({3, 0, 0});
  Frames(1);
  // Both places are converted by the menu as it stands now, so the difference is how far the arrow
  // itself moved in the world. Had it been carried along with the menu's shift of 3, it would show
  // here.
  EXPECT_LT(Length(menu->node.ToLocal(arrow.Position()) - menu->node.ToLocal(before)), 10);
}

TEST_F(PanelClicks, APromotionCountsDown) {
  GivenRows(tableUSFPromotionDao, {{.id = 1, .costTime = 60000}});
  SeaFightUnits units;
  auto& fortress = units.Fortress(12);
  fortress.promotionId = 1;
  const auto bar = Open("UFFortressPromotionUI", UFFortressUIArgs{fortress});
  // The half second is slack: the frame below uses some time, and 15500 ms less a little still
  // reads as 15 whole seconds. With exactly 15000 the label could already show 14.
  fortress.promotionEndTime = ServerTimerTool::CurrentUTCJavaTime() + 15500;
  Frames(1);
  EXPECT_EQ(bar->node.GetBelow<Text>()->GetText(), "00:15");
}

TEST_F(PanelClicks, ABossKeepsItsRankingFromThoseBelowItsLevel) {
  // The limit lies far above the player's level, and the refusal takes its number from this row.
  GivenRows(tableBountyHuntBossDao, {{.bossId = 4, .limitLevel = 999}});
  Open("BountyBossDamageDetails", BountyBossDamageDetailsArgs{4, "Old Pincer", 30});
  Press("look");
  EXPECT_TRUE(Until([&] { return Shows("This hunt opens at level 999"); }));
}

TEST_F(PanelClicks, APieceShowsItsStarsFromTheSecondOn) {
  GivenRows(tableAutoChessHeroChessDao, {{.chessId = 1, .star = 1}, {.chessId = 3, .star = 3}});
  PlayerEntity owner{ACPlayerData()};
  HeroUnit piece(3, owner);
  // One piece is shown twice under different ids. Chess 3 has three stars and shows all of them,
  // but chess 1 with its single star shows none.
  for (const auto [chessId, stars] : {std::pair{3, 3}, {1, 0}}) {
    piece.ChessId = chessId;
    const auto head = Open("AutoChessHeroInfoUI", AutoChessHeroArgs{piece});
    EXPECT_EQ(std::ranges::count_if(head->node.FindDeep("starRoot")->Children(), &Node::Active), stars);
  }
}

TEST_F(PanelClicks, TheEmotesFitARiderWhoMountedBehindAPage) {
  const int model = TheHost().ModelId;
  // Both actions belong to the player's model, and just the second is marked for riding. On foot
  // the wheel offers Bow, and in the saddle Rear takes its place.
  GivenRows(tableHeroSceneActionDao,
            {{.id = 1, .animText = "Bow", .showInEmoji = 1, .modelId = model},
             {.id = 2, .animText = "Rear", .showInEmoji = 1, .modelId = model, .showInRide = 1}});
  Node& screen = SceneUIManager::Instance().UIRoot();
  auto& wheel = *Spawn<ActionSelectPannel>("restobundle/Prefab/ActionSelectPannel", screen);
  Frames(1);
  Press("wheelBtn");
  Frames(1);
  EXPECT_TRUE(Shows("Bow"));
  // The wheel is switched off while the player mounts, so it cannot notice the change then. It has
  // to look again when it is switched on.
  wheel.node.SetActive(false);
  TheHost().mountId = 1;
  wheel.node.SetActive(true);
  Frames(1);
  Press("wheelBtn");
  Frames(1);
  EXPECT_TRUE(Shows("Rear"));
  EXPECT_FALSE(Shows("Bow"));
}

TEST_F(PanelClicks, TheWarningOfADamageAreaFillsAsItsTimeRuns) {
  const auto record = std::make_shared<DamageAreaData>();
  record->Init("slam", true);
  record->areaType = DamageAreaType::CircleDamageArea;
  record->warningFrameEffectId = 31;
  record->warningFrameTime = 2;
  Node& area = *SceneObjFactory().CreateObject(record);
  Frames(2);
  auto* slider = area.GetBelow<BossWarningEffectSlider>(true);
  ASSERT_TRUE(slider);
  const Node& fill = MakeNode("xiugai", &slider->node);  // which the sample effect lacks
  // Called once the fill node is in place. After 1 of the 2 seconds of warning the fill must stand
  // near half its size.
  slider->StartInit(record->areaType);
  Advance(1);
  EXPECT_NEAR(fill.LocalScale().x, 0.5f, 0.1f);
}
}
