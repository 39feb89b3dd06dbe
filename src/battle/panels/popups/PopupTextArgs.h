#pragma once
#include <string>

#include "base/Handle.h"
#include "battle/presentation/PopupTextType.h"

class BattleHero;

// How a text flies: off a blow, off what a buff does, or as a buff's notice.
struct PopupTextCurveType {
  enum : int { NormalCurve, SpecialCurve, TipCurve, CurveNum };
};

// One text that floats over a unit.
struct PopupTextArgs {
  int value = 0;          // a number, shown without its sign; of a shield, whether it comes or goes
  std::string content{};  // a text, or the name of a picture
  PopupTextType t = PopupTextType::Normal;
  int args = 0;  // a number's PopupTextStyle; a shield's strength
  Handle<BattleHero> mounter{};
  bool isCri = false, isBlock = false;
  int curve = PopupTextCurveType::NormalCurve;
  float width = 0, height = 0;  // of a picture
};
