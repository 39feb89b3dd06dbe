#pragma once
#include "battle/BattleDisplay.h"

// Announces the whole damage of a skill, at the moment that the skill names.
class TotalDamageShowCtrl {
 public:
  void AddTotalDamageShowTask(int skillId, FightCampEnum camp, int totalDamage, float lastTime) {
    allTasks.push_back({skillId, totalDamage, camp, lastTime});
  }
  void AccelerateTotalDamageShowTask(int skillId, float accTime);  // the first of that skill
  void Update();

 private:
  struct TotalDamageShowTask {
    void Tick(float deltaTime);

    int skillId, totalDamage;
    FightCampEnum camp;
    float lastTime, passTime = 0;
    bool isShowed = false;
  };
  std::vector<TotalDamageShowTask> allTasks;
};
