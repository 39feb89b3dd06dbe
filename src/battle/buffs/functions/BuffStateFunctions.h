#pragma once
#include "battle/buffs/IBuffFunction.h"

// Buffs that shield their unit, daze it or bring it back. The first two belong to a single application.

class BuffSheildFunction : public BuffFunctionOf<BuffFunctionType::Shield> {
 public:
  void OnBuffMount() override;
  void OnBuffUnmount() override;
  double GetMaxShieldValue() const { return maxShieldValue; }

 private:
  double maxShieldValue = 0;
};

class BuffDizzyFunction : public BuffFunctionOf<BuffFunctionType::Dizzy> {
 public:
  void OnBuffMount() override { SetDizzy(true); }
  void OnBuffUnmount() override { SetDizzy(false); }

 private:
  void SetDizzy(bool isDizzy);
};

class ReviveBuffFunction : public BuffFunctionOf<BuffFunctionType::Revive> {
 public:
  void OnBuffMount() override;
};
