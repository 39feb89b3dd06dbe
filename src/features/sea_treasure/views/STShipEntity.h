#pragma once
#include "features/union_fight/views/entities/UFShipEntity.h"

// A ship in the size that the treasure map has them in.
class STShipEntity : public UFShipEntity {
 public:
  void OnStart() override { node.SetLayerBelow(layers::Models); }  // where taps look for it

 protected:
  float ScaleOf(const TableShipModel& look) const override;
};
