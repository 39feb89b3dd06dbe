/*
 * Adds a bar and two limit labels to a property row. Both SetKeyValue overloads write the text
 * through the base class and then call SetSliderValue, which places the rolled value between its
 * limits. SetIsUREquip adjusts that result, so it has to be called afterwards.
 */
#include "features/equipment/properties/EquipPropKeyValueWithLimit.h"

#include "protocol/hero.h"
#include "queries/TableEquipmentBlo.h"

static Class<EquipPropKeyValueWithLimit> equipPropKeyValueWithLimitEntry{"EquipPropKeyValueWithLimit"};

void EquipPropKeyValueWithLimit::SetKeyValue(const msg::PropValueLimit& prop, double value, bool isPercent,
                                             double promoteValue) {
  SetKeyValue(prop.propId, value, isPercent, false, promoteValue);
  SetSliderValue(prop, isPercent);
}

void EquipPropKeyValueWithLimit::SetKeyValue(const msg::PropValueLimit& prop, const std::string& key, double value,
                                             bool isPercent, const std::string& color) {
  // Unlike the base overload, this one shows a whole number without a plus sign, such as "15%".
  const std::string words = value >= 0 ? text::Of(ToInt<int64_t>(value)) + (isPercent ? "%" : "") : "";
  Show(text::Format(color, key), words.empty() ? "" : text::Format(color, words));
  SetSliderValue(prop, isPercent);
}

void EquipPropKeyValueWithLimit::SetSliderValue(const msg::PropValueLimit& prop, bool isPercent) {
  limits->SetActive(true);
  const double range = prop.upperProp - prop.lowerProp;
  // With limits 10 and 20, a value of 15 fills half of the bar. Equal limits give a full bar
  // instead of a division by zero.
  valueSlider = range > 0 ? Ratio(prop.propValue - prop.lowerProp, range) : 1.f;
  // The limits arrive as shares, unlike the value passed to SetKeyValue, so they are converted
  // first.
  leftLimitText = ValueText(GetPropValue(isPercent, prop.lowerProp), isPercent);
  rightLimitText = ValueText(GetPropValue(isPercent, prop.upperProp), isPercent);
}

void EquipPropKeyValueWithLimit::SetIsUREquip(int equipId) {
  const auto* row = TableEquipmentBlo::GetTableEquip(equipId);
  // An unknown id leaves bar and labels as they were.
  if (!row) return;
  const bool hasRange = row->isUREquip != 1;
  if (!hasRange) valueSlider = 1.f;
  // Set in both cases, so a reused row gets its labels back.
  leftLimitText->node.SetActive(hasRange);
  rightLimitText->node.SetActive(hasRange);
}
