#include "ui/book/AutoFlipStandlone.h"

using enum FlipModeStandLone;

static Class<AutoFlipStandlone> autoFlipStandloneEntry{"AutoFlipStandlone",
                                                       {{"StartFlipping", &AutoFlipStandlone::StartFlipping},
                                                        {"FlipRightPage", &AutoFlipStandlone::FlipRightPage},
                                                        {"FlipLeftPage", &AutoFlipStandlone::FlipLeftPage}}};

BookStandLone& AutoFlipStandlone::Book() {
  if (!ControledBook) ControledBook = &node.GetOrAdd<BookStandLone>();
  if (!std::exchange(hearsBook, true)) ControledBook->OnFlip.Add({this, &AutoFlipStandlone::PageFlipped});
  return *ControledBook;
}

void AutoFlipStandlone::OnStart() {
  if (AutoStartFlip) StartFlipping();
}

Vec2 AutoFlipStandlone::Arch::At(float part) const {
  const float side = 1 - 2 * part;
  return {top + from.x * side, from.y * side * side};
}

AutoFlipStandlone::Arch AutoFlipStandlone::ArchOf(FlipModeStandLone direction, Vec2 reach) {
  const Vec2 left = Book().EndBottomLeft(), right = Book().EndBottomRight();
  const float half = (right.x - left.x) / 2 * reach.x;
  return {{direction == RightToLeft ? half : -half, -std::abs(right.y) * reach.y}, (right.x + left.x) / 2};
}

bool AutoFlipStandlone::CanTurn(FlipModeStandLone direction) {
  return direction == RightToLeft ? Book().currentPage < Book().TotalPageCount() : Book().currentPage > 0;
}

Routine AutoFlipStandlone::Lead(Arch arch, void (BookStandLone::*follow)(Vec2)) {
  const int steps = std::max(*AnimationFramesCount, 2);  // one would leave the corner where it began
  for (int step = 0; step < steps; ++step) {
    (Book().*follow)(arch.At(Ratio(step, steps)));
    co_await Seconds(PageFlipTime / static_cast<float>(steps));
    if (Book().IsTurning()) continue;
    PageFlipped();  // the book has dropped the turn, and tells nobody
    co_return;
  }
  Book().AfterUpdatePosition();
  Book().ReleasePage();
}

void AutoFlipStandlone::Turn(FlipModeStandLone direction) {
  const Arch arch = ArchOf(direction);
  const bool forwards = direction == RightToLeft;
  leading.Stop();
  if (forwards) {
    Book().DragRightPageToPoint(arch.At(0));
  } else {
    Book().DragLeftPageToPoint(arch.At(0));
  }
  if (!Book().IsTurning()) return;
  leading = Run(Lead(arch, forwards ? &BookStandLone::UpdateBookRTLToPoint : &BookStandLone::UpdateBookLTRToPoint));
}

void AutoFlipStandlone::Request(FlipModeStandLone direction) {
  if (isFlipping || !IsActive() || !CanTurn(direction)) return;
  Turn(direction);
  isFlipping = Book().IsTurning();
}

void AutoFlipStandlone::FlipRightPage() { Request(RightToLeft); }
void AutoFlipStandlone::FlipLeftPage() { Request(LeftToRight); }

void AutoFlipStandlone::StartFlipping() { Run(FlipToEnd()); }

Routine AutoFlipStandlone::FlipToEnd() {
  co_await Seconds(DelayBeforeStarting);
  while (CanTurn(Mode)) {
    Turn(Mode);
    co_await Seconds(TimeBetweenPages);
    co_await Until([this] { return !Book().IsTurning(); });  // only then does the book know its page
  }
}

void AutoFlipStandlone::OnePageFlipLeftPage(int index, bool isNeedTween, bool isNeedFlag, bool isChangeChapter) {
  if (Book().currentPage < 0) Book().ResetCurPage();
  if (!isNeedTween || !IsActive()) return Book().OnePageDragLeftPageNoTween(index, isNeedFlag, isChangeChapter);
  if (isFlipping) return;
  const Arch arch = ArchOf(LeftToRight, {onePageX1, onePageH});
  leading.Stop();
  Book().OnePageDragLeftPageToPoint(arch.At(0), index, isChangeChapter);
  isFlipping = Book().IsTurning();
  if (!isFlipping) return;
  Book().isChangeChapter = isChangeChapter;
  Book().BeforeUpdatePosition();
  leading = Run(Lead(arch, &BookStandLone::UpdateBookLTRToPointCopy));
}

template ClassInfo& ClassInfo::Of<AutoFlipStandlone>();
