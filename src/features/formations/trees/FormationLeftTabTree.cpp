/*
 * Fills the list with the player's battle formations, keyed by formationId. The mark in a cell
 * follows isSelected in the data, while the rim that Prepare sets follows the pressed tab.
 */
#include "features/formations/trees/FormationLeftTabTree.h"

#include "data/common/Qualities.h"
#include "data/player/PlayerRoleData.h"
#include "tables/TableTextBlo.h"

static Class<FormationCell> formationCellEntry{"FormationCell"};
static Class<FormationLeftTabTree> formationLeftTabTreeEntry{"FormationLeftTabTree"};

void FormationCell::UpdateData(const FormationData& formation) {
  // Ids count from 1, letters from 0: formation 3 asks for index 2.
  spriteName = std::string(CommonMethod::GetABCD(formation.formationId - 1));
  heroCount = T("Formation_Heroes", formation.GetBattleHeroCount());
  markSprite.SetActive(formation.isSelected);
  lockItem.SetActive(!formation.isUnlcok);
  NoteUnlocked(formation.isUnlcok);
}

void FormationLeftTabTree::Refresh() {
  leftTabPrefab.Show(Role().battleFormations, [this](FormationCell& cell, const auto& formation) {
    Prepare(cell, formation->formationId);
    cell.UpdateData(*formation);
  });
}
