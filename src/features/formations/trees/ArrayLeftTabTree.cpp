/*
 * Fills the list of layouts from the player's role data. For each listed layout, Prepare gives the
 * cell its key, callback and rim, then UpdateData writes the contents. The rim follows the pressed
 * tab, while isFight follows the id from SetData.
 */
#include "features/formations/trees/ArrayLeftTabTree.h"

#include "data/player/PlayerRoleData.h"
#include "features/formations/adjust/BattleGrid.h"
#include "queries/TableFormationInfoBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/red_points/RedPointCheckMethod.h"

static Class<ArrayCell> arrayCellEntry{"ArrayCell"};
static Class<ArrayLeftTabTree> arrayLeftTabTreeEntry{"ArrayLeftTabTree"};

void LayoutShape::Show(const ArrayData& array) const {
  using enum theme::Paint;
  // A place is an index into the plates; PositionAt turns it into the position that the layout is
  // asked about.
  for (int place = 0; place < places.Count(); ++place)
    places[place].SetPaint(array.IsActiveSolt(battle_grid::PositionAt(place)) ? FilledGold : Well);
}

void ArrayCell::UpdateData(const ArrayData& array, bool isOn) {
  const bool isLocked = !array.isUnlock;
  const auto* row = TableFormationInfoBlo::GetFromationById(array.arrayId);
  nameText = isLocked ? array.arrayName : fmt::format("{} Lv{}", array.arrayName, array.CurLevel);
  lockItem.SetActive(isLocked);
  // With an empty openCost a level opens the layout, otherwise an item does.
  unlockText = !isLocked ? "" : array.openCost.empty() ? T("LevelUnlock", array.openLevel) : T("ItemUnlock");
  unlockText.SetActive(isLocked);
  isFight.SetActive(isOn);
  redPoint.SetActive(isLocked && row && RedPointCheckMethod::CheckBagForamtionItem(row));
  shape.Show(array);
  NoteUnlocked(array.isUnlock);
}

void ArrayLeftTabTree::Refresh() {
  const auto isListed = [this](const ArrayData& array) {
    // Locked layouts are listed only while isShowLockArray is set.
    return array.formationInManual == 1 && (array.isUnlock || isShowLockArray);
  };
  leftTabPrefab.Show(All(Role().arrays, isListed), [this](ArrayCell& cell, const auto& array) {
    Prepare(cell, array->arrayId);
    cell.UpdateData(*array, array->arrayId == lastArrayId);
  });
}
