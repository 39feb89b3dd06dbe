#pragma once
#include "data/ships/ShipData.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/TextureKit.h"

// A ship in a list.
class ShipItem : public Component {
 public:
  void SetData(std::shared_ptr<ShipData> ship);  // with her name; lock and choice stay as they are
  void SetData(std::shared_ptr<ShipData> ship, Callback<void(ShipItem&)> onClick);
  void IsSelect(bool isSelect);
  const std::shared_ptr<ShipData>& GetShipData() const { return data; }

 private:
  void OnClickShip() { onClickFunc(*this); }
  void ShowShip();

  Ui<TextureKit> shipIcon{this, "shipIcon"};
  Ui<Text> shipNameText{this, "shipNameText"};
  Ui<Node> select{this, "select"}, mask{this, "mask"}, locked{this, "locked"};
  Ui<Button> button{this, "button", &ShipItem::OnClickShip};
  std::shared_ptr<ShipData> data;
  Callback<void(ShipItem&)> onClickFunc;
};
extern template ClassInfo& ClassInfo::Of<ShipItem>();
