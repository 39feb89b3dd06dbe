#pragma once
#include "base/Callback.h"
#include "protocol/home_land.h"

// Whom a building of the home land employs; for "HomeLandRolePage".
struct HomeLandRoleArgs {
  int gridId = 0;
  int type = 0;       // a HomeBuildingType
  int maxNumber = 0;  // own and rented together
  int formulaId = 0;  // what they will make
  msg::Ref<msg::HomeLandRentHeroInfo> choseRentHero{};
  std::vector<msg::Ref<msg::HomeLandHeroInfo>> choseHeros{};
  Callback<void(const std::vector<int>& heroIds, const msg::Ref<msg::RentHero>& rentHero)> action{};
  std::vector<int> ownHerosIgnore{};
  std::vector<msg::Ref<msg::HomeLandRentHeroInfo>> rentHerosIgnore{};
};
