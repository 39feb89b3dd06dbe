#pragma once
#include "features/formations/models/CellModelLoadHelper.h"

// Puts a ship's model into a cell of a list, and takes it out again.
class CellShipLoadHelper : public CellModelLoadHelper {
 public:
  CellShipLoadHelper(Node& anchor, LoadEventManager& loadEvents, std::string loadEventName,
                     Callback<void()> onModelLoadComplete = {})
      : CellModelLoadHelper(anchor, loadEvents, std::move(loadEventName), std::move(onModelLoadComplete), true) {}

  void SetData(int ship) { shipId = ship; }
  void LoadModel();  // the ship that is wanted now; the model stays if it is the same
  void ResetModelLayer(std::string_view layerName);

 private:
  int shipId = 0;
};
