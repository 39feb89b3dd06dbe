#pragma once
#include "features/heroes/info/HeroPropertyRow.h"
#include "protocol/Enumerations.h"

// One of the properties that awakening raises, with its grade and what the next level adds.
class AwakePropCell : public HeroPropertyRow {
 public:
  static constexpr int Raised[] = {msg::HeroPropEnum::maxHp, msg::HeroPropEnum::atk, msg::HeroPropEnum::def,
                                   msg::HeroPropEnum::speed};       // in the order in which all pages list them
  static std::string GainOf(std::string_view gains, int property);  // of "1,120;2,300": "+120", or nothing

  void SetData(int property, const std::string& pinjiName, double cur, const std::string& gain);

 private:
  Ui<Text> pinji{this, "pinji"};
};
