#pragma once
#include <string>
#include <vector>

// What the tables say of the video recruit's current group of heroes.
class VideoRecruitTableUtility {
 public:
  struct HeroChangeData {
    std::string BG;
    int heroId = 0;
  };

  static std::vector<HeroChangeData> GetTableHeroChange();
  static std::string ConfigValue(int id);
};
