/*
 * Describes this place as a block of two by two for the cameras, with its place id as uid.
 */
#include "battle/units/places/BattleBlockSolt.h"

#include "battle/cameras/CameraItems.h"

BlockItem BattleBlockSolt::GetBlockItem() const {
  BlockItem item;
  item.uid = ToFPId();
  item.col = col, item.row = row, item.camp = camp;
  item.width = item.height = 2;
  return item;
}
