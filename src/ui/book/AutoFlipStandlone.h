#pragma once
#include "ui/book/BookStandLone.h"

// Turns the pages of a book as a finger would: through the whole book, by one leaf, or to a chosen page.
class AutoFlipStandlone : public Component {
 public:
  Setting<FlipModeStandLone> Mode{this, "Mode"};  // of the run through the book
  Setting<bool> AutoStartFlip{this, "AutoStartFlip", true};
  Setting<float> PageFlipTime{this, "PageFlipTime", 1.f}, TimeBetweenPages{this, "TimeBetweenPages", 1.f};
  Setting<float> DelayBeforeStarting{this, "DelayBeforeStarting"};
  Setting<int> AnimationFramesCount{this, "AnimationFramesCount", 40};
  Setting<float> onePageX1{this, "onePageX1", 0.9f}, onePageH{this, "onePageH", 0.9f};  // of the book's half
  Maybe<BookStandLone> ControledBook{this, "ControledBook"};                            // else that of the same node

  void StartFlipping();

  // Nothing while an earlier one of these is under way.
  void FlipRightPage();
  void FlipLeftPage();
  void OnePageFlipLeftPage(int index, bool isNeedTween, bool isNeedFlag, bool isChangeChapter);
  bool GetIsFlipping() const { return isFlipping; }
  void PageFlipped() { isFlipping = false; }

  void OnStart() override;
  void OnDisable() override { PageFlipped(); }
  static void Blank(Node& node) { BookStandLone::Blank(node); }

 private:
  // The corner's way: an arch from one lower corner of the book to the other.
  struct Arch {
    Vec2 from;  // seen from `top`
    float top;
    Vec2 At(float part) const;
  };

  BookStandLone& Book();
  bool CanTurn(FlipModeStandLone direction);
  Arch ArchOf(FlipModeStandLone direction, Vec2 reach = {0.9f, 0.9f});
  void Request(FlipModeStandLone direction);
  void Turn(FlipModeStandLone direction);
  Routine Lead(Arch arch, void (BookStandLone::*follow)(Vec2));
  Routine FlipToEnd();

  bool isFlipping = false, hearsBook = false;
  Running leading;
};
extern template ClassInfo& ClassInfo::Of<AutoFlipStandlone>();
