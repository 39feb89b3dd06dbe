#pragma once
#include "engine/nodes/Node.h"

// How much room a model takes on its turntable.
class ModelFraming {
 public:
  explicit ModelFraming(const Node& model);

  void Place(Node& turntable, const Area& area) const;   // so that the model fills the middle of the area
  float BestTurn() const { return isLong ? -55 : -12; }  // from facing the player: a ship shows its side

 private:
  float bottom = 0, top = 2, radius = 0.5f;  // of a figure, for a model that shows nothing
  bool isLong = false;
};
