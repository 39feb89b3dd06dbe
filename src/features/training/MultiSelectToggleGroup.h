#pragma once
#include "engine/widgets/Toggle.h"

// Filters a list by kinds, any number of them at once. They are numbered from 1 in the order of the toggles.
class MultiSelectToggleGroup : public Component {
 public:
  void SetData(Callback<void(const std::vector<int>& types)> callback) { OnCallback = std::move(callback); }
  void SwitchAllOn();  // quietly
  void OnCreate() override;

 private:
  void OnClickToggle(bool);

  UiList<Toggle> HeroTypeToggles{this, "HeroTypeToggles", 3};
  Callback<void(const std::vector<int>& types)> OnCallback;
};
