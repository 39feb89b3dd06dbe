#include "features/ships/cards/ReformCell.h"

#include "engine/templates/Class.h"

static Class<ReformCell> reformCellEntry{"ReformCell"};

void ReformCell::SetValue(std::string_view iconName, std::string_view propName, const std::string& now,
                          const std::string& next) {
  if (!iconName.empty()) icon = iconName;
  nameText = std::string(propName);
  Refresh(now, next);
}

void ReformCell::Refresh(const std::string& now, const std::string& next) {
  curValueText = now;
  nextValueText = next;
}

template ClassInfo& ClassInfo::Of<ReformCell>();
