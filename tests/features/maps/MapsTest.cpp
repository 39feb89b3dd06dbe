/*
 * Drives the map pages inside a running scene through their buttons and labels, and checks which
 * pages open, close or stay. The tests prepare the shared managers and table rows first and then
 * open a page, so that the page is built from the prepared state. The fixture lets a few frames
 * pass before a test looks at the page, and PressRow picks a list entry by the text on it. The
 * last test does without a real page and builds a small chart by hand to check how world places
 * become chart places.
 */
#include <gmock/gmock.h>

#include "common/Events.h"
#include "engine/text/Text.h"
#include "engine/widgets/Selectable.h"
#include "features/maps/WorldMapPageParam.h"
#include "features/open_sea/Events.h"
#include "features/sea_treasure/STBigMapPage.h"
#include "features/sea_treasure/STMapUIEntityBase.h"
#include "features/tasks/Events.h"
#include "features/town/minimap/MiniMapModule.h"
#include "kit/FindShown.h"
#include "kit/game/InScene.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/minimap/AMMiniMap.h"
#include "scene/minimap/MiniMapManager.h"
#include "scene/objects/GameNpcManager.h"
#include "tables/TableSceneClient.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::Not;

struct MapsTest : InScene {
  void Open(const char* page, Any param = {}) {
    PageManager::Instance().OpenPage(page, std::move(param), PageLayer::UI_Normal);
    Frames(3);
  }
  bool IsOpen(const char* page) { return PageManager::Instance().IsOpen(page); }
  // BigMapPage must be on screen when this is called, because the found node is dereferenced at
  // once. The chart is looked up anew on each call, so no reference outlives a closed page.
  AMMiniMap& Chart() { return *FindShown("BigMapPage/bigmap")->Get<AMMiniMap>(); }
  // The text must match exactly. A label with that text but no Selectable above it is passed over,
  // so a plain heading does not end the search. The first label that sits in a selectable row is
  // pressed.
  void PressRow(std::string_view name) {
    for (Text* label : Find("/GameMain/Canvas")->GetAllBelow<Text>()) {
      const auto* row = label->GetText() == name ? label->node.GetAbove<Selectable>() : nullptr;
      if (row) return Press(*row);
    }
    FAIL() << name << " is not there";
  }
};

TEST_F(MapsTest, TheMapListsWhoIsThereAndLeadsToThem) {
  PlayerAppears(777, {70, 0, 60});
  GameNpcManager::Instance().FindNpcByNpcId(100105)->SelfVisible = false;  // gone for a task
  Open("BigMapPage");
  EXPECT_THAT(Texts(), Not(Contains("Old Brann's brother")));
  EXPECT_THAT(Texts(), Contains("Healer Wen"));
  // Player 777 stands in the scene too, but of the two the big map charts only the host.
  EXPECT_FALSE(Chart().ExistsEntity(777));
  EXPECT_TRUE(Chart().ExistsEntity(TheHost().GUID));
  PressRow("Smith Garda");
  Frames(2);
  EXPECT_FALSE(IsOpen("BigMapPage"));
  EXPECT_TRUE(AutoPathManager::IsPlayerInAutoPathState());
}

TEST_F(MapsTest, TheMinimapLeadsToTheWorld) {
  Press("MiniMapModule/mapButton");
  Frames(3);
  Press("BigMapPage/worldMapButton");
  EXPECT_FALSE(IsOpen("BigMapPage"));
  EXPECT_TRUE(IsOpen("WorldMapPage"));
}

TEST_F(MapsTest, TheNearViewStaysWithinTheMap) {
  TheHost().SetPosition({100, 0, 100});
  Open("BigMapPage");
  Press("BigMapPage/nearBtn");
  Frames(2);
  EXPECT_EQ(Chart().Scale().x, 5);
  Draw("BigMapPage-near");
  const Vec2 middle = CenterOf(*FindShown("BigMapPage/mapArea"));
  Drag(middle, middle + Vec2{0, 20});
  // The host was put at 100 on both ground axes before the page opened, so a pivot below 100 shows
  // that the drag has moved the view away from him.
  EXPECT_LT(Chart().Pivot().y, 100);  // what lies further down comes into view
  // Five drags of 250 ask for 1250 in all, far more than the first drag of 20, to push the chart
  // against its edge. The corner may then lie no lower than -1, which leaves one unit of
  // tolerance.
  for (int i = 0; i < 5; ++i) Drag(middle, middle + Vec2{0, 250});
  const auto bound = Chart().GetBoundRect();
  EXPECT_GE(bound[0].y, -1);
  const Vec2 seen = Chart().Pivot();
  // An update of the task list must not move the view that the player has dragged to, so the pivot
  // is compared before and after.
  EventManager::TriggerEvent(CommonEvent::ON_TASK_TASKLIST_UPDATE);
  Frames(1);
  EXPECT_EQ(Chart().Pivot(), seen);
  Press("BigMapPage/wholeBtn");
  EXPECT_LT(Chart().Scale().x, 5);
}

TEST_F(MapsTest, UnitsOfAModeStandUprightOnATurnedMap) {
  auto& feeder = MiniMapManager::Instance();
  feeder.sources[MapType::Default] = [&feeder] {
    feeder.Report({.id = 9, .sprite = "UI_map_icon_npc", .depth = 400, .scale = 0.35f, .position = {10, 0, 20}});
  };
  Advance(0.2);
  // The turn has to be in the table row before the page opens. The marker must then cancel it, so
  // that its absolute angle is 0 although the map is turned by 45.
  tableSceneClientDao.GetById(town)->mapRotation = 45;
  Open("BigMapPage");
  // No frame passes between this and the checks, so entity 9 is judged as the page took it over
  // while it opened.
  feeder.sources.clear();
  ASSERT_TRUE(Chart().ExistsEntity(9));
  EXPECT_NEAR(Chart().GetEntity(9)->AbsoluteAngle(), 0, 0.01f);
}

TEST_F(MapsTest, AnotherScenesMapOffersToSailThere) {
  int sailedTo = 0;
  EventManager::AddEventListener(CommonEvent::ON_SA_BIG_MAP_SHIP_OUT,
                                 Callback<void(int)>([&](int id) { sailedTo = id; }));
  Open("SeaAreaBigMapPage", sea);
  EXPECT_THAT(Texts(), Not(Contains("Healer Wen")));
  Press("SeaAreaBigMapPage/btnTrans");
  Advance(3);
  EXPECT_EQ(sailedTo, sea);
  // The request to ship out was only heard by the listener above. Here the test itself announces
  // the journey, and that must close the page.
  EventManager::TriggerEvent(CommonEvent::ON_SA_GO_TO_SEA, int{sea});
  EXPECT_FALSE(IsOpen("SeaAreaBigMapPage"));
}

TEST_F(MapsTest, IslandsLeadToTheirPlaces) {
  Open("WorldMapPage");
  Advance(2);
  EXPECT_EQ(FindShown("othertitle")->Get<Text>()->GetText(), "Saffron Coast");
  EXPECT_FALSE(FindShown("otherPage"));  // the page has only marked where the player is
  // The same name that was merely marked before now opens the list of places when its row is
  // pressed.
  PressRow("Saffron Coast");
  Advance(1);
  EXPECT_THAT(Texts(), Contains("Palm Shore"));
  Draw("WorldMapPage-places");
  Press("otherPage/closeOther");
  Advance(1);
  EXPECT_FALSE(FindShown("otherPage"));
  PressRow("Amber Sea");  // it has one place
  EXPECT_FALSE(IsOpen("WorldMapPage"));
  // With a single place there is no list to choose from: the row closes the page and the journey
  // starts at once.
  EXPECT_TRUE(Until([] { return TheScene().SceneID == sea; }));
}

TEST_F(MapsTest, ClosedIslandsTellWhy) {
  Open("WorldMapPage");
  Advance(2);
  // Collects the labels that read "?" anew on each call and counts them from 0 in the order of the
  // node tree. at() throws if there are fewer than asked for. The button is clicked directly, so
  // its place on the screen does not matter.
  const auto press = [this](int which) {
    std::vector<Node*> closed;
    for (Text* label : Find("/GameMain/Canvas")->GetAllBelow<Text>()) {
      if (label->GetText() == "?") closed.push_back(&label->node);
    }
    closed.at(which)->GetAbove<Button>()->Click();
    Frames(2);
  };
  press(0);
  EXPECT_THAT(Texts(), Contains("Opens at level 50"));
  press(2);
  EXPECT_THAT(Texts(), Contains("Nobody has drawn this part yet"));
  EXPECT_TRUE(IsOpen("WorldMapPage"));
}

TEST_F(MapsTest, AGuideOnlyHearsWhatWasChosen) {
  int chosen = 0;
  // In the Guide style the choice goes to the callback. The same row closes the page and travels
  // in IslandsLeadToTheirPlaces, but here the page has to stay open.
  Open("WorldMapPage",
       WorldMapPageParam{WorldMapOpenStyle::Guide, [&](const WorldMapOpenArgs& args) { chosen = args.sceneId; }});
  PressRow("Amber Sea");
  EXPECT_EQ(chosen, sea);
  EXPECT_TRUE(IsOpen("WorldMapPage"));
}

TEST_F(MapsTest, AnotherLineIsEntered) {
  Press("MiniMapModule/lineButton");
  Frames(3);
  Draw("ChooseLinePage");
  PressRow("Line 1");
  Frames(1);
  EXPECT_THAT(Texts(), Contains("Currently on line 1"));
  PressRow("Line 3");
  // currentScene is tested first because there may be no scene while the lines are changed, and
  // TheScene() must not be asked then.
  EXPECT_TRUE(Until([] { return SceneManager::Instance().currentScene && TheScene().LineID == 3; }));
}

TEST_F(MapsTest, MarksOfTheSeaTreasureFollowTheWidthOfTheChart) {
  Node& page = MakeNode("Page", Find("/GameMain/Canvas"));
  auto& owner = page.Add<STBigMapPage>();
  Node& chart = MakeNode("Chart", &page);
  chart.GetOrAdd<Rect>().SetSize({244.6f, 100});
  auto& mark = MakeNode("Mark", &chart).Add<STMapUIEntityBase>();
  mark.SetOwner(owner, *chart.rect, nullptr);
  // Without a table row there is nothing to convert with, and the answer is the marker value
  // OffTheMap.
  EXPECT_EQ(mark.WorldPosToMapUIPos({10, 0, -20}), STMapUIEntityBase::OffTheMap);
  mark.SetOwner(owner, *chart.rect, tableSceneClientDao.GetById(town));
  // The 99 is the height and must leave no trace in the result: x 10 becomes 25 and z -20 becomes
  // -35 on a chart 244.6 wide.
  const Vec2 place = mark.WorldPosToMapUIPos({10, 99, -20});
  EXPECT_NEAR(place.x, 25, 0.01f);
  EXPECT_NEAR(place.y, -35, 0.01f);
  // The page was made by hand under the shared canvas, so the test removes it itself, and the
  // chart and the mark go with it as its children.
  DestroyNow(&page);
}
}
