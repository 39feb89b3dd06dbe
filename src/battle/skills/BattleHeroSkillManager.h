#pragma once
#include "battle/skills/BattleHeroPassiveSkill.h"
#include "battle/skills/BattleHeroSkill.h"
#include "battle/skills/BattleHeroSkillContainer.h"
#include "battle/skills/SlienceSkillManager.h"

struct FightSkillExport;
namespace msg {
struct FightHeroSkillData;
}

// The skills of one unit, and the slots that they stand in.
class BattleHeroSkillManager {
 public:
  static constexpr int ACTIVE_SKILL_NUM = 3;

  explicit BattleHeroSkillManager(BattleHero& belong);
  virtual ~BattleHeroSkillManager() = default;

  void SetData(const msg::FightHero& heroData);
  void ConfirmBattleHeroSkill(int skillId);   // builds it, if the server lists it
  void ConfirmBattleHeroSkill0(int skillId);  // listed or not
  void LoadResource();
  void Update();
  void Clear();  // empties the slots
  void SetSkillCD(int skillId, int cd);

  const msg::FightHeroSkillData* GetSkillData(int skillId) const;
  BattleHeroSkill* GetBattleHeroSkill(int skillId) const;
  BattleHeroSkill* GetBattleHeroSkill(int skillId, int sailorSkillId) const;
  BattleHeroSkill* GetBattleHeroSkill(const FightSkillExport& fse);  // what stands in its slot; without one, by id
  BattleHeroSkillContainer* GetBattleHeroSkillContainer(SkillClassType skillClass, int skillIndex);

  void OnSkillCastBegin(BattleHeroSkill* skill) { casingSkill = skill; }
  void OnSkillCastEnd() { casingSkill = nullptr; }

  BattleHero* const owner;
  std::vector<std::unique_ptr<BattleHeroSkill>> includeSkills;
  std::vector<BattleHeroSkillContainer> curSkills;  // never changes its length
  std::vector<BattleHeroPassiveSkill> passiveSkills;
  SlienceSkillManager slienceSkillManager;
  BattleHeroSkill* casingSkill = nullptr;

 private:
  void Equip(const msg::FightHero& heroData);
  void TakePassiveSkills(const msg::FightHero& heroData);
  void ConfirmTransferSkills(const TableSkill* skill);

  std::vector<msg::Ref<msg::FightHeroSkillData>> allSkillDatas;
};
