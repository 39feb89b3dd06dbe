#pragma once
#include "battle/buffs/IBuffFunctionManager.h"

// A buff that has a look. `ON_BUFF_ON` and `ON_BUFF_OFF` carry a pointer to one; keep it as a handle.
class BattleBuffBase : public IBuffFunctionManager {
 public:
  void Init(int id) override;
  void Mount(const OnBuffExport& record) override;

  float GetBuffOnViewDuration() const;   // asked right after it is mounted
  float GetBuffOffViewDuration() const;  // right before it is taken off

  std::string buffIconName, buffDesc;
  Handle<BattleHero> sourceHero;

 protected:
  void ParseBuffFunctions(const TableBuffView& view) override;

 private:
  float Longest(double preferred, float (IBuffFunction::*duration)() const) const;
};
