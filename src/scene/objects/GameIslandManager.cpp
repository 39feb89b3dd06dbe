/*
 * Sets up an object shown at any distance, giving it a scaled model if it has a row.
 */
#include "scene/objects/GameIslandManager.h"

#include "tables/TableMSeaIsland.h"

void Island::Init(const IslandParam& param) {
  GameObj::Init(param);
  islandId = param.islandId;
  isAlwaysShow = true;
  const auto* row = tableMSeaIslandDao.GetById(islandId);
  if (row) SetLook(ModelLook::OfScriptable(ModelId = row->modelId).Scaled(row->modelScale));
}
