/*
 * Reports which of its toggles are on, as a list of kind numbers, to one callback after each
 * click.
 */
#include "features/training/MultiSelectToggleGroup.h"

#include "engine/templates/Class.h"

static Class<MultiSelectToggleGroup> multiSelectToggleGroupEntry{"MultiSelectToggleGroup"};

void MultiSelectToggleGroup::OnCreate() {
  for (Toggle* toggle : HeroTypeToggles) toggle->onChange.Add({this, &MultiSelectToggleGroup::OnClickToggle});
}

void MultiSelectToggleGroup::SwitchAllOn() {
  for (Toggle* toggle : HeroTypeToggles) toggle->SetQuiet(true);
}

void MultiSelectToggleGroup::OnClickToggle(bool) {
  std::vector<int> types;
  // The whole list is built anew: toggles one and three give 1 and 3, and none gives an empty
  // list.
  for (int i = 0; i < HeroTypeToggles.Count(); ++i)
    if (HeroTypeToggles[i].On()) types.push_back(i + 1);
  OnCallback(types);
}
