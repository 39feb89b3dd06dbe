#pragma once
#include "base/Handle.h"
#include "protocol/Ref.h"

class HeroData;
struct TableSkill;
struct TableSkillLevelupUnlock;

namespace msg {
struct Skill;
}

// A skill of one hero: its row, the level that the server reports, and what the next level needs and costs.
class SkillData {
 public:
  SkillData(int skillId, Handle<HeroData> hero);

  int skillId = 0;
  Handle<HeroData> ownHero;
  TableSkill* dictData = nullptr;
  std::string_view skillName, skillIcon;
  std::string_view skillDesc;  // with its placeholders
  int skillType = 0, skillStep = 0, skillCostType = 0, specialSkill = 0, costActionPoint = 0;
  bool isFinal = false, isSuperUltimate = false;
  int skillViewHierarychy = 0, skillViewVertical = 0;  // its row and column in the hero's skill tree
  int maxLevel = 0;
  std::span<const int> preSkillIds;                           // must be levelled before this one unlocks
  std::vector<std::weak_ptr<SkillData>> effectPassiveSkills;  // strengthen this one, and may strengthen each other
  int level = 0;                                              // 0: not unlocked
  bool isSwitchOn = false;
  int Range = -1;  // whom its battle counterpart selects
  std::string_view skillAdditionProperty, skillAdditionPropertyPercent;
  int levelUpLimitLevel = 0, levelUpLimitBreach = 0, levelUpLimitStar = 0, levelUpLimitPromotion = 0;
  int unlockHeroAwakeLevel = 0;
  int levelUpCostSkillPoint = 0, levelUpCostCoin = 0;

  void SetInstData(const msg::Skill& inst);
  void SetLevel(int value);
  void SetLevelMax();  // for trial heroes, whose level decides alone
  void Reset() { SetLevel(0); }
  void SetSkillMaxLevel();  // the cap that the hero's promotion gives
  void SetSwitch(bool on) { isSwitchOn = on; }
  bool IsSwitchOn() const { return isSwitchOn; }
  bool IsSkillHaveSwitch() const;
  bool IsUnlock() const { return level > 0; }
  bool IsLevelMax() const { return level >= maxLevel; }
  bool IsCanLevelUp() const;
  static int GetPreSkillLimitLevelDelta(int maxLevel);
  std::shared_ptr<SkillData> Clone() const;
  void ParseLevelUpCostValues();
  void ParseLevelUpLimitValues();

  int GetSkillCostAnger() const;
  int GetSkillCostActionAdditionPoint() const;
  int GetCoolDownNum() const;
  int GetSkillRange() const;
  int GetSailorSkillId() const;
  void AddEffectPassiveSkill(const std::shared_ptr<SkillData>& passive) { effectPassiveSkills.push_back(passive); }
  std::span<const int> GetPassiveEffectSkillId() const;  // the skills that this one strengthens
  int GetBelongSkillId() const;
  bool IsRelatedSkill() const;
  bool IsExtensionSkill() const;
  bool IsEquiped() const;
  std::string GetSkillTypeName() const;

  // The description with the numbers of the present level in place of its placeholders.
  std::string GetSkillDesc() const;
  static std::string ParseSkillDescArgs(const SkillData& skill, std::string_view tag, int level);
  static std::string ParseAttribute(std::string_view text, int index, bool isPercent, int level);
  int GetMainBuffOddRule() const;
  int GetMainBuffOddGrade() const;
  int GetBuffGrade(int buffId) const;

  // Fields, by the names that screens ask for them.
  int GetSkillId() const { return skillId; }
  HeroData* GetOwnHero() const { return ownHero; }
  std::string_view GetSkillName() const { return skillName; }
  std::string_view GetSkillIcon() const { return skillIcon; }
  int GetSkillType() const { return skillType; }
  int GetSkillStep() const { return skillStep; }
  int GetSkillCostType() const { return skillCostType; }
  int GetSpecialSkill() const { return specialSkill; }
  int GetSkillCostActionPoint() const { return costActionPoint; }
  std::string_view GetSkillAddPropList() const { return skillAdditionProperty; }
  std::string_view GetSkillAddPercentPropList() const { return skillAdditionPropertyPercent; }
  bool IsFinal() const { return isFinal; }
  bool IsSuperUltimate() const { return isSuperUltimate; }
  int GetViewHierarchyNum() const { return skillViewHierarychy; }
  int GetViewVerticalNum() const { return skillViewVertical; }
  std::span<const int> GetViewSkillArrowInfo() const { return {}; }
  std::span<const int> GetPreSkillIds() const { return preSkillIds; }
  int GetLevel() const { return level; }
  int GetMaxLevel() const { return maxLevel; }
  int GetLevelUpHeroLimitLevel() const { return levelUpLimitLevel; }
  int GetLevelUpHeroLimitBreachLevel() const { return levelUpLimitBreach; }
  int GetLevelUpHeroLimitStarNum() const { return levelUpLimitStar; }
  int GetlevelUpLimitPromotion() const { return levelUpLimitPromotion; }
  int GetUnlockHeroAwakeLevel() const { return unlockHeroAwakeLevel; }
  int GetLevelUpCostSkillPoint() const { return levelUpCostSkillPoint; }
  int GetLevelUpCostCoin() const { return levelUpCostCoin; }

 private:
  void Recompute();
  TableSkillLevelupUnlock* UnlockRow(int skillLevel) const;
};
