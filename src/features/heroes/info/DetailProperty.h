#pragma once
#include "features/heroes/info/HeroPropertyRow.h"

class HeroData;

// A hero's twelve main properties. Low morale takes a part of the first three.
class DetailProperty : public Component {
 public:
  void InitPropertyData(const HeroData& hero);

 private:
  Cell<HeroPropertyRow> property{this, "property"};
  Ui<Text> moraleAttNum{this, "moraleAttNum"};
};
