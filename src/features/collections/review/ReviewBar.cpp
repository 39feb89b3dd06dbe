/*
 * Draws the worth of the collection against what the next step takes. RefreshBar takes the values
 * from PokedexReviewData, while Grow only animates the display and leaves that data alone.
 */
#include "features/collections/review/ReviewBar.h"

#include "features/collections/review/PokedexReviewData.h"
#include "queries/PokedexReviewDataBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/pages/PageManager.h"

static Class<ReviewBar> reviewBarEntry{"ReviewBar"};

void ReviewBar::RefreshBar() {
  const auto& data = PokedexReviewData::Instance();
  // Without a row for the step there is no total to compare with, so the bar keeps its last look.
  if (!PokedexReviewDataBlo::GetIntimacyRewardById(data.nextBarId)) return;
  ShowValue(static_cast<float>(data.barShowCurValue));
  showTotalValue = std::to_string(data.barShowTotalValue) + (data.isEnd ? T("IsFull") : "");
  selectEffect->SetActive(!data.isEnd && data.barShowCurValue >= data.barShowTotalValue);
}

void ReviewBar::ShowValue(float value) {
  const int total = PokedexReviewData::Instance().barShowTotalValue;
  shown = value;
  showValue = std::to_string(ToInt(value));
  // 60 of 120 fills half; a total of 0 would divide by zero and gives an empty bar.
  slider = total > 0 ? value / static_cast<float>(total) : 0;
}

Routine ReviewBar::Grow(int gain) {
  constexpr double barTime = 0.65;
  const float from = shown;
  const double start = TheClock().time;
  for (double passed = 0; passed < barTime; passed = TheClock().time - start) {
    ShowValue(from + static_cast<float>(gain * passed / barTime));
    co_await NextFrame();
  }
  // The last frame seldom falls exactly on the end, so the full gain is set here.
  ShowValue(from + static_cast<float>(gain));
}

void ReviewBar::OnClickBuff() { OpenPage("PokedexPrizePage"); }
