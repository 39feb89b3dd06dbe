/*
 * Fills the furnace effect with pictures of one to three pieces.
 */
#include "features/equipment/refine/melting/RefineMeltingEffectControl.h"

#include "base/Log.h"
#include "queries/TableEquipmentBlo.h"

static Class<RefineMeltingEffectControl> refineMeltingEffectControlEntry{"RefineMeltingEffectControl"};

void RefineMeltingEffectControl::SetEquips(const std::vector<int>& equipIds) {
  // The row is the number of pieces and its entries are picture indexes: two pieces take 0 and 2
  // and leave the middle free.
  static const std::vector<size_t> places[] = {{}, {1}, {0, 2}, {0, 1, 2}};  // one piece melts in the middle
  for (const auto& picture : tkits) picture->node.SetActive(false);
  const size_t count = equipIds.size();
  // The pictures are already hidden here, so a count of 0 or above 3 leaves the furnace empty.
  if (count == 0 || count >= std::size(places)) return Log::Error("Error Count:{}", count);
  for (size_t i = 0; i < count; ++i) {
    TextureKit& picture = tkits[places[count][i]];
    picture.node.SetActive(true);
    if (const auto* row = TableEquipmentBlo::GetTableEquip(equipIds[i])) picture.SetMain(row->icon);
  }
}
