/*
 * Declares a cell that shares ownership of its ship and reports clicks by handing itself to the
 * callback given in SetData. The page uses that to read the ship back from the cell and to mark
 * the chosen one.
 */
#pragma once
#include "data/ships/ShipData.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/TextureKit.h"

// A ship in the port's list.
class ShipIconItem : public Component {
 public:
  void SetData(std::shared_ptr<ShipData> ship, Callback<void(ShipIconItem&)> onClick, TextureType textureType);
  void Refresh(std::shared_ptr<ShipData> ship);
  // Needs a ship to be set, as it reads data directly.
  void SetLevel();
  void IsSelect(bool isSelect) { select.SetActive(isSelect); }
  // Having no ship counts as not fighting, so this may be called on an empty cell.
  void IsFight() { fightImage.SetActive(data && data->IsFight()); }
  const std::shared_ptr<ShipData>& GetShipData() const { return data; }

 private:
  void OnClickIcon() { onClickFunc(*this); }

  Ui<Node> select{this, "select"}, fightImage{this, "fightImage"}, lockIamge{this, "lockIamge"};
  Ui<TextureKit> shipIcon{this, "shipIcon"};
  Ui<Text> shipLevel{this, "shipLevel"};
  Ui<Button> button{this, "button", &ShipIconItem::OnClickIcon};
  std::shared_ptr<ShipData> data;
  Callback<void(ShipIconItem&)> onClickFunc;
};
extern template ClassInfo& ClassInfo::Of<ShipIconItem>();
