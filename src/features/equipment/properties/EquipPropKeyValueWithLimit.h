#pragma once
#include "engine/widgets/Slider.h"
#include "features/equipment/properties/EquipPropKeyValue.h"

namespace msg {
struct PropValueLimit;
}

// A property with a bar between the least and the most that it could have become.
class EquipPropKeyValueWithLimit : public EquipPropKeyValue {
 public:
  using EquipPropKeyValue::SetKeyValue;
  void SetKeyValue(const msg::PropValueLimit& prop, double value, bool isPercent, double promoteValue = 0);
  void SetKeyValue(const msg::PropValueLimit& prop, const std::string& key, double value, bool isPercent,
                   const std::string& color);
  void HideLimits() { limits->SetActive(false); }
  void SetIsUREquip(int equipId);  // its properties have no range

 private:
  void SetSliderValue(const msg::PropValueLimit& prop, bool isPercent);

  Ui<Node> limits{this, "limits"};
  Ui<Slider> valueSlider{this, "valueSlider"};
  Ui<Text> leftLimitText{this, "leftLimitText"}, rightLimitText{this, "rightLimitText"};
};
