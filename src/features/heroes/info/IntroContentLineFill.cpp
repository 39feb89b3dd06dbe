/*
 * Compares the text's height on each late frame and lays the lines anew only when it has changed.
 */
#include "features/heroes/info/IntroContentLineFill.h"

static Class<IntroContentLineFill> introContentLineFillEntry{"IntroContentLineFill"};

void IntroContentLineFill::OnLateFrame() {
  const float height = content->PreferredHeight();
  if (std::exchange(contentHeight, height) == height) return;
  // The range below stops before count: a height of 135 at a spacing of 27 gives 6, so five lines.
  const int count = std::max(ToInt(height / *lineSpace) + 1, *lineDefaultCount);
  introContentLinePrefab.Show(std::views::iota(1, count), [this](Plate& line, int number) {
    line.node.rect->SetAnchored({0, *lineUpperBorder - *lineSpace * static_cast<float>(number)});
  });
}
