#pragma once
#include <vector>

class BattleHero;

// The shields of one unit, one for each buff that gives one. Harm goes to the oldest.
class ShieldValueManager {
 public:
  struct SheildCell {
    double curValue, maxValue;
    int64_t belongBuffUid;
  };
  explicit ShieldValueManager(BattleHero& ownHero) : ownHero(ownHero) {}

  void OnShieldBuffOn(int64_t buffUid, double value);
  void OnShieldBuffOff(int64_t buffUid);
  void OnShieldDelta(double delta);  // tells nobody, and may leave a shield below 0

  double shieldValue() const { return Sum(&SheildCell::curValue); }
  double shieldMaxValue() const { return Sum(&SheildCell::maxValue); }
  SheildCell* GetShieldCellByBelongBuffUid(int64_t buffUid);
  SheildCell* GetFirstShieldCell() { return shieldCellCache.empty() ? nullptr : &shieldCellCache.front(); }

 private:
  double Sum(double SheildCell::* value) const;

  BattleHero& ownHero;
  std::vector<SheildCell> shieldCellCache;
};
