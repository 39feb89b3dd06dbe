/*
 * Finds a ship's model through two tables and has the base class load it.
 */
#include "features/auto_chess/views/CellShipLoadHelper.h"

#include "base/EnumText.h"
#include "tables/TableShip.h"
#include "tables/TableShipModel.h"

void CellShipLoadHelper::LoadModel() {
  const auto* ship = tableShipDao.GetById(shipId);
  const auto* look = ship ? tableShipModelDao.GetById(ship->modelId) : nullptr;
  if (look) SetModelScale(Vec3::one * 0.35f);
  // If either row is missing, id 0 is loaded and the scale stays untouched.
  Load(look ? look->ModelId : 0);
}

void CellShipLoadHelper::ResetModelLayer(std::string_view layerName) {
  CellModelLoadHelper::ResetModelLayer(text::FindEnum<layers::Layer>(layerName).value_or(layers::Default));
}
