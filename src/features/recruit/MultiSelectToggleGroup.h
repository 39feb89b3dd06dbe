#pragma once
#include "engine/widgets/Toggle.h"

// Filters a list of heroes by their types, which count from 1; any number of them can be on.
//   Ui<MultiSelectToggleGroup> types{this, "types"};
//   types->SetData({this, &TrainPage::ShowTypes});
class MultiSelectToggleGroup : public Component {
 public:
  void SetData(Callback<void(std::vector<int>)> callback) { OnCallback = std::move(callback); }
  void OnCreate() override;

 private:
  void OnClickToggle();

  UiList<Toggle> HeroTypeToggles{this, "HeroTypeToggles", 3};
  Callback<void(std::vector<int>)> OnCallback;
};
