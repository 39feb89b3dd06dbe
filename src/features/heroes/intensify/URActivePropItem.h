#pragma once
#include "features/heroes/info/HeroPropertyRow.h"

// A property that a star raises.
class URActivePropItem : public HeroPropertyRow {
 public:
  Setting<int> propType{this, "propType"};

  void Init(int addPropNum);
  void Init(int property, int originPropNum, int addPropNum);
};
