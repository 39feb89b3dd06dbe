#pragma once
#include <string>

#include "ui/effects/UIEffectResId.h"

struct TableHeroSoulCard;

// What the widgets of soul cards show of a card, by its quality from 0 to 4.
struct SoulCardLook {
  int holeEffect = UIEffectResId::None, burst = UIEffectResId::EffectId_SoulCard_Green;
  const char *ball = "", *frame = "";
  int rareFrame = UIEffectResId::None;

  static const SoulCardLook& Of(int quality);
  static std::string Name(const TableHeroSoulCard& row);
  // The property's name, `marker` and the amount.
  static std::string Property(const TableHeroSoulCard& row, double value, const char* marker);
};
