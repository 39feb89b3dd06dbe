#pragma once
#include <string>
#include <vector>

struct TableVideoRecruitVideo;

// What the tables say of the group of heroes that the video recruit shows.
class VideoRecruitTableUtility {
 public:
  struct VideoTable {
    std::string url{}, aimFileName{}, size{}, md5{}, FirstFrame{};
  };
  struct HeroChangeData {
    std::string BG;
    int heroId = 0;
  };

  static std::vector<const TableVideoRecruitVideo*> GetVideoPathTable();
  static VideoTable GetVideoPathTableOne(int member);  // blank where the hero has none
  static std::vector<HeroChangeData> GetTableHeroChange();
  static std::string ConfigValue(int id);

  template <class Row>
  static VideoTable VideoOf(const Row& row) {
    return {std::string(row.url), std::string(row.aimFileName), std::string(row.size), std::string(row.md5),
            std::string(row.FirstFrame)};
  }

 private:
  static std::vector<int> ShownHeroes(std::vector<int> ids);
};
