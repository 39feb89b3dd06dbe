/*
 * Keeps table facts, server values, skills, worn equipment and training of one hero in a single
 * object that changes in place. A full hero message and a list of changed properties enter through
 * overloads of UpdateInstData, while small setters alter single fields. Getters return either the
 * stored field or a result worked out from it and the tables. heroData may be null, so code that
 * follows it has to check first.
 */
#pragma once
#include "base/Find.h"
#include "data/heroes/EquipData.h"
#include "data/heroes/SkillOnData.h"
#include "data/heroes/TrainData.h"
#include "protocol/hero.h"

// Used here only by pointer and reference, so a declaration is enough and the table header stays
// out.
struct TableHero;

namespace msg {
struct TeamHero;
}
namespace TheRoadOfTheStrong {
// Needed only as a reference parameter, which spares users of this header the one of the activity.
struct DSHeroData;
}

using Heroes = std::vector<std::shared_ptr<HeroData>>;
using SkillList = std::vector<std::shared_ptr<SkillData>>;

// One hero: what the table says of it, and what the server reports once the player owns it.
class HeroData : public Object {
 public:
  HeroData() = default;
  HeroData(const HeroData&) = delete;                      // its skills and equipment point back to it
  static std::shared_ptr<HeroData> FromTable(int heroId);  // a record of its own that nobody owns; none without a row

  int heroId = 0;
  int64_t heroGuid = 0;  // 0 while it is not owned
  int heroQuality = 0;
  // These views own no text; what they point to has to outlive the hero.
  std::string_view heroName, heroDesc, heroGroupName;
  int heroFragItemId = 0, heroSectProp = 0, cardOrderId = 0, arrayHeroType = 0;
  // Null until InitDictData has run, as for a record filled only from a team message.
  TableHero* heroData = nullptr;
  // InitDictData clears it, so running that again on an owned hero loses the mark until the next
  // server update.
  bool isHave = false;
  // levelExpMax does not come from the server; ExpChange looks it up for the hero and level.
  int level = 0, levelExp = 0, levelExpMax = 0, breachLevel = 0, star = 0, urPhase = 0;
  int awakeLevel = 0, promotionLevel = 0, heroEffectType = 0, fashionId = 0;
  int skillPoint = 0, addSkillPoint = 0;
  int64_t bindHeroCoinNum = 0;
  int warChessExp = 0, warChessLevel = 0;
  // maxIntimacyValue comes from the table, and at the top level intimacyValue is set equal to it.
  int intimacyLevel = 0, intimacyValue = 0, maxIntimacyValue = 0;
  std::vector<msg::Ref<msg::ForeverItemInfo>> heroForeverItems;
  std::vector<msg::Ref<msg::SoulCardInfo>> soulCards;
  std::map<int, double> propertyDic;     // by HeroPropEnum
  std::map<int, int> baseEvaluateCache;  // the grades of the eight base properties
  SkillList skillInfo, awakeSkillInfo;
  int skillMaxHierarchyNum = 0, awakeSkillMaxHierarchyNum = 0;
  // Slots are stored by value, so refilling the vector invalidates pointers and references to
  // them.
  std::vector<SkillOnData> onSkills;
  std::map<int, int> skillPointAddInfo;  // books used, by their item id
  // A null entry is an empty place.
  std::array<std::shared_ptr<EquipData>, 4> equips;
  TrainData trainInfo;
  // Measured on the clock of ServerTimerTool::CurrentUTCJavaTime; 0 when the hero was never lent.
  int64_t demoEndTime = 0;
  bool isRecHero = false;

  // Building and updating.
  void InitDictData(TableHero& dict);
  // Does the same as an update: nothing is cleared first, so values that the message does not
  // cover survive.
  void InitInstData(const msg::Hero& inst, bool isSelf) { UpdateInstData(inst, isSelf); }
  void UpdateInstData(const msg::Hero& inst, bool isSelf);
  // Always marks the hero as owned; for a hero of another player use UpdateInstData with isSelf
  // false.
  void UpdateHero(const msg::Hero& inst) { UpdateInstData(inst, true); }
  void InitInstData(const msg::HeroPropertyInfo& inst) { UpdateInstData(inst); }
  void UpdateInstData(const msg::HeroPropertyInfo& inst);
  void InitInstData(const msg::TeamHero& inst);
  void InitInstData(const TheRoadOfTheStrong::DSHeroData& inst);
  void InitDemoHero(const msg::DemoHero& demoHero, int playerLevel);
  void UpdateProps(const PropValues& props);
  void ResetHero();  // as if it had not yet grown

  // Level, intimacy, star.
  void AddExp(int exp) { levelExp += exp; }
  // AddExp only raises levelExp; this one also sets the level and looks up the matching maximum.
  void ExpChange(int newLevel, int newExp);
  void InitHeroExpAndLevel(int newLevel, int newExp) { ExpChange(newLevel, newExp); }
  void IntimacyChange(int newLevel, int exp);
  int GetDefaultStarLevel() const;
  int GetMaxStarLevel() const;
  void StarGrowth(int newStarNum) { star = newStarNum; }
  // Stored as given, with no check against GetMaxStarLevel.
  void SetHeroStar(int newStarNum) { star = newStarNum; }
  void SetHeroUrPhase(int newPhase) { urPhase = newPhase; }
  // Use this rather than writing breachLevel, so that baseEvaluateCache keeps to the new level.
  void BreachLevelChange(int newBreachLevel);
  void InitBreachLevel(int newBreachLevel) { BreachLevelChange(newBreachLevel); }
  void RefreshHeroAttributeEvaluate();
  void SetPromotionLevel(int value);
  bool ShowHeroAwake() const { return awakeLevel > 0; }
  // Rests on awakeLevel alone as long as CheckHaveHelpPower answers false: level 0 gives false,
  // level 1 gives true. UpdateInstData passes the answer to FillSkills.
  bool ShowPromotion() const { return isUnLockHelpPower() || ShowHeroAwake(); }
  bool CheckHaveHelpPower() const { return false; }  // no message of the server grants it
  bool isUnLockHelpPower() const { return CheckHaveHelpPower(); }

  // Properties and looks.
  double GetPropertyNum(int property) const;
  // Rounds up, so 1200.2 shows as 1201; without the property it is 0.
  double GetFightPower() const { return std::ceil(GetPropertyNum(msg::HeroPropEnum::fightPower)); }
  double GetTransPropNum(int property) const;
  // The server reckons all properties; screens that have changed something say so all the same.
  void RefreshHeroAttribute() {}
  void CalculateFightPower() {}
  void InitDemoHeroProps() {}
  std::string GetHeroName() const;
  std::string GetHeroDesc() const;
  int GetSourceHeroId() const;
  std::span<const int> GetSourceHeroIds() const;
  int GetFashionId() const;  // the default one where none is chosen
  // Passing 0 drops the choice, after which GetFashionId answers with the default.
  void ChangeFashionId(int value) { fashionId = value; }
  int GetModelId() const;
  std::string_view GetHeroIcon() const;
  std::string GetHeroExpeditionSkillDes() const;
  // Asking clears the mark: a first call may give true, and the next gives false. Keep the answer
  // if it is needed twice.
  bool IsRecHero() { return std::exchange(isRecHero, false); }
  bool IsValidDemoHero() const;  // lent for a while, and not over yet
  void SetDemoEndTime(int64_t time) { demoEndTime = time; }
  msg::Ref<msg::ForeverItemInfo> GetForeverItemInfoByItemId(int itemId) const;
  // Replaces the whole list; items missing from the new one are gone.
  void UpdateForeverItems(std::vector<msg::Ref<msg::ForeverItemInfo>> items) { heroForeverItems = std::move(items); }
  void InitSoulCards(std::vector<msg::Ref<msg::SoulCardInfo>> cards) { soulCards = std::move(cards); }
  bool IsHaveSoulCard() const;

  // Skills.
  std::shared_ptr<SkillData> GetSkillById(int skillId) const { return Find(skillInfo, &SkillData::skillId, skillId); }
  // Searches only the awake list, which is separate from the one behind GetSkillById.
  std::shared_ptr<SkillData> GetAwakeSkill(int skillId) const {
    return Find(awakeSkillInfo, &SkillData::skillId, skillId);
  }
  std::shared_ptr<SkillData> GetSkillByViewHierarchyAndVertical(int hierarchy, int vertical) const;
  std::shared_ptr<SkillData> GetDefaultSkillData() const;
  void UpdateSkill(const msg::Skill& skill);
  void UpdateSkill(const std::vector<msg::Ref<msg::Skill>>& skills);
  void ResetAllSkills();
  void SetSkillInfo();
  void UpdateSkillLevel();
  SkillOnData* GetUISkillOnByIndex(SkillOnData::SkillOnIndex index);
  bool IsSkillequiped(const SkillData& skill) const;
  void SetSkillEquipInfo(std::string_view info);  // "101,0,103,0,0"
  std::string ParseSkillEquipInfo() const;
  SkillOnData* GetEmptySolt(int skillType);
  bool IsHaveEmptySkillOnSolt();
  void UpdateSkillPoint(int value) { skillPoint = value; }
  void UpdateSkillPointAdd(int value) { addSkillPoint = value; }
  void ParseSkillPointAddInfo(std::string_view info);
  int GetSkillAddInfoByItemId(int itemId) const;
  int GetSkillAddInfoLimitByItemId(int itemId) const;

  // Equipment.
  void UpdateEquips(const EquipItems& items);
  void UpdateEquip(const msg::Ref<msg::Item>& item);
  // Drops only the hero's own shares; a piece held elsewhere lives on with its owner field
  // unchanged.
  void ResetEquips() { equips = {}; }
  bool IsHaveEmptyEquip() const;
  std::shared_ptr<EquipData> GetEquip(int64_t guid) const;
  Equips GetAllEquips() const;
  EquipItems GetHeroEquipItems() const;
  std::shared_ptr<EquipData> GetEquipByType(int type) const;
  int GetRefineMasterActiveId() const;
  int GetGemMasterActiveId() const { return 0; }

  // Training.
  void InitTrainInfos(const std::vector<msg::Ref<msg::HeroNewTrainInfo>>& infos);
  // Hands out the member itself, so changes through it reach the hero at once. InitTrainInfos
  // assigns over the same object, so the reference stays valid but its content changes.
  TrainData& GetTrainData() { return trainInfo; }
  void UpdataTrainData(NewHeroTrainType type, NewHeroTrainPageType page, int trainLevel, int progress);
  auto GetStrengthenDataByType(NewHeroTrainType type) const { return trainInfo.GetStrengthenDataByType(type); }
  auto GetCurStrengthenDataByType(NewHeroTrainType type) const { return trainInfo.GetCurStrengthenDataByType(type); }
  auto GetSpringDataByType(NewHeroTrainType type) const { return trainInfo.GetSpringDataByType(type); }
  int GetCurSpringTrainLevelByType(NewHeroTrainType type) const { return trainInfo.GetCurSpringLevelByType(type); }
  int GetCurSpringTrainProgressByType(NewHeroTrainType type) const {
    return trainInfo.GetCurSpringProgressByType(type);
  }

  // What growing it would do.
  int GetLevelMax() const;
  // A level above the maximum counts as full too.
  bool IsLevelMax() const { return level >= GetLevelMax(); }
  // Concerns the experience bar and not the highest level: true at 300 of 300, false at 299.
  bool CheckCurLevelMax() const { return levelExp == levelExpMax; }
  int GetCanUpgradeLevel() const;  // not past the player's own level
  int64_t GetAllExpCanAdd() const;
  // realExp and percent are plain references, so callers need float variables of their own to
  // pass.
  int GetAddLevelByExp(float exp, int mostLevels, float& realExp, float& percent) const;
  int intimacyMaxLevel() const;
  bool IsIntimacyLevelMax() const { return intimacyLevel >= intimacyMaxLevel(); }
  int64_t GetAllIntimacyExpCanAdd() const;
  int GetAddIntimacyLevelByExp(float exp, int mostLevels, float& realExp, float& percent) const;
  int GetPropertyEvaluate(int property, bool isBreach) const;
  int GetNextPropertyEvaluate(int property, int breach) const;
  int GetAttributeEvaluate(int breach, int property) const;
  // Grades above level_s move down by one and the rest stay: level_s + 2 becomes level_s + 1, and
  // both level_s + 1 and level_s end as level_s. The second argument has no effect.
  static int Add(int grade, int) { return grade > msg::HeroAttributeEvaluate::level_s ? grade - 1 : grade; }
  double GetDeltaProperty(int property, int deltaLevel) const;

  // Fields, by the names that screens ask for them.
  int GetHeroId() const { return heroId; }
  int64_t GetHeroGuid() const { return heroGuid; }
  int GetHeroQuality() const { return heroQuality; }
  std::string_view GetHeroGroupName() const { return heroGroupName; }
  int GetHeroFragItemId() const { return heroFragItemId; }
  int GetHeroSectProp() const { return heroSectProp; }
  int GetCardOrderId() const { return cardOrderId; }
  int GetArrayHeroType() const { return arrayHeroType; }
  bool IsHave() const { return isHave; }
  int GetHeroLevel() const { return level; }
  int GetHeroLevelExp() const { return levelExp; }
  int GetExpMax() const { return levelExpMax; }
  int GetStarLevel() const { return star; }
  int GetUrPhase() const { return urPhase; }
  int GetBreachLevel() const { return breachLevel; }
  int GetPromotionLevel() const { return promotionLevel; }
  int GetWarChessExp() const { return warChessExp; }
  int GetWarChessLevel() const { return warChessLevel; }
  int64_t GetBindCoinNum() const { return bindHeroCoinNum; }
  int64_t GetDemoEndTime() const { return demoEndTime; }
  // Refers to the live list, which UpdateForeverItems replaces; copy it to keep a former state.
  const auto& GetAllHeroForeverItems() const { return heroForeverItems; }
  const auto& GetSoulCards() const { return soulCards; }
  // The list cannot be changed through this, but the skills it points to can.
  const SkillList& GetAllSkill() const { return skillInfo; }
  int GetSkillMaxHierarchyNum() const { return skillMaxHierarchyNum; }
  int GetAwakeSkillMaxHierarchyNum() const { return awakeSkillMaxHierarchyNum; }
  int GetSkillPoint() const { return skillPoint; }
  int GetAddSkillPoint() const { return addSkillPoint; }
  // Unlike GetAllSkill this can be written to, so callers change the hero's own slots.
  std::vector<SkillOnData>& GetAllSkillOnData() { return onSkills; }

 private:
  int FillSkills(SkillList& skills, bool promoted);  // answers the lowest row of the tree
  // InitDictData and UpdateInstData call it once the skill lists are filled; keep that order
  // wherever a list is refilled.
  void LinkPassiveSkills();
  int* FieldOf(msg::HeroProperty key);
};
