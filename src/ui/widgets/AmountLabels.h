#pragma once
#include "engine/text/Text.h"

// Labels that keep showing how much the player has of something.
class AmountLabel : public Component {
 public:
  void OnStart() override { label = shown; }
  void OnFrame() override;

 protected:
  explicit AmountLabel(const char* labelName) : label(this, labelName) {}
  virtual int64_t Amount() const = 0;

 private:
  Ui<Text> label;
  int64_t shown = 0;
};

class CoinUpdate : public AmountLabel {
 public:
  CoinUpdate() : AmountLabel("coinLabel") {}
  int64_t Amount() const override;
};
extern template ClassInfo& ClassInfo::Of<CoinUpdate>();
class StrengthUpdate : public AmountLabel {
 public:
  StrengthUpdate() : AmountLabel("diamondLabel") {}
  int64_t Amount() const override;
};
extern template ClassInfo& ClassInfo::Of<StrengthUpdate>();
class DiamondUpdate : public StrengthUpdate {};
extern template ClassInfo& ClassInfo::Of<DiamondUpdate>();
class FightPowerLable : public AmountLabel {
 public:
  FightPowerLable() : AmountLabel("fightPower") {}
  int64_t Amount() const override;
};
extern template ClassInfo& ClassInfo::Of<FightPowerLable>();
class PayDiamondUpdate : public AmountLabel {  // what was paid for is not told apart
 public:
  PayDiamondUpdate() : AmountLabel("payDiamondLabel") {}
  int64_t Amount() const override { return 0; }
};
extern template ClassInfo& ClassInfo::Of<PayDiamondUpdate>();
