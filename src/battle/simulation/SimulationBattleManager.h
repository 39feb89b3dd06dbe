#pragma once
#include "base/Callbacks.h"
#include "battle/exports/FightExport.h"
#include "framework/core/Singleton_Plano.h"

class BattleHero;
class SimulationBattleHero;

struct SimulationFightHero {
  int heroId = 0, fashionId = 0;
  int64_t damage = 0;  // all that it has dealt
  int isBoss = 0;      // the boss's id
  int fightPos = 0;    // from 1; the boss stands at 0
};

// Of a fight with the team boss the server tells only the damage. This stages a show in which the numbers add up.
class SimulationBattleManager : public Singleton_Plano<SimulationBattleManager> {
 public:
  void SetFightData(std::vector<SimulationFightHero> heroes, int64_t damageOfAll, int bossHeroId);
  void Init();  // makes the units
  void UnloadBattleRes();
  static void StopBattle();

  std::vector<BattleHero*> GetAllPlayerHeros() const;
  std::vector<BattleHero*> GetAllEnemyHeros() const;
  std::vector<BattleHero*> GetAllBattleHeros() const;  // the boss last

  static Vec3 GetParticleOffsetByFightPos(int posId);
  static Vec3 GetSkillCastPosOffsetByFightPos(int posId);
  static Vec3 SelectCastPosition(const BattleHero& source, const BattleHero& target, int attackStandType,
                                 float attackStandFixValue, int fightPos);

  Callbacks<int64_t> OnSkillHit;
  Callbacks<> OnSpecialCamEffect, OnCastBossFinalSkill;

  int fightMapId = 0;
  int64_t totalDamage = 0;
  std::vector<Handle<SimulationBattleHero>> allPlayerHeros;
  Handle<SimulationBattleHero> boss;

 private:
  static SimulationBattleHero& CreateBattleHero(const SimulationFightHero& data, FightCampEnum camp);

  std::vector<SimulationFightHero> crew;
  int bossId = 0;
};
