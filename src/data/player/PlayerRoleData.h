#pragma once
#include <memory>
#include <vector>

#include "data/player/Me.h"

class HeroData;

class PlayerRoleData {
 public:
  std::shared_ptr<HeroData> GetHeroData(int heroId) const;  // owned or not; none without a table row
  std::vector<std::shared_ptr<HeroData>> GetAllHaveHerosDatas() const;

  std::vector<std::shared_ptr<HeroData>> allHeroInfos;
};
