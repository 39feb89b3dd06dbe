#include "features/titles/TitlePropertInpsector.h"

#include "base/Cells.h"
#include "data/common/Properties.h"

static Class<TitlePropertInpsector> titlePropertInpsectorEntry{"TitlePropertInpsector"};

void TitlePropertInpsector::RefreshPropertyInspector(const std::vector<std::string>& dataPairs) {
  std::vector<std::tuple<int, int>> properties;
  for (const auto& pair : dataPairs) {
    for (const auto& [property, value] : Cells<int, int>(pair)) properties.emplace_back(property, value);
  }
  propertyCells.Show(properties, [](TitlePropertyCell& cell, const auto& property) {
    cell.InitCell(std::get<0>(property), std::get<1>(property));
  });
}

void TitlePropertInpsector::SetAllItemSpriteKitActive(bool isShow) {
  for (const auto& cell : propertyCells) cell->SetSpriteKitActive(isShow);
}

void TitlePropertyCell::InitCell(int propertyId, int propertyValue) {
  if (const auto icon = CommonMethod::GetPropIconName(propertyId); !icon.empty()) spriteKit = icon;
  nameText = CommonMethod::GetPropertyName(propertyId);
  propertText = fmt::format("{}{}", propertyValue > 0 ? "+" : "", propertyValue);
}

void TitlePropertyCell::SetSpriteKitActive(bool isShow) {
  if (auto* image = spriteKit->Image()) image->SetEnabled(isShow);
}

template ClassInfo& ClassInfo::Of<TitlePropertInpsector>();
