#pragma once
#include <deque>

class Slider;
namespace msg {
struct RaidSettleHeroInfo;
struct RaidSettleInfo;
}

// The way of an experience bar within one level.
struct SliderValue {
  float startValue = 0, endValue = 0;             // parts of the bar
  int addValue = 0;                               // gained in all segments together
  int starNum = 0, allNum = 0, arenAddValue = 0;  // experience at the start, needed by the level, and gained here
  int currLevel = 0;
};
using SliderValues = std::deque<SliderValue>;

// One frame of the first segment, which goes once it is played. `speed` in bars a second.
void PlaySegments(SliderValues& segments, Slider& bar, float speed = 0.5f);

// Cuts what was gained into one segment for each level that it touches.
namespace BattleResultLevelUpCheck {
bool CheckResultHave(const msg::RaidSettleInfo& result);             // that nobody has gained anything
SliderValues CheckPlayerLevelUp(const msg::RaidSettleInfo& result);  // none where the level has fallen
SliderValues CheckHeroLevelUp(const msg::RaidSettleHeroInfo& before, const msg::RaidSettleHeroInfo& after);
SliderValues CheckIntervalLevelUp(const msg::RaidSettleHeroInfo& before, const msg::RaidSettleHeroInfo& after);
}
