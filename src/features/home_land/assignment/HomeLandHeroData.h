#pragma once
#include "protocol/home_land.h"

struct TableHomeBuildingProduceFormula;

// A hero who may work in the home: the player's own, one rented from a friend, or one that a friend offers. The checks
// say how well they suit a kind of building.
struct HomeLandHeroData {
  HomeLandHeroData(const msg::HomeLandHeroInfo& hero, int curGridId);  // the plot that somebody is sought for
  HomeLandHeroData(const msg::HomeLandRentHeroInfo& hero, int curGridId);
  explicit HomeLandHeroData(const msg::HomeLandFriendRentHeroInfo& hero);

  int heroId = 0;
  double energy = 0;
  int gridId = 0;          // where they work; 0: nowhere
  int64_t playerId = 0;    // whose hero it is
  std::string lender;      // the name of the friend who offers them
  int64_t expireTime = 0;  // of what is rented
  int level = 0, star = 0, breach = 0, fashionId = 0;

  bool canChose = true, isBetter = false;  // `isBetter`: a skill of theirs serves here
  double weight = 0;                       // the higher, the sooner they are offered

  bool IsOwn() const;
  bool IsSame(const HomeLandHeroData& other) const { return heroId == other.heroId && playerId == other.playerId; }

  void Check(int buildingType, const TableHomeBuildingProduceFormula* formula);  // the one for that type
  void ProductionCheckIsBetter(const TableHomeBuildingProduceFormula* formula);
  void CreamHouseIsBetter();
  void DormCheckIsBetter();
  void WarRoomIsBetter();
  void HomeLobbyIsBetter();
};
