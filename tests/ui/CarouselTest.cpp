/*
 * Plays with the cards of an EnhanceScrollView by click, press and drag, and checks which card
 * comes to the centre. The cards note in `chosen` what the view tells them, Open shows a page with
 * the wanted number of cards and lets 0.3 s pass, and Chosen reads the notes back as logical
 * indices. The last test sets up a view without Open's Show call and looks at two tuning
 * components instead.
 */
#include <gmock/gmock.h>

#include "engine/drawing/Display.h"
#include "kit/game/Paged.h"
#include "ui/pages/QXPage.h"
#include "ui/scrolling/DrageEllipse.h"
#include "ui/scrolling/EnhanceScrollTest.h"

namespace {
struct PortCard : EnhanceItem {
  Ui<Text> name{this, "name"};
  bool chosen = false;
  void SetSelectState(bool isCenter) override { chosen = isCenter; }
};

struct PortsPage : QXPage {
  Ui<Text> title{this, "title"};
  Ui<EnhanceScrollView> ports{this, "ports"};
};
PageClass<PortsPage> entry{"PortsPage"};

struct Carousel : Paged {
  using Track = EnhanceScrollView::TrackType;

  EnhanceScrollView& Open(int count, Track track = Track::Ellipse, int start = 0) {
    OpenPage("PortsPage");
    auto& view = *PageManager::Instance().GetPage<PortsPage>()->ports;
    view.trackShape = track;
    view.Show(
        std::views::iota(0, count), [](PortCard& card, int port) { card.name = fmt::format("Port {}", port); }, start);
    Advance(0.3);
    return view;
  }
  static std::vector<int> Chosen(const EnhanceScrollView& view) {
    std::vector<int> chosen;
    for (const auto& card : view.Items()) {
      if (card->node.Get<PortCard>()->chosen) chosen.push_back(card->LogicIndex());
    }
    return chosen;
  }
};
}

TEST_F(Carousel, EveryCardCanBeBroughtToTheCentreFromEveryOther) {
  for (const Track track : {Track::Ellipse, Track::Line, Track::ParaCurve}) {
    for (const int count : {2, 4, 5}) {
      auto& view = Open(count, track);
      const Vec3 centre = view.GetCurEnhanceItem()->node.LocalPosition();
      // Indices beyond the count are skipped, so two cards are asked for in the order 1, 0, 1, 0.
      for (const int index : {1, 3, 0, 4, 2, 1, 0}) {
        if (index >= count) continue;
        if (index == 2) {  // a page may forget which one it was
          // The old card is told by hand that it has left the centre, because the view is about to
          // forget it and Chosen must name card 2 alone after the click.
          view.GetCurEnhanceItem()->SetSelectState(false);
          view.ResetCurItem();
        }
        view.Items()[index]->OnClickEnhanceItem(false);
        EXPECT_NEAR(view.Items()[index]->node.LocalPosition().x, centre.x, 0.5f) << count << " cards, " << index;
        EXPECT_EQ(Chosen(view), std::vector{index});
      }
    }
  }
}

TEST_F(Carousel, AClickTakesItsTimeByTheWayAndHoldsOthersBack) {
  // Start index 99 does not exist among five cards, and the view falls back to card 0.
  auto& view = Open(5, Track::Ellipse, 99);
  if (const char* file = getenv("PICTURE")) SavePicture(file);
  EXPECT_EQ(view.GetCurItemIndex(), 0);
  view.Items()[2]->OnClickEnhanceItem(true);
  Advance(0.3);
  // This comes 0.3 s into the way from card 0 to card 2, so it must be ignored: at 0.45 s card 2
  // is chosen and not a neighbour.
  view.OnBtnLeftClick();
  EXPECT_FALSE(view.CanChangeItem());
  Advance(0.15);
  EXPECT_EQ(Chosen(view), std::vector{2});
  EXPECT_EQ(view.node.Children().back(), &view.Items()[2]->node);

  Press(*view.Items()[3]);
  Advance(0.25);
  EXPECT_EQ(Chosen(view), std::vector{3});
}

TEST_F(Carousel, ADragEndsOnTheNearestCard) {
  auto& view = Open(4);
  // Four cards lie a quarter apart, with card 0 at 0.25 and card 1 at 0.5. A drag of 100 falls
  // back to the first value, one of 220 goes on to the second.
  EXPECT_FLOAT_EQ(view.Value(), 0.25f);
  const Vec2 from = CenterOf(view.GetCurEnhanceItem()->node);
  Drag(from, from + Vec2{100, 0});
  Advance(0.3);
  EXPECT_FLOAT_EQ(view.Value(), 0.25f);
  Drag(from, from + Vec2{220, 0});
  Advance(0.3);
  EXPECT_FLOAT_EQ(view.Value(), 0.5f);
  EXPECT_EQ(Chosen(view), std::vector{1});
}

TEST_F(Carousel, ADragThatIsCutShortHoldsNoCardBack) {
  auto& pages = PageManager::Instance();
  // A drag is cut either by hiding the UI for two frames or by opening the page anew. The finger
  // is lifted only afterwards, and card 1 must still answer a press.
  const std::function<void()> cuts[] = {[&] { pages.HideUI(), Frames(2), pages.ShowUI(); }, [&] { Open(4); }};
  for (const auto& cut : cuts) {
    auto& view = Open(4);
    const Vec2 from = CenterOf(view.GetCurEnhanceItem()->node);
    Down(from);
    Move(from + Vec2{30, 0});
    cut();
    Up(from + Vec2{30, 0});
    Advance(0.5);
    Press(*view.Items()[1]);
    Advance(0.5);
    EXPECT_EQ(Chosen(view), std::vector{1});
  }
}

TEST_F(Carousel, ItsTuningAidsNameTheCardsAndDrawTheTrack) {
  Node& bench = MakeNode("bench", &Open(0).node);
  auto& view = MakeNode("scrollView", &bench).Add<EnhanceScrollView>();
  view.allItemCount = 4;
  bench.Add<EnhanceScrollTest>();
  bench.Add<DrageEllipse>();
  Frames(1);
  EXPECT_EQ(view.GetCurEnhanceItem()->node.Name(), "0_0.25");
  view.SetRValue(30, 70);
  Frames(1);
  const auto& points = bench.Get<LineRenderer>()->Points();
  ASSERT_EQ(points.size(), 360u);
  // Points 0 and 180 lie opposite each other, 2 × 70 = 140 apart, and points 90 and 270 are 2 × 30
  // = 60 apart. SetRValue thus takes the upright radius first.
  EXPECT_NEAR(points[0].x - points[180].x, 140, 0.01f);
  EXPECT_NEAR(points[90].y - points[270].y, 60, 0.01f);
}
