#pragma once
#include "data/heroes/HeroData.h"

namespace msg {
struct SkillLevelUp;
}

// A plan for a hero's skills: copies whose levels the player tries out, and the points that are left. The hero itself
// stays as it is.
class SkillTreeSimulateData {
 public:
  explicit SkillTreeSimulateData(std::shared_ptr<HeroData> hero);  // as the player has left it

  const std::shared_ptr<HeroData> originHero;
  int skillPoint = 0;  // may fall below 0 where a kept plan costs more than there is now

  const SkillList& GetSimulateSkills() const { return simulateSkills; }
  std::shared_ptr<SkillData> GetSimulateSkillById(int skillId) const;
  bool SkillCanSetThisLevel(int skillId, int level) const;
  void SetLocalSkill(int skillId, int level, bool isOn);  // for its price, and without a question
  void ResetSimulateSkill();
  void TakeUpGains();  // books that the hero has read meanwhile give the plan their points, too

  std::vector<msg::Ref<msg::SkillLevelUp>> GetLevelChange() const;  // for the server
  bool JudgeSkillChangeDifference() const;                          // from what was kept
  bool JudgeChangeNeedItem() const;                                 // the hero has to unlearn something, which costs
  bool JudgeSkillTreeNotDifferent() const;                          // from what the hero has learned

 private:
  int PointsOfHero() const;  // free or spent

  SkillList simulateSkills;
  int knownPoints = 0;
};
