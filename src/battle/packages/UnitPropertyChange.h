#pragma once
#include <map>

#include "base/Handle.h"
#include "battle/exports/FightExport.h"

class BattleHero;
class BattleHeroSkill;

// What one number that flies off a target stands for.
struct UnitPropertyDivideChange {
  Handle<BattleHero> target;
  double deltaHp = 0, deltaSheild = 0, deltaAnger = 0, deltaPain = 0;
  CommonMethod::HpMarks hpSpecialTypes{};
};

// The server tells what a whole skill did to a target. This spreads it over the skill's hits, the shield going first.
//   AddExport for each change, CalcMissInfo, ParseDividePropertyExport, UpdateNewValue for each final value.
class UnitPropertyChange {
 public:
  static constexpr int Untold = -1;
  UnitPropertyChange(BattleHero& target, const BattleHeroSkill& skill);

  static bool Takes(int propId);
  void AddExport(const PropertyExport& change);
  void CalcMissInfo();
  void ParseDividePropertyExport();
  void UpdateNewValue(int propId, double newValue);

  bool IsReleaseMiss(int releaseId) const { return std::ranges::count(missReleaseId, releaseId) > 0; }
  const std::vector<UnitPropertyDivideChange>& GetPropertyChangeByReleaseId(int releaseId) const;

  static int ParseMissNum(std::string_view external);
  static std::vector<int> GetRandomIndexFromList(int resultNum, int range);  // the last is always among them

  Handle<BattleHero> target;
  double deltaHp = 0, deltaSheild = 0, deltaAnger = 0, deltaPain = 0;
  int missNum = 0;
  std::vector<int> missReleaseId;
  int sheildBreakReleaseId = Untold;  // inside which the shield runs out
  CommonMethod::HpMarks hpSpecialType;

  // Where the server leaves the target.
  double newHpValue = Untold, newSheildValue = Untold, newAngerValue = Untold, newPainValue = Untold;
  int newActionPointValue = Untold;

 private:
  const BattleHeroSkill* skill;
  std::map<int, std::vector<UnitPropertyDivideChange>> divideValues;
};
