#include "data/player/PlayerRoleData.h"

#include "base/Find.h"
#include "base/The.h"
#include "data/heroes/HeroData.h"

PlayerRoleData& Role() { return The<PlayerRoleData>(); }

std::shared_ptr<HeroData> PlayerRoleData::GetHeroData(int heroId) const {
  return Find(allHeroInfos, &HeroData::heroId, heroId);
}

std::vector<std::shared_ptr<HeroData>> PlayerRoleData::GetAllHaveHerosDatas() const {
  return All(allHeroInfos, &HeroData::isHave, true);
}
