#include "queries/TableTipWordBlo.h"

#include "base/Random.h"
#include "framework/language/LanguageTool.h"
#include "tables/TableTipWord.h"

std::string TableTipWordBlo::GetRandomTip() {
  const auto tips = tableTipWordDao.CacheList();
  if (tips.empty()) return LanguageTool::GetTextNoUpdate(1001);
  return std::string(tips[Random::Int(0, static_cast<int>(tips.size()))]->word);
}
