#pragma once
#include "features/heroes/info/DetailProperty.h"
#include "features/heroes/UIFormationTab.h"

// What a hero of the rogue mode can do.
class RoguePVETab : public UIFormationTab {
 public:
  void OnShowTab() override;
  void ReShowTab() override { OnShowTab(); }

 private:
  Ui<Text> heroName{this, "heroName"}, heroDesc{this, "heroDesc"};
  Ui<DetailProperty> properties{this, "properties"};
};
