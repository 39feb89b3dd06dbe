#pragma once
#include <map>
#include <span>

// Counts, for each skill of a unit, the buffs that silence it by name.
class SlienceSkillManager {
 public:
  void OnSlienceSkillOn(std::span<const int> skillIds) {
    for (int id : skillIds) ++slienceFactorCounter[id];
  }
  void OnSlienceSkillOff(std::span<const int> skillIds) {
    for (int id : skillIds) {
      if (IsSkillSlience(id) && --slienceFactorCounter[id] == 0) slienceFactorCounter.erase(id);
    }
  }
  bool IsSkillSlience(int skillId) const { return slienceFactorCounter.contains(skillId); }

 private:
  std::map<int, int> slienceFactorCounter;
};
