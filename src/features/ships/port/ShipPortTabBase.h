#pragma once
#include "data/ships/ShipData.h"
#include "engine/templates/Ui.h"

// What the port tells of the chosen ship, beside her.
class ShipPortTabBase : public Component {
 public:
  void Show() { node.SetActive(true); }
  virtual void Hide() { node.SetActive(false); }
  void Refresh(std::shared_ptr<ShipData> ship) { data = std::move(ship); }
  void SetData(std::shared_ptr<ShipData> ship) {
    data = std::move(ship);
    InitData();
  }
  virtual void InitData() {}
  virtual void OnMoveRight() {}  // the panel goes

 protected:
  std::shared_ptr<ShipData> data;
};
