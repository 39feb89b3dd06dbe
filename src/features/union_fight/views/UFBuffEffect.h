#pragma once
#include "engine/nodes/Component.h"
#include "features/union_fight/units/UFBuffCollection.h"

// On the node of an effect that wants to know which buff it shows.
class UFBuffEffect : public Component {
 public:
  virtual void SetData(const UFBuffInfo&) {}
};
