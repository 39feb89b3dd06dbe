#pragma once
#include "tables/TableCurrencyFrameRange.h"

// Frames around amounts of a currency, which grow finer with the amount.
struct CurrencyFrameRangeBlo {
  static std::string_view GetCurrencyFrame(int coinType, int64_t amount, std::string_view givenFrame, bool isTipsFrame,
                                           bool circle);
  static std::string_view GetColorFrame(const TableCurrencyFrameRange& row, bool isTipsFrame) {
    return isTipsFrame ? row.tipColorFrame : row.colorFrame;
  }
};
