/*
 * Each change gathers the whole selection anew: the first and third toggles give {1, 3}, none
 * gives an empty list.
 */
#include "features/recruit/MultiSelectToggleGroup.h"

void MultiSelectToggleGroup::OnCreate() {
  for (const auto& toggle : HeroTypeToggles) toggle->onChange.Add([this](bool) { OnClickToggle(); });
}

void MultiSelectToggleGroup::OnClickToggle() {
  std::vector<int> types;
  for (int i = 0; i < HeroTypeToggles.Count(); ++i)
    if (HeroTypeToggles[i].On()) types.push_back(i + 1);
  OnCallback(types);
}
