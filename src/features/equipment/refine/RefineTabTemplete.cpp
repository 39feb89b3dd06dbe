/*
 * Ties a tab to the page above it and to a guid, from which the piece is looked up anew each time.
 */
#include "features/equipment/refine/RefineTabTemplete.h"

#include "data/player/PlayerRoleData.h"
#include "features/equipment/refine/RefinePage.h"

void RefineTabTemplete::InitTab(int64_t value) {
  guid = value;
  page = node.GetAbove<RefinePage>();
  node.SetActive(true);
  if (page && guid != 0) page->SetEquipInfo(guid);
}

std::shared_ptr<EquipData> RefineTabTemplete::Piece() const { return Role().GetEquipByGuid(guid, false); }
