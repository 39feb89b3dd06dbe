/*
 * Lets a scroll view act as a wheel that comes to rest on a whole number. Show sets the range and
 * the first choice; from then on OnFrame compares the view with the place it last put it, to tell
 * the player's movement from its own. Once the movement ends, it picks the nearest number, reports
 * it through selected and glides there.
 */
#include "features/team/targets/ScrollElastic.h"

#include "base/Clock.h"

static Class<WheelNumber> wheelNumberEntry{"WheelNumber"};
static Class<ScrollElastic> scrollElasticEntry{"ScrollElastic"};

void ScrollElastic::Show(int from, int to, int chosen) {
  first = from;
  pageNum = std::max(1, to - from + 1);
  page = std::clamp(chosen - from, 0, pageNum - 1);
  // For 1 to 60 the indices run from -3 to 62; those outside 0 to 59 stay blank.
  sourceObj.Show(std::views::iota(-kickNum, pageNum + kickNum), [this](WheelNumber& cell, int index) {
    cell.levelTxt = index < 0 || index >= pageNum ? "" : text::Of(first + index);
  });
  isNew = true;
}

// The first number lies at the top.
float ScrollElastic::PlaceOf(int number) const {
  // Of 60 numbers, index 0 gives 1 and index 59 gives 0. A single number would divide by zero.
  return pageNum < 2 ? 0 : 1 - static_cast<float>(number) / static_cast<float>(pageNum - 1);
}

int ScrollElastic::NearestPage(float position) const {
  if (pageNum < 2) return 0;
  const float exact = (1 - position) * static_cast<float>(pageNum - 1);
  // With four numbers, position 0.5 gives exactly 1.5, and ceil(1.0) picks index 1.
  return std::clamp(static_cast<int>(std::ceil(exact - 0.5f)), 0, pageNum - 1);  // half way is the lower one
}

bool ScrollElastic::IsLaidOut() { return rect->Content().Size().y > rect->Viewport().Size().y; }

void ScrollElastic::OnFrame() {
  constexpr float rounding = 0.002f;
  // Until the layout is there isNew stays set, so the jump to the first choice is not lost.
  if (pageNum < 2 || !IsLaidOut()) return;
  const float position = rect->Position().y;
  if (std::exchange(isNew, false)) {
    placed = PlaceOf(page);
  } else if (rect->IsDragging() || std::abs(position - placed) > rounding) {
    placed = position;
    isMoved = true;
    return;
  } else if (std::exchange(isMoved, false)) {
    page = NearestPage(position);
    selected(Chosen());
  }
  // Covers a share of the remaining way, at a setting of 4 and 0.02 s about 8%; the cap at 1
  // prevents overshooting after a long frame.
  placed = std::lerp(placed, PlaceOf(page), std::min(1.f, TheClock().delta * smooting));
  rect->SetPosition(Axis::Vertical, placed);
}

template ClassInfo& ClassInfo::Of<WheelNumber>();
template ClassInfo& ClassInfo::Of<ScrollElastic>();
