/*
 * Adds up the changes to one target, draws at random which releases miss, then cuts the totals
 * into one entry for each number that pops up. The misses must be drawn before the division,
 * because a missed release gives up its weight and gets no entry. Callers then look the entries up
 * by release id, while the final values are stored apart from the deltas.
 */
#include "battle/packages/UnitPropertyChange.h"

#include <numeric>

#include "base/Numbers.h"
#include "base/Parse.h"
#include "base/Random.h"
#include "battle/skills/BattleHeroSkill.h"
#include "battle/units/BattleHero.h"
#include "protocol/Enumerations.h"

using Prop = msg::HeroPropEnum;

UnitPropertyChange::UnitPropertyChange(BattleHero& target, const BattleHeroSkill& skill)
    : target(&target), skill(&skill) {}

bool UnitPropertyChange::Takes(int propId) {
  static constexpr int taken[] = {Prop::toughness, Prop::toughnessShield, Prop::toughnessPreShield,
                                  Prop::hp,        Prop::anger,           Prop::shield,
                                  Prop::pain};
  return std::ranges::count(taken, propId) > 0;
}

void UnitPropertyChange::AddExport(const PropertyExport& change) {
  if (change.propId == Prop::anger) deltaAnger += change.deltaValue;
  if (change.propId == Prop::shield) deltaSheild += change.deltaValue;
  if (change.propId == Prop::pain) deltaPain += change.deltaValue;
  // Amounts of several hp changes add up, but the miss count and marks are those of the last one.
  if (change.propId != Prop::hp) return;
  deltaHp += change.deltaValue;
  missNum = ParseMissNum(change.external);
  hpSpecialType = CommonMethod::ParseHpExportSpecialType(change.external);
}

// Reads the number before the first '&': "3&x" gives 3, while "3" alone gives 0.
int UnitPropertyChange::ParseMissNum(std::string_view external) {
  const size_t end = external.find('&');
  return end == external.npos ? 0 : text::ParseOr(external.substr(0, end), 0);
}

// Strikes random entries from 0 to range - 1 until resultNum are left, so the result is ascending
// and free of duplicates. Asking for more than the range returns all of it.
std::vector<int> UnitPropertyChange::GetRandomIndexFromList(int resultNum, int range) {
  std::vector<int> left(std::max(range, 0));
  std::iota(left.begin(), left.end(), 0);
  while (std::ssize(left) > std::max(resultNum, 0)) {
    left.erase(left.begin() + Random::Int(0, static_cast<int>(left.size()) - 1));
  }
  return left;
}

// Call it once, since it appends. With more misses than releases it logs an error and marks none.
void UnitPropertyChange::CalcMissInfo() {
  const int hits = static_cast<int>(skill->realReleases.size());
  if (missNum > hits) return Log::Error("MissNum Calc Invalid! {}/{}", missNum, hits);
  for (const int index : GetRandomIndexFromList(missNum, hits)) {
    missReleaseId.push_back(skill->realReleases[index]->releaseId);
  }
}

// With one pop each, weights 1 and 3 (total 4), hp -80 and shield -20, the shares are 25 and 75.
// The first hit takes 20 from the shield and 5 from hp, and becomes the breaking one; the second
// takes 75 from hp.
void UnitPropertyChange::ParseDividePropertyExport() {
  divideValues.clear();
  int weight = skill->releaseTotalWeight;
  for (const auto* release : skill->allReleases) {
    if (IsReleaseMiss(release->releaseId)) weight -= release->GetReleaseWeight();
  }
  const auto withSignOf = [](double total, double amount) { return total < 0 ? -amount : amount; };
  double shieldLeft = std::abs(deltaSheild);
  for (const auto* release : skill->realReleases) {
    if (IsReleaseMiss(release->releaseId)) continue;
    // The floor of 1 keeps a weight of zero from becoming a divisor.
    const auto shareOf = [&](double total) { return total / std::max(weight, 1) * release->GetReleaseWeight(); };
    const double share = shareOf(std::abs(deltaHp) + std::abs(deltaSheild));
    for (int pop = 0; pop < release->releaseCountNum; ++pop) {
      const double absorbed = std::min(shieldLeft, share);
      // A shield used up exactly at the end of a share marks no release: a shield of 25 against
      // shares of 25 is absorbed whole.
      if (absorbed > 0 && absorbed < share) sheildBreakReleaseId = release->releaseId;
      shieldLeft -= absorbed;
      divideValues[release->releaseId].push_back({target, withSignOf(deltaHp, share - absorbed),
                                                  withSignOf(deltaSheild, absorbed), shareOf(deltaAnger),
                                                  shareOf(deltaPain), hpSpecialType});
    }
  }
}

// A missed or unknown release gets one shared empty list. A reference to a found list lasts only
// until the next division clears the map.
const std::vector<UnitPropertyDivideChange>& UnitPropertyChange::GetPropertyChangeByReleaseId(int releaseId) const {
  static const std::vector<UnitPropertyDivideChange> none;
  const auto found = divideValues.find(releaseId);
  return found == divideValues.end() ? none : found->second;
}

void UnitPropertyChange::UpdateNewValue(int propId, double newValue) {
  if (propId == Prop::hp) newHpValue = newValue;
  if (propId == Prop::anger) newAngerValue = newValue;
  if (propId == Prop::ap) newActionPointValue = ToInt<int>(newValue);
  if (propId == Prop::shield) newSheildValue = newValue;
  if (propId == Prop::pain) newPainValue = newValue;
}
