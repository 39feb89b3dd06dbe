/*
 * Scrolling widgets are driven by simulated drags, presses and passing time, and judged by where
 * their content comes to rest and which dot is lit. The fixture opens a page, takes the widget to
 * be tested from its "widget" part and fills the content with labelled panels. Items have to be in
 * the content before the widget is initialised or given its page count. Every swipe is followed by
 * a second of game time, so that the checks read a settled position.
 */
#include <gmock/gmock.h>

#include "engine/drawing/Display.h"
#include "engine/widgets/BlankLook.h"
#include "kit/game/Paged.h"
#include "ui/pages/QXPage.h"
#include "ui/scrolling/ScrollClamp.h"
#include "ui/scrolling/ScrollHelpers.h"
#include "ui/scrolling/ScrollPannel.h"
#include "ui/scrolling/ScrollPannelEx.h"
#include "ui/scrolling/ScrollPannelExEx.h"
#include "ui/scrolling/UIScrollRectMethod.h"

namespace {
struct Advert : AdsDragableItem {
  int taps = 0;
  void OnClick() override { ++taps; }
};

// Tabs reach OnTabClick through the name registered with the page class. No test calls it
// directly, so an entry in tabs proves that a press found its way from the tab to the page.
struct OffersPage : QXPage {
  std::vector<int> tabs;
  void OnTabClick(int type) { tabs.push_back(type); }
};
PageClass<OffersPage> entry{"OffersPage", FullPage, {{"OnTabClick", &OffersPage::OnTabClick}}};

struct Banner : Paged {
  OffersPage& Page() {
    OpenPage("OffersPage");
    return *PageManager::Instance().GetPage<OffersPage>();
  }
  template <class T>
  T& Make() {
    return *detail::PartOf<T>(Page(), "widget", true);
  }
  static std::vector<Node*> Fill(Rect& content, int count, Vec2 size) {
    std::vector<Node*> made;
    for (int i = 0; i < count; ++i) {
      made.push_back(&BlankPanel(MakeNode("item", &content.node), {Color::white, size}).node);
      BlankLabel(*made.back(), fmt::format("Offer {}", i));
    }
    return made;
  }
  // Each advert is as large as the content, so one of them fills the view. The order of the result
  // is the order of creation, and the tests use it as the index.
  static BannerPanel::Items Adverts(BannerPanel& banner, int count) {
    BannerPanel::Items items;
    for (Node* node : Fill(banner.Content(), count, banner.Content().Size())) items.emplace_back(node->Add<Advert>());
    return items;
  }
  // One letter for each toggle below the banner, x for a lit one: the second of three pages reads
  // ".x.", and a banner without dots gives an empty string.
  static std::string Dots(const Component& banner) {
    std::string dots;
    for (const Toggle* dot : banner.node.GetAllBelow<Toggle>()) dots += dot->On() ? 'x' : '.';
    return dots;
  }
  void Swipe(const Component& widget, Vec2 by) {
    Drag(CenterOf(widget.node), CenterOf(widget.node) + by);
    Advance(1);
  }
};
}

TEST_F(Banner, PagesGoToTheLastAndBackAndADragEndsOnTheNearest) {
  auto& banner = Make<ScrollPannel>();
  banner.SwitchTimmer = 1;
  Fill(banner.Content(), 3, banner.node.rect->Size());
  banner.InitScroll();
  // This half second puts each later reading about midway between two switches: at 1.52 s one
  // switch has happened, at 2.54 s two. Read on the full second, the result would hang on a single
  // frame.
  Advance(0.5);
  for (const char* dots : {".x.", "..x", ".x.", "x..", ".x."}) {
    Advance(1.02);
    EXPECT_EQ(Dots(banner), dots);
  }
  // The banner now rests on the middle page, at -600. A drag of 200 is less than half a page and
  // falls back, while one of 400 reaches -1000, which is nearer to -1200.
  banner.AutoSwitch = false;
  Swipe(banner, {-200, 0});
  EXPECT_EQ(banner.Content().Anchored().x, -600);
  Swipe(banner, {-400, 0});
  EXPECT_EQ(banner.Content().Anchored().x, -1200);
}

TEST_F(Banner, ARingTurnsByOneAfterAFifthAndElseSpringsBack) {
  auto& ring = Make<ScrollPannelEx>();
  const auto items = Adverts(ring, 4);
  ring.InitItems(items);
  // Each pair is a drag and the index expected after it. The first, -60, is too short and springs
  // back to 0; -120 turns on to 1. Two drags of 120 then lead back over 0 to 3, and the last -120
  // wraps from 3 to 0.
  const std::pair<float, int> swipes[] = {{-60, 0}, {-120, 1}, {120, 0}, {120, 3}, {120, 2}, {-120, 3}, {-120, 0}};
  for (const auto& [way, index] : swipes) {
    Swipe(ring, {way, 0});
    EXPECT_EQ(ring.CurIndex(), index);
    EXPECT_EQ(items[index]->RectTransform().Anchored().x, 0);
  }
  // Nobody touches the ring for four seconds, so it turns by itself from 0 to 1.
  Advance(4);
  EXPECT_EQ(Dots(ring), ".x..");
}

TEST_F(Banner, ARingThatIsTakenWhileItTurnsGoesOnFromWhereItStops) {
  auto& ring = Make<ScrollPannelEx>();
  ring.InitItems(Adverts(ring, 4));
  ring.MoveToIndex(1);
  // The drag begins before any time has passed since MoveToIndex, so the turn to 1 has only just
  // started. The later pull of -120 must count from 1 and end at 2, not start again from 0.
  ring.OnBeginDragPannel({});
  Advance(0.5);
  ring.OnDragPannel({-120, 0});
  Advance(0.5);
  EXPECT_EQ(ring.CurIndex(), 2);
}

TEST_F(Banner, ASwipeSwapsTheAdvertAndATapOpensIt) {
  auto& banner = Make<ScrollPannelExEx>();
  auto items = Adverts(banner, 3);
  banner.InitItems(items);
  // A swipe to the right from the first advert wraps to the last, and 40 is enough here, although
  // the ring above springs back after 60.
  Swipe(banner, {40, 0});
  if (const char* file = getenv("PICTURE")) SavePicture(file);
  EXPECT_EQ(Dots(banner), "..x");
  EXPECT_EQ(items[2]->RectTransform().Anchored(), Vec2::zero);
  // The adverts share one place, so the press at the centre shows which of them takes input: the
  // tap must go to item 2, which was swiped in, and not to item 0.
  Press(CenterOf(banner.node));
  EXPECT_EQ(items[0]->node.Get<Advert>()->taps, 0);
  EXPECT_EQ(items[2]->node.Get<Advert>()->taps, 1);
  Advance(4);
  EXPECT_EQ(Dots(banner), "x..");

  // The same banner is initialised a second time with a single advert. It then has no dots, and
  // five seconds later the advert is still at its place, as there is nothing to change to.
  items.resize(1);
  banner.InitItems(items);
  Advance(5);
  EXPECT_EQ(Dots(banner), "");
  EXPECT_EQ(items[0]->RectTransform().Anchored(), Vec2::zero);
}

TEST_F(Banner, ClampedPagesMoveByOneForEachSwipe) {
  auto& view = Make<ScrollClamp>();
  Fill(view.Content(), 3, {600, 320});
  view.SetPageCount(3);
  view.SetInertia(false);
  // Three pages stand at 1, 0.5 and 0, with 1 at the top. Pulling down on the first page or up on
  // the last changes nothing, and any other swipe moves by half.
  const std::pair<float, float> swipes[] = {{-50, 1}, {50, 0.5f}, {50, 0}, {50, 0}, {-50, 0.5f}};
  Frames(1);
  for (const auto& [rise, position] : swipes) {
    Swipe(view, {0, rise});
    EXPECT_NEAR(view.Position().y, position, 0.001f);
  }
  view.ResetPoistion();
  EXPECT_FLOAT_EQ(view.Position().y, 1);

  // The view stands on the last of three pages when one is taken away. With two pages the stops
  // are 1 and 0, so one step back must land on 1; a step still measured for three would give 0.5.
  view.SetPosition(Axis::Vertical, 0);
  view.Content().node.Children().back()->SetActive(false);
  view.SetPageCount(2);  // whoever comes now has fewer
  Swipe(view, {0, -50});
  EXPECT_FLOAT_EQ(view.Position().y, 1);
}

TEST_F(Banner, ClampedPagesAreAimedBeforeTheyWereEverShownAndMarkTheirEnds) {
  Node& node = MakeNode("pages", &Page().node);
  node.SetActive(false);
  ScrollView::Blank(node);
  auto& view = node.Add<ScrollClamp>();
  Fill(view.Content(), 3, {600, 320});
  Node &above = MakeNode("above", &node), &below = MakeNode("below", &node);
  above.Add<EasyScrollIndicator>();
  below.Add<EasyScrollIndicator>().type = ScrollIndicatorType::Down;
  view.SetPageCount(3);
  // The page is chosen and the movement started while the node is inactive, so the aim has to
  // survive until it is shown. The argument also sets CurPageIndex, which keeps both on the last
  // page.
  view.UpateTweenProperty(view.CurPageIndex = 2);
  view.Play();
  node.SetActive(true);
  // The second lets the movement end before the marks are read. On the last page only the upper
  // one shows, in the middle both, on the first only the lower one.
  const auto marks = [&] {
    Advance(1);
    return std::pair{above.Active(), below.Active()};
  };
  EXPECT_EQ(marks(), std::pair(true, false));
  Swipe(view, {0, -50});
  EXPECT_EQ(marks(), std::pair(true, true));
  view.ResetPoistion();
  EXPECT_EQ(marks(), std::pair(false, true));
}

TEST_F(Banner, TabsInARowPassDragsOnAndAreScrolledIntoViewFromBothSides) {
  using namespace UIScrollRectMethod;
  Node& node = MakeNode("tabs", &Page().node);
  ScrollView::BlankAcross(node);
  auto& view = node.Add<ScrollRect0>();
  int ends = 0;
  view.endDrag = [&] { ++ends; };
  const auto tabs = Fill(view.Content(), 8, {200, 100});
  for (int i = 0; i < 8; ++i) tabs[i]->Add<ScrollDeal>().type = i;
  Frames(1);
  Press(*tabs[1]);
  // This drag starts on top of a tab. It must reach the view, which reports one end of a drag, and
  // must not count as another click on the tab.
  Swipe(view, {-50, 0});
  EXPECT_EQ(Page().tabs, std::vector{1});
  EXPECT_EQ(ends, 1);

  // Eight tabs of 200 are 1600 wide and the view shows 600. Tab 4 is out of sight and comes to the
  // left edge at -800; tab 6, from 1200 to 1400, is then visible and nothing moves. Tab 7 would
  // need -1400 but stops at the end of the content, -1000.
  const std::pair<int, float> steps[] = {{4, -800}, {6, -800}, {1, -200}, {7, -1000}};
  for (const auto& [tab, x] : steps) {
    ScrollToItem(&view, tabs[tab], ScrollRectAutoMoveType::Horizontal);
    Advance(0.5);
    EXPECT_NEAR(view.Content().Anchored().x, x, 0.1f) << tab;
  }
}
