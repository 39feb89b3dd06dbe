#pragma once
#include "engine/templates/Ui.h"
#include "framework/time/Counter.h"

class AMMiniMap;

// Tries out the map on its node: icons come, go and change at random, Q and E turn the map, R and F zoom it.
class AMMiniMapTest : public Component {
 public:
  Setting<bool> testEntityAddRemove{this, "testEntityAddRemove"}, testChangePosition{this, "testChangePosition"};
  Setting<bool> testChangeDepth{this, "testChangeDepth"}, testChangeSpriteName{this, "testChangeSpriteName"};

  void OnFrame() override;

 private:
  void AddOrRemove(AMMiniMap& map);
  void ChangeIcons(AMMiniMap& map) const;

  Counter untilChange{0.1f};
  int64_t nextId = 0;
};
