/*
 * Declares the panel for the ship chosen in the dock. KraShipDetail holds the ship and spreads her
 * data over its own texts, a repeated KraShipPropBar and one KraShipSkill, which have no fields
 * for it beyond their widgets.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "protocol/Ref.h"
#include "ui/pictures/TextureKit.h"

class ShipData;
struct TableSeaAreaShipSkill;
namespace msg {
struct ShipPropValue;
}

// Two of a ship's properties side by side; the second may be missing.
class KraShipPropBar : public Component {
 public:
  // Either pointer may be null, and neither is kept after the call.
  void SetPropBar(const msg::ShipPropValue* prop1, const msg::ShipPropValue* prop2, bool showBackground);

 private:
  Ui<Text> propName1{this, "propName1"}, propValue1{this, "propValue1"};
  Ui<Text> propName2{this, "propName2"}, propValue2{this, "propValue2"};
  Ui<Node> middleSpr{this, "middleSpr"}, bgSpr{this, "bgSpr"};
};

// What she can do at sea.
class KraShipSkill : public Component {
 public:
  void InitSkill(const TableSeaAreaShipSkill& skill);

 private:
  Ui<TextureKit> skillIcon{this, "skillIcon"};
  Ui<Text> skillNameText{this, "skillNameText"}, skillDesText{this, "skillDesText"};
};

// The ship that is chosen in the dock.
class KraShipDetail : public Component {
 public:
  void SetShipDetail(const std::shared_ptr<ShipData>& ship);
  // Does nothing until a ship is set, so events may call it before that.
  void UpdateShipEnergy();
  void UpdateShipPropBar();

 private:
  void BuyFuel();

  Ui<Text> shipName{this, "shipName"}, energyText{this, "energyText"};
  Ui<Slider> energy{this, "energy"};
  Ui<Button> buyFuelBtn{this, "buyFuelBtn", &KraShipDetail::BuyFuel};
  Cell<KraShipPropBar> kraShipPropBar{this, "kraShipPropBar"};
  Ui<KraShipSkill> kraShipSkill{this, "kraShipSkill"};
  // Shared with the caller, so the Update methods see changes made to the same object.
  std::shared_ptr<ShipData> m_shipData;
};
