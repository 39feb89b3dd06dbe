/*
 * Fills a layout from its table row and answers which of its positions are free and how far
 * experience would raise it. None of the queries changes the layout.
 */
#include "data/formations/ArrayData.h"

#include "base/Numbers.h"
#include "queries/TableFormationInfoBlo.h"
#include "tables/TableTextBlo.h"

ArrayData::ArrayData(int arrayId)
    : arrayId(arrayId), battlePosList(TableFormationInfoBlo::GetIndexByFormationId(arrayId)) {
  const auto* row = TableFormationInfoBlo::GetFromationById(arrayId);
  // An unknown id keeps the defaults of the header, with empty texts and level 0.
  if (!row) return;
  arrayName = T(row->formationName);
  arrayDesc = T(row->desc);
  openLevel = row->openLevel;
  openCost = row->openCost;
  formationInManual = row->formationInManual;
}

void ArrayData::Unlock() {
  isUnlock = true;
  formationInManual = 1;
}

bool ArrayData::IsActiveSolt(int position) const {
  return std::ranges::find(battlePosList, position) != battlePosList.end();
}

std::vector<int> ArrayData::GetBattlePos(const std::vector<int>& taken) const {
  std::vector<int> free;
  std::ranges::copy_if(battlePosList, std::back_inserter(free),
                       [&](int position) { return std::ranges::find(taken, position) == taken.end(); });
  return free;
}

int ArrayData::GetAddLevel(const ArrayData& array, int exp, int& usedExp, float& percent) {
  const auto rows = TableFormationInfoBlo::GetFormationLvInfos(array.arrayId);
  int gained = 0;
  usedExp = 0;
  percent = 0;
  // The last row is left out, as no level follows it; experience beyond it is not counted as used.
  for (size_t i = 0; i + 1 < rows.size(); ++i) {
    const TableFormationLev& row = *rows[i];
    if (row.level < array.CurLevel) continue;
    // Experience already held lowers only the first step. With 30 held, steps of 100 and 200 and
    // 100 to spend, 70 go to the first and 30 remain: one level, all 100 used.
    const int need = row.upgradeExp - (row.level == array.CurLevel ? array.Exp : 0);
    if (exp < need) {
      usedExp += exp;
      // Once a level is gained the bar stays full; without one, 20 spent on 30 held of 100 give
      // 0.5.
      percent = gained > 0 ? 1 : static_cast<float>(Ratio(exp + array.Exp, row.upgradeExp));
      break;
    }
    usedExp += need;
    percent = 1;
    ++gained;
    exp -= need;
    if (exp == 0) break;
  }
  return gained;
}
