#pragma once
#include "battle/buffs/IBuffFunction.h"

// Buffs that change which skills their unit may cast, and at what price. Each undoes at its end what it did.

template <BuffFunctionType T>
class BuffSwitchOf : public BuffFunctionOf<T> {
 public:
  void OnBuffMount() final { Switch(true); }
  void OnBuffUnmount() final { Switch(false); }

 private:
  virtual void Switch(bool isOn) = 0;
};

// Of the slots that the row names.
class BuffSlienceFunction : public BuffSwitchOf<BuffFunctionType::Slience> {
 public:
  bool IsSkillSlience(int skillClass, int skillIndex) const;

 private:
  std::vector<std::pair<int, int>> Slots() const;
  void Switch(bool isOn) override;
};

// Of the skills that the server names.
class BuffSpecifySlienceFunction : public BuffSwitchOf<BuffFunctionType::SpecifySlience> {
  void Switch(bool isOn) override;
  std::vector<int> slienceSkillIds;
};

class BuffChaosFunction : public BuffSwitchOf<BuffFunctionType::Chaos> {
  void Switch(bool isOn) override;
  int additionSoulNum = 0;
};

class BuffCostActionPointPFunction : public BuffSwitchOf<BuffFunctionType::CostActionPointPercent> {
  void Switch(bool isOn) override;
  float m_percent = 0;
};

class BuffForgetSkillFunction : public BuffSwitchOf<BuffFunctionType::ForgetSkill> {
  void Switch(bool isOn) override;
};

class BuffExtendSkillFunction : public BuffSwitchOf<BuffFunctionType::BuffExtendSkill> {
  void Switch(bool isOn) override;
};

class BuffSpecialQteSkillFunction : public BuffSwitchOf<BuffFunctionType::SpecialQteSkill> {
  void Switch(bool isOn) override;
};
