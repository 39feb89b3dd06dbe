/*
 * Writes one property row. The SetKeyValue overloads turn their input into two strings and pass
 * them to Show, which also clears the extras of the row's previous use. Other text, the rare mark
 * and the comparison arrows therefore have to be set after the key and value. Percents reach the
 * text code as 15, while RefinePropValue and the comparisons start from shares such as 0.15 and
 * convert them with GetPropValue.
 */
#include "features/equipment/properties/EquipPropKeyValue.h"

#include "features/equipment/properties/RefinePropValue.h"

static Class<EquipPropKeyValue> equipPropKeyValueEntry{"EquipPropKeyValue"};

void EquipPropKeyValue::Show(const std::string& key, const std::string& value) {
  keyText = key;
  valueText = value;
  otherText = "";
  isRareObj->SetActive(false);
  Mark(false, false);
}

std::string EquipPropKeyValue::ValueText(double value, bool isPercent) {
  // Written as a negation so that NaN ends here too, along with zero and negatives.
  if (!(value > 0)) return "?";
  return isPercent ? text::Of(value, "0.0") + "%" : text::Of(ToInt<int64_t>(value));
}

// A percent of 15 with isNeedAdd and a promoteValue of 3 reads "+15.0%(+3)". Without a positive
// value the row shows a bare "?", with neither sign nor bonus.
void EquipPropKeyValue::SetKeyValue(int key, double value, bool isPercent, bool isNeedAdd, double promoteValue) {
  std::string words = ValueText(value, isPercent);
  if (value > 0 && isNeedAdd) words.insert(0, "+");
  if (value > 0 && promoteValue > 0) words += fmt::format("(+{})", ToInt<int64_t>(promoteValue));
  Show(CommonMethod::GetPropertyName(key), words);
}

void EquipPropKeyValue::SetKeyValue(const std::string& key, double value, bool isPercent, const std::string& color) {
  // Zero still gives "+0"; a negative value leaves the text empty, and it is then not wrapped in
  // the colour pattern.
  const std::string words = value >= 0 ? "+" + text::Of(value) + (isPercent ? "%" : "") : "";
  Show(text::Format(color, key), words.empty() ? "" : text::Format(color, words));
}

void EquipPropKeyValue::SetKeyValue(const CommonMethod::PropStrStruct& prop, bool isNeedAdd) {
  Show(prop.Name, (isNeedAdd ? "+" : "") + prop.ValueStr);
}

void EquipPropKeyValue::SetKeyValue(const RefinePropValue& prop) {
  constexpr const char* hidden = "???";
  const int id = prop.PropId();
  // A hidden property hides its value as well, so this case is tested before the one that hides
  // only the value.
  if (prop.isShowRandom) {
    Show(hidden, hidden);
  } else if (prop.valueIsShowRandom) {
    Show(CommonMethod::GetPropertyName(id), hidden);
  } else {
    const bool isPercent = CommonMethod::GetPropIsPercent(id);
    // A share of 0.15 becomes 15 here and is shown as "+15.0%".
    SetKeyValue(id, GetPropValue(isPercent, prop.Value()), isPercent, true);
  }
  // Has to follow the branches above, since each ends in Show, which hides the rare mark.
  isRareObj->SetActive(prop.propValue && prop.propValue->isRare);
  const Color& color = prop.isTableValue ? notGetColor : defaultColor;
  keyText->SetColor(color);
  valueText->SetColor(color);
}

void EquipPropKeyValue::Mark(bool isMore, bool isLess) {
  up->SetActive(isMore);
  down->SetActive(isLess);
}

void EquipPropKeyValue::CompareBaseProp(double equipedNum, double currentNum, bool isPercent) {
  // Compares whole numbers: shares of 0.154 and 0.151 both become 15 and get no arrow.
  const auto other = ToInt<int64_t>(GetPropValue(isPercent, equipedNum));
  const auto own = ToInt<int64_t>(GetPropValue(isPercent, currentNum));
  Mark(other<own, other> own);
}

void EquipPropKeyValue::CompareReIdentityBaseProp(double equipedNum, double currentNum, bool isPercent) {
  if (equipedNum > 0) {
    CompareBaseProp(equipedNum, currentNum, isPercent);
  } else {
    Mark(false, false);
  }
}
