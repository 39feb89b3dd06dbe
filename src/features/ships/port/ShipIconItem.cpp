/*
 * Fills one ship's cell: picture, level, lock and fight mark. SetData draws it whole, while
 * Refresh takes the ship anew and redraws just the fight mark.
 */
#include "features/ships/port/ShipIconItem.h"

#include "ui/pictures/ShowPicture.h"

static Class<ShipIconItem> shipIconItemEntry{"ShipIconItem"};

void ShipIconItem::SetData(std::shared_ptr<ShipData> ship, Callback<void(ShipIconItem&)> onClick,
                           TextureType textureType) {
  data = std::move(ship);
  onClickFunc = std::move(onClick);
  node.SetActive(true);
  if (!data) return;
  ShowPicture(*shipIcon, textureType, data->shipIcon);
  SetLevel();
  IsFight();
}

void ShipIconItem::SetLevel() {
  shipLevel.SetActive(data->IsGet());
  // Levels count from 0 in the data and from 1 on screen, so level 0 reads as 1.
  shipLevel = data->level + 1;
  lockIamge.SetActive(!data->IsGet());
}

void ShipIconItem::Refresh(std::shared_ptr<ShipData> ship) {
  data = std::move(ship);
  IsFight();
}

template ClassInfo& ClassInfo::Of<ShipIconItem>();
