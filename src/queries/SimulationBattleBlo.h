/*
 * Reads the positions, skills and releases of the simulation battle, and the team boss with its
 * buffs and rank rewards. GetPosByPosId and GetRotByPosId parse two text fields of the same
 * position row.
 */
#pragma once
#include "base/Find.h"
#include "tables/Positions.h"
#include "tables/TableSimulationBattleFightHeroSkill.h"
#include "tables/TableSimulationBattleFightPosition.h"
#include "tables/TableSimulationBattleFightRelease.h"
#include "tables/TableTeamBoss.h"
#include "tables/TableTeamBossBuff.h"
#include "tables/TableTeamBossRankReward.h"

// The simulation battle and its team boss.
struct SimulationBattleBlo {
  static TableTeamBoss* GetTeamBoss(int bossId) { return tableTeamBossDao.GetById(bossId); }
  static Rows<TableTeamBossRankReward> GetAllRankRewards() { return tableTeamBossRankRewardDao.CacheList(); }
  static TableSimulationBattleFightPosition* GetPosData(int posId) {
    return tableSimulationBattleFightPositionDao.GetById(posId);
  }
  // An unknown id gives a default Vec3, so a caller that must notice a missing row should ask
  // GetPosData.
  static Vec3 GetPosByPosId(int posId) {
    const auto* row = GetPosData(posId);
    return row ? CommonMethod::GetPosition(row->position) : Vec3();
  }
  static Vec3 GetRotByPosId(int posId) {
    const auto* row = GetPosData(posId);
    // The rotation is written in the same form as a position, so the same parser reads it.
    return row ? CommonMethod::GetPosition(row->rotation) : Vec3();
  }
  // Gives the skill ids of the rows indexed under the hero, without removing repeats.
  static std::vector<int> GetHeroSkills(int heroId) {
    return Each(tableSimulationBattleFightHeroSkillDao.GetByOneIndex(heroId),
                &TableSimulationBattleFightHeroSkill::skillId);
  }
  static TableTeamBossBuff* GetBuff(int buffId) { return tableTeamBossBuffDao.GetById(buffId); }
  static TableSimulationBattleFightRelease* GetSimulationFightRelease(int releaseId) {
    return tableSimulationBattleFightReleaseDao.GetById(releaseId);
  }
};
