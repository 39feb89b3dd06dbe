/*
 * Fills one row of a property list. Both Show overloads end in Set, which writes icon, name, value
 * and gain; the numeric one first turns its value into text with Written. Icon, value and gain are
 * optional parts of a row and are tested before use.
 */
#include "features/heroes/info/HeroPropertyRow.h"

#include "data/common/Properties.h"
#include "engine/widgets/Theme.h"

static Class<HeroPropertyRow> heroPropertyRowEntry{"HeroPropertyRow"};

void HeroPropertyRow::Show(int property, const std::string& value, const std::string& gain) {
  Set(CommonMethod::GetPropIconName(property), CommonMethod::GetPropertyName(property), value, gain);
}

void HeroPropertyRow::Show(int property, double value, const std::string& gain) {
  Show(property, Written(property, value), gain);
}

std::string HeroPropertyRow::Written(int property, double value) {
  // A share of 0.125 reads 12.50%; other properties become a whole number.
  return CommonMethod::GetPropIsPercent(property) ? fmt::format("{:.2f}%", value * 100)
                                                  : text::Of(ToInt<int64_t>(value));
}

void HeroPropertyRow::Set(std::string_view iconName, const std::string& name, const std::string& value,
                          const std::string& gain) {
  if (icon) icon->SetSpriteName(iconName);
  propName = name;
  if (propNum) propNum->SetText(value);
  if (proAdd) proAdd->SetText(gain);
}

void HeroPropertyRow::SetLowered(bool isLowered) {
  if (!propNum) return;
  propNum->SetColor(isLowered ? theme::Bad : theme::Ink);
  // The mark goes before the text already there, so the value has to be set before this call.
  if (isLowered) propNum->SetText("▼ " + propNum->GetText());
}
