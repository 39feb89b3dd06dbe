/*
 * Picks one random tip from the table, or a fixed language text when the table is empty.
 */
#include "queries/TableTipWordBlo.h"

#include "base/AnyOf.h"
#include "framework/language/LanguageTool.h"
#include "tables/TableTipWord.h"

std::string TableTipWordBlo::GetRandomTip() {
  const auto tips = tableTipWordDao.CacheList();
  if (tips.empty()) return LanguageTool::GetTextNoUpdate(1001);
  return std::string(AnyOf(tips)->word);
}
