#include "features/ships/cards/ShipItem.h"

#include "ui/pictures/ShowPicture.h"

static Class<ShipItem> shipItemEntry{"ShipItem"};

void ShipItem::ShowShip() {
  node.SetActive(true);
  ShowPicture(*shipIcon, TextureType::SHIP, data->shipIcon);
}

void ShipItem::SetData(std::shared_ptr<ShipData> ship) {
  data = std::move(ship);
  if (!data) return;
  ShowShip();
  shipNameText = std::string(data->shipName);
}

void ShipItem::SetData(std::shared_ptr<ShipData> ship, Callback<void(ShipItem&)> onClick) {
  data = std::move(ship);
  onClickFunc = std::move(onClick);
  if (!data) return;
  ShowShip();
  locked.SetActive(!data->IsGet());
  IsSelect(false);
}

void ShipItem::IsSelect(bool isSelect) {
  select.SetActive(isSelect);
  mask.SetActive(!isSelect);
}

template ClassInfo& ClassInfo::Of<ShipItem>();
