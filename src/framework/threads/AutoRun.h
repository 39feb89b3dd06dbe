#pragma once
#include "engine/nodes/Component.h"

// Sends the player's character to every NPC of the fields and cities, one after another, from the login on. Put into a
// scene by those who want to see whether all ways are open.
class AutoRun : public Component {
 public:
  int Target() const { return target; }  // the NPC's id; 0 while it rests

  void OnEnable() override { Run(Tour()); }

 private:
  Routine Tour();

  int target = 0;
};
extern template ClassInfo& ClassInfo::Of<AutoRun>();
