/*
 * Builds and clears away the units of a staged fight. SetFightData only stores the numbers, and
 * Init makes the heroes on the left and the boss on the right from them, so it has to come second.
 * UnloadBattleRes destroys those units again. The static position methods shift effects and
 * casters by offsets that a table keeps for each place.
 */
#include "battle/simulation/SimulationBattleManager.h"

#include "battle/BattleManager.h"
#include "battle/presentation/MutiAnimatorBinder.h"
#include "battle/resolves/BattleResolveBase.h"
#include "battle/simulation/SimulationBattleHero.h"
#include "battle/skills/BattleHeroSkill.h"
#include "battle/units/Battlefield.h"
#include "queries/SimulationBattleBlo.h"
#include "scene/SceneManager.h"
#include "tables/TableConfig.h"

namespace {
class SimulationBattleResolve : public BattleResolveBase {
 public:
  SimulationBattleResolve() : BattleResolveBase(FightType::SimulationBattle) {}
  std::string GetBattlePanelPath() const override { return "restobundle/SimulationBattlePanel"; }
};

const ResolveEntry simulationResolveEntry = ResolveEntry::Of<SimulationBattleResolve>(FightType::SimulationBattle);

// The member pointer picks which column of the row is read. A place without a row gives no offset.
Vec3 OffsetOfPlace(int posId, std::string_view TableSimulationBattleFightPosition::* offset) {
  const auto* row = SimulationBattleBlo::GetPosData(posId);
  return row ? CommonMethod::GetPosition(row->*offset) : Vec3();
}
}

void SimulationBattleManager::SetFightData(std::vector<SimulationFightHero> heroes, int64_t damageOfAll,
                                           int bossHeroId) {
  crew = std::move(heroes);
  totalDamage = damageOfAll;
  bossId = bossHeroId;
}

void SimulationBattleManager::Init() {
  fightMapId = TableConfig::teamBossFightSceneId;
  allPlayerHeros.clear();
  // Each hero is a copy, so numbering the places leaves the stored crew as it was. The first one
  // gets place 1, the second 2.
  for (int place = 0; SimulationFightHero hero : crew) {
    hero.fightPos = ++place;
    allPlayerHeros.emplace_back(CreateBattleHero(hero, FightCampEnum::Left));
  }
  boss = CreateBattleHero({.heroId = bossId, .isBoss = bossId}, FightCampEnum::Right);
}

// One new node carries both the animator binder and the hero. The reference stays good until
// UnloadBattleRes destroys that node.
SimulationBattleHero& SimulationBattleManager::CreateBattleHero(const SimulationFightHero& data, FightCampEnum camp) {
  Node& node = MakeNode("BattleHero", &Battlefield::Centre());
  node.Add<MutiAnimatorBinder>();
  auto& hero = node.Add<SimulationBattleHero>();
  hero.Init(data, camp);
  return hero;
}

void SimulationBattleManager::UnloadBattleRes() {
  // The list is a fresh one, so destroying units does not disturb the loop. Clear has to run while
  // the hero still exists, hence before Destroy.
  for (BattleHero* hero : GetAllBattleHeros()) {
    hero->node.SetActive(false);
    hero->Clear();
    Destroy(&hero->node);
  }
  allPlayerHeros.clear();
  boss = nullptr;
}

void SimulationBattleManager::StopBattle() {
  BattleManager::Instance().End();
  // UnloadBattleScene is handed over as a callback, not called here.
  SceneManager::RequestBack2PreScene({&BattleManager::Instance(), &BattleManager::UnloadBattleScene});
}

std::vector<BattleHero*> SimulationBattleManager::GetAllPlayerHeros() const {
  std::vector<BattleHero*> heroes;
  for (SimulationBattleHero* hero : allPlayerHeros) {
    if (hero) heroes.push_back(hero);
  }
  return heroes;
}

// Without a boss the list is empty; it does not hold a null.
std::vector<BattleHero*> SimulationBattleManager::GetAllEnemyHeros() const {
  return boss ? std::vector<BattleHero*>{boss.Get()} : std::vector<BattleHero*>();
}

std::vector<BattleHero*> SimulationBattleManager::GetAllBattleHeros() const {
  auto all = GetAllPlayerHeros();
  if (boss) all.push_back(boss.Get());
  return all;
}

Vec3 SimulationBattleManager::GetParticleOffsetByFightPos(int posId) {
  return OffsetOfPlace(posId, &TableSimulationBattleFightPosition::particleOffset);
}

Vec3 SimulationBattleManager::GetSkillCastPosOffsetByFightPos(int posId) {
  return OffsetOfPlace(posId, &TableSimulationBattleFightPosition::fightPosOffset);
}

// As in any battle; but several heroes attack at once, so those who leave their places spread out.
Vec3 SimulationBattleManager::SelectCastPosition(const BattleHero& source, const BattleHero& target,
                                                 int attackStandType, float attackStandFixValue, int fightPos) {
  const Vec3 usual = BattleHeroSkill::SelectCastPosition(source, target, attackStandType, attackStandFixValue);
  // Types 1 to 4 are BeforeTarget to OnTarget in the skill's CastStand. AtHome (0) and WhereItIs
  // (5) keep casters apart already, and the boss's own attacks on the left side get no offset.
  const bool spreadsOut = target.camp == FightCampEnum::Right && attackStandType >= 1 && attackStandType <= 4;
  return spreadsOut ? usual + GetSkillCastPosOffsetByFightPos(fightPos) : usual;
}
