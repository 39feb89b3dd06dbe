#pragma once
#include "engine/widgets/Button.h"
#include "features/union_fight/pages/players/USInfoSorter.h"

// The columns by which a list of players can be ordered.
class UFSortHeader : public Component {
 public:
  Callback<void(USInfoSortElement)> onSort;
  void OnCreate() override;

 private:
  Maybe<Button> power{this, "power"}, kill{this, "kill"}, death{this, "death"}, assist{this, "assist"};
};
