#pragma once
#include "protocol/Ref.h"

namespace msg {
struct HeroNewTrainInfo;
}

enum class NewHeroTrainType { Attack = 1, HP, Defence };
enum class NewHeroTrainPageType { Strengthen, Spring, None = 999 };

struct HeroStrengthenTrain {
  std::vector<int> data;  // the progress of each level
};
struct HeroSpringTrain {
  int Level = -1, Progress = -1;
};
struct CurHerosStrengthen {
  int CurLevel = 0, CurProgress = 0;
};

// How far a hero has been trained, in three kinds with two tracks each.
class TrainData {
 public:
  std::map<NewHeroTrainType, HeroStrengthenTrain> StrengthenInfos;
  std::map<NewHeroTrainType, HeroSpringTrain> SpringInfos;

  TrainData() = default;
  explicit TrainData(const std::vector<msg::Ref<msg::HeroNewTrainInfo>>& trainInfos);

  void RefreashStrengthenData(NewHeroTrainType type, int level, int progress);  // a completed level stays so
  void RefreashSpringData(NewHeroTrainType type, int level, int progress);
  const std::vector<int>* GetStrengthenDataByType(NewHeroTrainType type) const;
  std::optional<std::vector<int>> GetSpringDataByType(NewHeroTrainType type) const;  // the progress of each level
  CurHerosStrengthen GetCurStrengthenDataByType(NewHeroTrainType type) const;
  int GetCurSpringProgressByType(NewHeroTrainType type) const { return Spring(type).Progress; }
  int GetCurSpringLevelByType(NewHeroTrainType type) const { return Spring(type).Level; }

 private:
  HeroSpringTrain Spring(NewHeroTrainType type) const;
};
