#pragma once
#include <string>
#include <vector>

struct PlayAudioTask {
  std::string audioName;
  float timePoint = 0;
};

// The sounds of a skill, each at its time: "swing=0.1#thud=0.45".
class BattleHeroSkillAudioCtrl {
 public:
  BattleHeroSkillAudioCtrl(std::string_view script, int sailorSkillId);
  void Play();
  void Tick();  // starts one at most
  void Stop() { next = allTasks.size(); }
  const std::vector<PlayAudioTask>& GetAllTasks() const { return allTasks; }

 private:
  std::vector<PlayAudioTask> allTasks;
  size_t next = 0;
  float curTime = 0;
};
