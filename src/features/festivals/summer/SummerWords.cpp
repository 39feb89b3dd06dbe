/*
 * Turns a prize and a remaining time into short texts, each empty when there is nothing to tell.
 */
#include "features/festivals/summer/SummerWords.h"

#include "base/Find.h"
#include "data/common/Currencies.h"
#include "data/common/Times.h"
#include "protocol/common.h"
#include "tables/ItemStrings.h"
#include "tables/TableTextBlo.h"

std::string SummerPrize(std::string_view key, std::string_view items) {
  const auto prize = First(CommonMethod::ParseItemBase(items));
  return prize ? T(key, CommonMethod::GetMoneyIconSprite(prize->id, prize->type), +prize->num) : "";
}

// Exactly zero already counts as over, as does a negative span.
std::string SummerTimeLeft(TimeSpan left) { return left > TimeSpan() ? CommonMethod::GetTimeStringTwo(left) : ""; }
