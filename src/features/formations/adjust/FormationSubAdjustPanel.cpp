/*
 * Shows the assisting heroes of a formation and which of their places are open. The layout's level
 * gives the number of open places and the layout itself the most it can ever have; ContentOf sorts
 * each position by these two limits. The same panel shows the player's own formation or, with a
 * level passed in, somebody else's.
 */
#include "features/formations/adjust/FormationSubAdjustPanel.h"

#include "queries/TableFormationInfoBlo.h"
#include "tables/TableTextBlo.h"

static Class<FormationSubAdjustPanel> formationSubAdjustPanelEntry{"FormationSubAdjustPanel"};

void FormationSubAdjustPanel::SetFormationData(std::shared_ptr<FormationData> formation, bool canOperateFormation) {
  curFormation = std::move(formation);
  isCanOperateFormation = canOperateFormation;
  // Without this, a formation shown earlier for another player would still decide the level.
  othersLevel.reset();
  RefreshFormationData();
}

void FormationSubAdjustPanel::ShowOthersFormation(std::shared_ptr<FormationData> formation, int arrayLv) {
  curFormation = std::move(formation);
  isCanOperateFormation = false;
  othersLevel = arrayLv;
  RefreshFormationData();
}

void FormationSubAdjustPanel::RefreshFormationData() {
  if (!curFormation) return;
  const int arrayId = curFormation->curArrayId;
  const auto* level =
      TableFormationInfoBlo::GetFormationLvInfo(arrayId, othersLevel.value_or(curFormation->CurArrayLv()));
  // If the level has no row, the player's own places all stay closed while another's are all
  // shown.
  const int open = FieldOr(level, &TableFormationLev::assistHeroNum, othersLevel ? cells.Count() : 0);
  // For others both limits are equal, so no place appears as locked.
  const int most = othersLevel ? open : TableFormationInfoBlo::GetMaxSubHeroNum(arrayId);
  for (FormationAdjustCell* cell : cells) cell->SetData(ContentOf(cell->Pos(), open, most));
}

FormationAdjustCell::Content FormationSubAdjustPanel::ContentOf(int pos, int open, int most) const {
  using enum FormationSubAdjustCellState;
  if (pos >= most) return {.lockedText = T("Formation_NoPlace")};
  // With 3 open of at most 4, positions 0 to 2 can hold heroes, 3 names its unlocking level and 4
  // has no place.
  if (pos >= open) {
    const auto* opener = TableFormationInfoBlo::GetFormationLvInfoByPos(curFormation->curArrayId, pos);
    return {.state = Locked, .lockedText = T("Array_Unlock", FieldOr(opener, &TableFormationLev::level, 0))};
  }
  const auto slot = curFormation->GetSubHeroByPos(pos);
  // A slot that belongs to a different position is treated as empty.
  const auto hero = slot && slot->pos == pos ? slot->battleHero : nullptr;
  return {.state = hero ? Normal : Empty, .hero = hero, .offersHeroes = isCanOperateFormation};
}

void FormationSubAdjustPanel::ExchangeInFormation(int from, int to) {
  const auto first = curFormation->GetSubHeroByPos(from), second = curFormation->GetSubHeroByPos(to);
  if (first) first->pos = to;
  // If both searches gave the same slot, this second write would send the hero straight back.
  if (second && second != first && second->battleHero) second->pos = from;
}
