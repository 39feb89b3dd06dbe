/*
 * Opens the floating number over a ship and looks up where an effect sits on her.
 */
#include "features/open_sea/fights/ShipHit.h"

#include "features/open_sea/heads/KraHeads.h"
#include "scene/objects/KraShip.h"
#include "scene/world_ui/SceneUIManager.h"
#include "tables/TableCommonEffect.h"

void ShipHit::Show(KraShipObj& ship, float value, bool isHarmful) {
  SceneUIManager::Instance().OpenUI(&ship.Root(), false, "KraShipHit",
                                    KraShipHidArgs{.isHarmful = isHarmful, .bloodValue = value});
}

Vec3 ShipHit::OffsetOf(CommonEffectResId effect) {
  const auto* row = tableCommonEffectDao.GetById(std::to_underlying(effect));
  // An effect without a row gets a zero offset, so callers can scale the result unchecked.
  return row ? Vec3{row->posX, row->posY, row->posZ} : Vec3();
}
