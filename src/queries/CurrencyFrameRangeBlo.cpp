/*
 * Picks the frame for an amount from the ranges of its currency, or returns the caller's frame.
 */
#include "queries/CurrencyFrameRangeBlo.h"

#include "data/common/Qualities.h"

std::string_view CurrencyFrameRangeBlo::GetCurrencyFrame(int coinType, int64_t amount, std::string_view givenFrame,
                                                         bool isTipsFrame, bool circle) {
  const auto rows = tableCurrencyFrameRangeDao.GetByOneIndex(coinType);
  // This comes before the circle test, so a currency without rows keeps the given frame even for
  // circles.
  if (rows.empty()) return givenFrame;
  if (circle) return CommonMethod::GetFrameNameByItemQuality(5, true);
  if (amount < 0) return GetColorFrame(*rows.front(), isTipsFrame);
  // The last row has no upper limit here: its endIndex is not looked at.
  if (amount >= rows.back()->startIndex) return GetColorFrame(*rows.back(), isTipsFrame);
  for (const auto* row : rows.subspan(1)) {  // the first row only serves negative amounts
    if (row->startIndex <= amount && amount <= row->endIndex) return GetColorFrame(*row, isTipsFrame);
  }
  return givenFrame;
}
