#pragma once
#include "features/heroes/info/HeroPropertyRow.h"
#include "protocol/Enumerations.h"

// One of the properties that awakening raises: its grade and value now and after the next step.
class AwakePropCell : public HeroPropertyRow {
 public:
  static constexpr int Raised[] = {msg::HeroPropEnum::maxHp, msg::HeroPropEnum::atk, msg::HeroPropEnum::def,
                                   msg::HeroPropEnum::speed};  // in the order in which all pages list them
  static std::string GainOf(std::string_view gains, int property);  // of "1,120;2,300": "+120", or nothing

  void SetData(const std::string& name, const std::string& iconName, const std::string& curPinjiName,
               const std::string& nextPinjiName, const std::string& cur, const std::string& gain, bool isLast);

 private:
  Ui<Text> pinji{this, "pinji"}, nextPinji{this, "nextPinji"};
};
