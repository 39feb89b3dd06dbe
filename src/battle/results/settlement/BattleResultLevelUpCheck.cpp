/*
 * Turns levels and experience from before and after into a queue of bar segments, and plays such a
 * queue frame by frame. The three checks share SegmentsBetween and differ in the table that tells
 * what a level needs and in how they treat a loss.
 */
#include "battle/results/settlement/BattleResultLevelUpCheck.h"

#include "engine/widgets/Slider.h"
#include "protocol/raid.h"
#include "queries/TableHeroLevelBlo.h"

namespace {
struct LevelAndExp {
  int level, exp;
};

// From level 3 with 50 to level 5 with 20, where the levels need 100, 100 and 200, the parts are
// 0.5 to 1, 0 to 1 and 0 to 0.1. The total of 50 + 100 + 20 = 170 goes into every segment.
SliderValues SegmentsBetween(LevelAndExp from, LevelAndExp to, int (*needOf)(int level)) {
  constexpr int64_t mostLevels = 1000;  // the numbers are the server's
  // The difference is taken in 64 bits so that it cannot overflow. A fallen level counts as none
  // passed and still gives one segment.
  const int passed = std::clamp<int64_t>(int64_t{to.level} - from.level, 0, mostLevels);
  SliderValues segments;
  int total = 0;
  for (int i = 0; i <= passed; ++i) {
    const int level = from.level + i, need = needOf(level);
    const int start = i == 0 ? from.exp : 0, end = i == passed ? to.exp : need;
    // A level that needs nothing counts as full, which also avoids dividing by zero.
    const auto part = [&](int exp) { return need > 0 ? static_cast<float>(exp) / need : 1; };
    segments.push_back({part(start), part(end), 0, start, need, end - start, level});
    total += end - start;
  }
  for (SliderValue& segment : segments) segment.addValue = total;
  return segments;
}
}

void PlaySegments(SliderValues& segments, Slider& bar, float speed) {
  if (segments.empty()) return;
  SliderValue& head = segments.front();
  bar.SetValue(head.startValue);
  // The bar has just been set to the end value, so a full bar gets its own frame before the next
  // segment starts from zero.
  if (head.startValue >= head.endValue) return segments.pop_front();
  head.startValue = std::min(head.endValue, head.startValue + TheClock().delta * speed);
}

namespace BattleResultLevelUpCheck {
bool CheckResultHave(const msg::RaidSettleInfo& result) {
  return result.currentLevel == result.beforeLevel && result.currentExp == result.beforeExp &&
         result.heroShouldAddExp == 0 && result.heroShouldIntimacy == 0;
}

SliderValues CheckPlayerLevelUp(const msg::RaidSettleInfo& result) {
  if (result.currentLevel < result.beforeLevel) return {};
  return SegmentsBetween({result.beforeLevel, result.beforeExp}, {result.currentLevel, result.currentExp},
                         &TableHeroLevelBlo::GetPlayerExpByLevel);
}

SliderValues CheckHeroLevelUp(const msg::RaidSettleHeroInfo& before, const msg::RaidSettleHeroInfo& after) {
  auto segments =
      SegmentsBetween({before.level, before.exp}, {after.level, after.exp}, &TableHeroLevelBlo::GetHeroExpByLevel);
  // A hero who has lost experience would otherwise get a negative number behind the plus sign of
  // the label.
  for (SliderValue& segment : segments) segment.addValue = std::max(segment.addValue, 0);
  return segments;
}

SliderValues CheckIntervalLevelUp(const msg::RaidSettleHeroInfo& before, const msg::RaidSettleHeroInfo& after) {
  return SegmentsBetween({before.intimacyLevel, before.intimacy}, {after.intimacyLevel, after.intimacy},
                         &TableHeroLevelBlo::GetIntimacyExpBylevel);
}
}
