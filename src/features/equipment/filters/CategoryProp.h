#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"

// One choice in a menu of filters or orders. It names itself by its id to whoever filled it.
class CategoryProp : public Component {
 public:
  using Clicked = Callback<void(int id)>;

  void OnCreate() override;
  void SetItem(int id, const std::string& name, Clicked clicked);       // a filter: hears of on and off
  void SetOrderItem(int id, const std::string& name, Clicked clicked);  // an order: only of on
  void SetActiveState() { toggle->SetQuiet(true); }
  void OnCategoryReset();

 private:
  void OnToggleClick(bool isOn);

  Ui<Toggle> toggle{this, "toggle", &CategoryProp::OnToggleClick};
  Ui<Text> text{this, "text"};
  int itemId = 0;
  bool isOrder = false;
  Clicked onClick;
};
