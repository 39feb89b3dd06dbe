/*
 * Copies a page built from the blank template under a canvas, fills its list with rows, and after
 * three frames compares the corners of the laid out parts. The parts are found by the names given
 * to their Ui members, so the row and page types serve as the list of parts that the template has
 * to have.
 */
#include "engine/drawing/Display.h"
#include "engine/layout/Canvas.h"
#include "engine/lists/InfiniteList.h"
#include "engine/templates/Template.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "kit/Play.h"

namespace {
struct MailRow : Component {
  Ui<Image> icon{this, "icon"};
  Ui<Text> title{this, "title"}, date{this, "date"};
  Ui<Button> open{this, "open"};
};
struct MailPage : Component {
  Ui<Text> title{this, "Title"};
  Ui<InfiniteList> rows{this, "scroll"};
  Ui<Button> all{this, "takeAll"};
};
static Class<MailPage> entry{"MailPage"};
struct BlankListTest : Play {};
}

TEST_F(BlankListTest, PartsOfARowStandBesideEachOther) {
  Node& canvas = MakeNode("canvas");
  Canvas::Blank(canvas);
  canvas.Add<Canvas>();
  auto& page = *Copy(*BlankTemplate("MailPage"), &canvas).Get<MailPage>();
  page.title = "Mails";
  // The range leaves out its end, so the items run from 1 to 99.
  page.rows.Show(std::views::iota(1, 100), [](MailRow& row, int item) {
    row.title = fmt::format("A letter from the harbour {}", item);
    row.date = "12:30";
  });
  Frames(3);
  if (const char* file = std::getenv("PICTURE")) EXPECT_TRUE(SavePicture(file));
  for (const Node* cell : page.rows->Cells()) {
    const auto* row = cell->Get<MailRow>();
    const auto icon = row->icon->node.rect->Corners(), title = row->title->node.rect->Corners(),
               open = row->open->node.rect->Corners(), all = cell->rect->Corners();
    // Corner 0 has the smallest x and y, corner 1 the largest y and corner 2 the largest x, so
    // each pair compares facing edges.
    EXPECT_LE(icon[2].x, title[0].x);
    EXPECT_LE(title[2].x, open[0].x);
    EXPECT_GE(open[0].y, all[0].y);
    EXPECT_LE(open[1].y, all[1].y);
  }
}
