/*
 * Declares the queries on the hero table and defines the two simplest in place. Hero, star and
 * phase together pick a row, while hero and star alone pick the group of phases within a star. The
 * functions are static and keep nothing between calls.
 */
#pragma once
#include <map>

#include "base/Find.h"
#include "tables/ItemStrings.h"
#include "tables/TableURHeroIntensify.h"

struct URHeroShowData;
struct URHeroShowSkillData;

// Raising UR heroes: each star has phases, some stars bring skills.
struct URHeroIntensifyBlo {
  // Null when no row has all three numbers, which is how GetNextStarAndPhase notices that a star
  // has no further phase.
  static TableURHeroIntensify* GetURHeroIntensify(int heroId, int star, int phase) {
    return Find(tableURHeroIntensifyDao, &TableURHeroIntensify::heroId, heroId, &TableURHeroIntensify::star, star,
                &TableURHeroIntensify::phase, phase);
  }
  static int GetURHeroPhaseCountByStar(int heroId, int star) {
    // Counts rows, so it equals the highest phase just when the phases run from 1 without gaps.
    return static_cast<int>(
        All(tableURHeroIntensifyDao, &TableURHeroIntensify::heroId, heroId, &TableURHeroIntensify::star, star).size());
  }
  static std::pair<ItemList, msg::Ref<msg::ItemBase>> GetHeroToNextPhaseItemCost(int heroId, int star, int phase);
  static bool IsMaxLv(int heroId, int star);
  static TableURHeroIntensify* GetNextStarAndPhase(TableURHeroIntensify* current);
  static std::vector<TableURHeroIntensify*> GetSkillTableData(
      int heroId);  // the stars that bring skills, in their order
  static std::vector<URHeroShowSkillData> GetURHeroShowSkillData(std::string_view skills,
                                                                 int heroId);  // "5001,1;5002,0"
  static std::optional<URHeroShowData> GetURHeroShowSkillType(int heroId,
                                                              int star);  // the next star that brings skills
  static std::vector<URHeroShowData> GetURHeroAllShowSkill(int heroId);
  static std::map<int, double> GetHeroProp(int heroId, int star);  // by HeroPropEnum
};
