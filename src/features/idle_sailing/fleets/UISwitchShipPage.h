#pragma once
#include "base/Hold.h"
#include "data/ships/ShipData.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/Ref.h"
#include "ui/buttons/GraySwitch.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

namespace msg {
struct SCKraGetInfo;
}

enum class SwitchShipType { Default, KRAHangUp };

// What the ship is for: the voyage on the open sea, or a place in a fleet of idle sailing.
struct UISwitchShipPageParam {
  SwitchShipType switchType{};
  int shipIndexInFleet = 0;  // 0 the main ship, 1 the second
};

// A ship to choose.
class SwitchShipItem : public Component {
 public:
  struct Choice {
    Callback<void(int64_t guid)> pick{};  // none: she cannot be chosen
    Callback<void()> takeOut{};
    std::optional<int> energy{};  // her fuel
    int otherFleet = 0;           // whom she sails with already
  };
  void SetShipItem(const ShipData& ship, Choice offered);

 private:
  void Pick() { choice.pick(shipGuid); }
  void TakeOut() { choice.takeOut(); }

  Ui<TextureKit> shipIcon{this, "shipIcon"};
  Ui<Text> shipName{this, "shipName"}, shipLevel{this, "shipLevel"}, energyNum{this, "energyNum"};
  Ui<Text> usedInOtherFleet{this, "usedInOtherFleet"};
  Ui<Button> shipReady{this, "shipReady", &SwitchShipItem::Pick};
  Ui<Button> downShipBtnObj{this, "downShipBtnObj", &SwitchShipItem::TakeOut};
  Ui<Node> lockObj{this, "lockObj"};
  Needs<GraySwitch> graySwitchShip{this};
  Choice choice;
  int64_t shipGuid = 0;
};

// The ships of the player's fleet, to choose one.
class UISwitchShipPage : public QXPage {
 public:
  using Parameter = UISwitchShipPageParam;
  static Parameter Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void ShowForVoyage(const msg::SCKraGetInfo& info);
  void ChangeShip(int64_t guid);
  void ShowForFleet();
  void SetShip(int64_t guid);  // 0: none

  Cell<SwitchShipItem> shipItem{this, "shipItem"};
  Ui<Node> noShips{this, "noShips"};
  Hold voyage;  // goes on with the chosen ship
};
