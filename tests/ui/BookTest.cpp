/*
 * A book is leafed through by dragging its corners and by an automatic hand, and the texts on
 * screen tell which pages lie open. The fixture shows six numbered pages, counts finished turns in
 * flips and keeps the hand from starting by itself. The first page lies alone on the right, and
 * after it two pages show at a time. Tests let the turn run its time before they read the texts,
 * except where they break into it on purpose.
 */
#include <gmock/gmock.h>

#include "engine/drawing/Display.h"
#include "kit/game/Paged.h"
#include "ui/book/AutoFlipStandlone.h"
#include "ui/pages/QXPage.h"

using testing::UnorderedElementsAre;

namespace {
struct Sheet : Component {
  Ui<Text> text{this, "text"};
};

struct AtlasPage : QXPage {
  Ui<BookStandLone> book{this, "book"};
};
PageClass<AtlasPage> entry{"AtlasPage"};

struct Book : Paged {
  Handle<BookStandLone> book;
  Handle<AutoFlipStandlone> hand;
  int flips = 0;

  void SetUp() override {
    Paged::SetUp();
    OpenPage("AtlasPage");
    book = PageManager::Instance().GetPage<AtlasPage>()->book;
    book->Show(std::views::iota(0, 6), [](Sheet& sheet, int page) { sheet.text = fmt::format("Sea chart {}", page); });
    book->OnFlip.Add([this] { ++flips; });
    hand = book->node.Add<AutoFlipStandlone>();
    hand->AutoStartFlip = false;
    hand->AnimationFramesCount = 10;
    hand->PageFlipTime = hand->TimeBetweenPages = 0.3f;
    Frames(1);
  }
  // The points are offsets from the middle of the book, so the sign of x tells the side. The
  // fraction i / 5 is 1 at the fifth of the twenty steps. A picture is taken only if the
  // environment variable of that name holds a file, and while the finger is still down, so that it
  // shows the bent leaf. The 0.3 s at the end let the leaf fall.
  void Pull(Vec2 from, Vec2 to, const char* picture = nullptr) {
    const Vec2 middle = CenterOf(book->node);
    Down(middle + from);
    for (int i = 1; i <= 20; ++i) {
      Move(middle + Lerp(from, to, static_cast<float>(i) / 5));
      Frames(1);
    }
    if (const char* file = picture ? getenv(picture) : nullptr) SavePicture(file);
    Up(middle + to);
    Advance(0.3);
  }
};
}

TEST_F(Book, ALeafFallsToTheSideThatItsCornerIsNearer) {
  // The corner is let go at x = 60, still right of the spine, so the leaf falls back. Let go at
  // -60 it falls to the left and opens pages 1 and 2.
  Pull({300, -120}, {60, -20}, "PICTURE");
  EXPECT_THAT(Texts(), UnorderedElementsAre("Sea chart 0"));
  Pull({300, -120}, {-60, -20});
  EXPECT_THAT(Texts(), UnorderedElementsAre("Sea chart 1", "Sea chart 2"));
  EXPECT_EQ(book->currentPage, 2);
  EXPECT_NEAR(CenterOf(*book->GetCurrentChapterSection()).x - CenterOf(book->node).x, 170, 0.5f);
  Pull({-300, -120}, {60, -20}, "PICTURE2");
  Pull({-300, -120}, {60, -20});  // there is nothing before the first page
  EXPECT_THAT(Texts(), UnorderedElementsAre("Sea chart 0"));
  // One turn forward and one back: neither the leaf that fell back nor the pull before the first
  // page counts.
  EXPECT_EQ(flips, 2);
}

TEST_F(Book, ItIsLeafedThroughToItsEndAndTakesOneRequestAtATime) {
  hand->StartFlipping();
  // Six pages take three turns, 0 to 2 to 4 to 6. With 0.3 s for a turn and 0.3 s between turns
  // they fit well into three seconds.
  Advance(3);
  EXPECT_EQ(book->currentPage, 6);
  EXPECT_EQ(flips, 3);
  hand->FlipRightPage();
  EXPECT_FALSE(hand->GetIsFlipping());
  hand->FlipLeftPage();
  // The second request comes while the first turn runs and is dropped, so the book goes back from
  // 6 to 4 and shows pages 3 and 4. Had it been queued, 1 and 2 would lie open.
  hand->FlipLeftPage();
  EXPECT_TRUE(Until([&] { return !hand->GetIsFlipping(); }));
  EXPECT_THAT(Texts(), UnorderedElementsAre("Sea chart 3", "Sea chart 4"));
}

TEST_F(Book, NewPagesInTheMiddleOfATurnEndItAndLeaveTheBookUsable) {
  hand->FlipRightPage();
  // Two frames are too few to finish the turn, so Show replaces the pages while a leaf is in the
  // air. The new turn below proves that the hand is not left waiting for the old one.
  Frames(2);
  book->Show(std::views::iota(0, 4), [](Sheet& sheet, int page) { sheet.text = fmt::format("Star chart {}", page); });
  Advance(1);
  EXPECT_EQ(book->GetCurrentChapterSection()->Parent()->Parent(), &book->node);  // under no mask
  hand->FlipRightPage();
  Advance(1);
  EXPECT_THAT(Texts(), UnorderedElementsAre("Star chart 1", "Star chart 2"));
}

TEST_F(Book, AChosenPageStaysShownAlsoInANewChapter) {
  // From here on single pages are chosen, and the one asked for is the only one that shows, going
  // forward as well as back.
  hand->OnePageFlipLeftPage(0, false, false, false);
  for (const int page : {4, 1, 5}) {
    hand->OnePageFlipLeftPage(page, true, false, false);
    Advance(1);
    EXPECT_EQ(book->currentPage, page);
    EXPECT_THAT(Texts(), UnorderedElementsAre(fmt::format("Sea chart {}", page)));
  }

  // The handle turns empty when its node is destroyed, which shows at the end that the old
  // chapter's page was not merely hidden.
  const Handle<Node> old = book->GetCurrentChapterSection();
  book->pageCount = 2;
  book->UpdateItem = [](Node& page, int index, int version) {
    page.Get<Sheet>()->text = fmt::format("Set {}, page {}", version, index);
  };
  book->InitPages();
  hand->OnePageFlipLeftPage(1, true, false, true);
  Frames(3);
  if (const char* file = getenv("PICTURE3")) SavePicture(file);
  // Three frames into the turn the old page and the new one are both in sight. The version in the
  // text tells them apart.
  EXPECT_THAT(Texts(), UnorderedElementsAre("Sea chart 5", "Set 2, page 1"));
  book->node.SetActive(false);  // in the middle of the turn
  book->node.SetActive(true);
  Frames(1);
  EXPECT_THAT(Texts(), UnorderedElementsAre("Set 2, page 1"));
  EXPECT_FALSE(old);
  EXPECT_FALSE(hand->GetIsFlipping());
}
