/*
 * Checks the page that BlankTemplate lays out for a component from the widgets it declares. The
 * fixture copies that template onto a canvas, and the tests compare the rectangles of the widgets
 * on the screen: they must not overlap, must stay within 1280 by 720 and must keep their order
 * from top to bottom. Rows added later and the readable form of widget names are checked as well.
 */
#include "engine/widgets/BlankLayout.h"

#include "engine/layout/Canvas.h"
#include "engine/layout/Rebuild.h"
#include "engine/templates/Class.h"
#include "engine/templates/Template.h"
#include "engine/text/Text.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Slider.h"
#include "kit/Play.h"

namespace {
struct BlankPage : Component {
  Ui<Text> title{this, "Title"}, unused{this, "unused"}, story{this, "story"};
  Ui<Button> ok{this, "Buttons/ok"}, cancel{this, "Buttons/cancel"};
  Ui<Slider> volume{this, "volume"};
  Ui<Node> rows{this, "rows"};
  UiList<Image> icons{this, "icons", 40};
  UiList<Button> many{this, "many", 60};
};
// Registers the component under the name by which the fixture asks for its template.
static Class<BlankPage> entry{"BlankPage"};

struct BlankLayoutTest : Play {
  Node& canvas = MakeNode("canvas");
  BlankPage* page = nullptr;

  BlankLayoutTest() {
    Canvas::Blank(canvas);
    canvas.Add<Canvas>();
    page = Copy(*BlankTemplate("BlankPage"), &canvas).Get<BlankPage>();
  }

  // Corners 0 and 2 lie opposite each other, lower left and upper right, so their difference is
  // the size.
  static Area OnScreen(const Node& node) {
    const auto corners = node.rect->Corners();
    return {corners[0].x, corners[0].y, corners[2].x - corners[0].x, corners[2].y - corners[0].y};
  }
  // Areas that merely touch do not overlap: one that ends at 100 and one that begins at 100 fail
  // the test of 100 > 100.1.
  static bool Overlap(const Area& a, const Area& b) {
    return a.x + a.width > b.x + 0.1f && b.x + b.width > a.x + 0.1f && a.y + a.height > b.y + 0.1f &&
           b.y + b.height > a.y + 0.1f;
  }
};
}

TEST_F(BlankLayoutTest, NothingLiesOnTopOfAnotherOrOutsideOfTheScreen) {
  page->title = "A title";
  page->story = "A story that is so long that it does not fit into one line of the page, whatever its letters are.";
  Frames(1);
  std::vector<Node*> widgets{&page->title->node, &page->story->node, &page->ok->node, &page->cancel->node,
                             &page->volume->node};
  for (const auto& icon : page->icons) widgets.push_back(&icon->node);
  for (const auto& button : page->many) widgets.push_back(&button->node);
  for (size_t i = 0; i < widgets.size(); ++i) {
    const Area area = OnScreen(*widgets[i]);
    EXPECT_TRUE(area.x >= 0 && area.y >= 0 && area.Max().x <= 1280 && area.Max().y <= 720) << widgets[i]->Path();
    // Widgets squeezed to nothing would pass the other checks, so a minimum height is asked for.
    EXPECT_GT(area.height, 10) << widgets[i]->Path();
    // Only earlier widgets are compared, which covers each pair once.
    for (size_t j = 0; j < i; ++j) {
      EXPECT_FALSE(Overlap(area, OnScreen(*widgets[j]))) << widgets[i]->Path() << " on " << widgets[j]->Path();
    }
  }
  // Y grows upwards, so the larger value is the higher place.
  EXPECT_GT(OnScreen(page->title->node).y, OnScreen(page->story->node).y);
  EXPECT_GT(OnScreen(page->story->node).y, OnScreen(page->ok->node).y);

  const Area before = OnScreen(page->cancel->node);
  RebuildNow(*page->node.rect);
  EXPECT_EQ(OnScreen(page->cancel->node), before) << "a second time moves nothing";
}

TEST_F(BlankLayoutTest, CopiesLieBesideEachOtherToo) {
  std::vector<Node*> rows;
  for (int i = 0; i < 2; ++i) {
    rows.push_back(&MakeNode("row", page->rows));
    Button::Blank(*rows.back());
    rows.back()->Add<Button>();
  }
  // The rows were added after the page was built and need frames to be laid out.
  Frames(2);
  EXPECT_FALSE(Overlap(OnScreen(*rows[0]), OnScreen(*rows[1])));
  EXPECT_FALSE(Overlap(OnScreen(*rows[0]), OnScreen(page->ok->node)));
}

TEST_F(BlankLayoutTest, APlayerReadsNamesNotIdentifiers) {
  // The word for a button is dropped at either end, but kept where nothing else would be left.
  // Capitals begin a new word and underscores become spaces.
  const std::pair<const char*, const char*> names[] = {{"claimBtn", "Claim"},          {"BtnOK", "OK"},
                                                       {"btn_turn_back", "Turn back"}, {"Button", "Button"},
                                                       {"fullScreen", "Full Screen"},  {"", ""}};
  for (const auto& [name, readable] : names) EXPECT_EQ(ReadableName(name), readable);
}
