/*
 * Fills a hero from its table row, then lays server data over it and keeps derived values in step.
 * InitDictData sets the id, the skills and the skill slots; the full UpdateInstData relies on that
 * heroId for its lookups and does not set it, so the table step comes first. ExpChange,
 * IntimacyChange and BreachLevelChange store a value and then look up the limits or grades that
 * hang on it. Property numbers come in separately through UpdateProps.
 */
#include "data/heroes/HeroData.h"

#include "base/Cells.h"
#include "base/Log.h"
#include "base/Numbers.h"
#include "data/activities/TheRoadOfTheStrong.h"
#include "data/heroes/ScoreProperties.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/team.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableHeroBreachBlo.h"
#include "queries/TableHeroExpeditionSkillsBlo.h"
#include "queries/TableHeroFashionBlo.h"
#include "tables/TableTextBlo.h"

using enum msg::HeroPropEnum;
using enum msg::HeroProperty;

std::shared_ptr<HeroData> HeroData::FromTable(int heroId) {
  auto* row = TableHeroBlo::GetTableHero(heroId);
  if (!row) return nullptr;
  auto hero = std::make_shared<HeroData>();
  hero->InitDictData(*row);
  return hero;
}

void HeroData::InitDictData(TableHero& dict) {
  // The row is kept by address, so it must outlive the hero.
  heroData = &dict;
  heroId = dict.heroId;
  star = dict.defaultStar;
  heroName = dict.heroName;
  heroDesc = dict.heroDesc;
  heroQuality = dict.quality;
  heroFragItemId = dict.fragItemId;
  heroGroupName = FieldOr(TableHeroBlo::GetTableHeroGroup(dict.heroGroupId), &TableHeroGroup::GroupName, "");
  heroSectProp = dict.heroType;
  cardOrderId = dict.cardOrderId;
  arrayHeroType = dict.arrayHeroType;
  awakeSkillMaxHierarchyNum = FillSkills(awakeSkillInfo, true);
  skillMaxHierarchyNum = FillSkills(skillInfo, false);
  LinkPassiveSkills();
  // Cleared so that a second call leaves five slots and not ten. Each slot is built with this
  // hero, which therefore must stay at its address.
  onSkills.clear();
  for (int i = 0; i < 5; ++i) onSkills.emplace_back(static_cast<SkillOnData::SkillOnIndex>(i), *this);
  isHave = false;
}

void HeroData::UpdateInstData(const msg::Hero& inst, bool isSelf) {
  heroForeverItems = inst.foreverItemInfos;
  heroGuid = inst.guid;
  ExpChange(inst.level, inst.exp);
  star = inst.star;
  urPhase = inst.urPhase;
  UpdateEquips(inst.equips);
  BreachLevelChange(inst.breachLevel);
  fashionId = inst.fashionId;
  SetPromotionLevel(inst.promotionLevel);
  awakeLevel = inst.awakeLevel;
  heroEffectType = inst.heroEffectType;
  // Must follow the assignment of awakeLevel, which ShowPromotion reads; earlier, the list would
  // be filled for the previous awake state. The server's skills and slots are applied further
  // down, once the new list stands.
  skillMaxHierarchyNum = FillSkills(skillInfo, ShowPromotion());
  LinkPassiveSkills();
  warChessExp = inst.warChessExp;
  warChessLevel = inst.warChessLevel;
  soulCards = inst.inlaySoulCards;
  IntimacyChange(inst.intimacyLevel, inst.intimacyExp);
  InitTrainInfos(inst.newTrainInfos);
  UpdateSkill(inst.skills);
  SetSkillEquipInfo(inst.onSkillIds);
  skillPoint = inst.skillPoint;
  addSkillPoint = inst.skillPointAdd;
  bindHeroCoinNum = inst.bindCoinNum;
  ParseSkillPointAddInfo(inst.skillEatBookInfo);
  // Raises the flag but does not lower it, so an update with isSelf false leaves ownership as it
  // was.
  if (isSelf) isHave = true;
}

// Changes only the properties named in the message, and marks the hero as owned.
void HeroData::UpdateInstData(const msg::HeroPropertyInfo& inst) {
  heroGuid = inst.heroGuid;
  for (const auto& property : inst.propertys) {
    const auto key = property->propertyType;
    // FieldOf gives null for keys without an int field. The bound coins are 64 bits wide, so they
    // are stored by the separate line below.
    if (int* field = FieldOf(key)) *field = ToInt(static_cast<double>(property->value));
    if (key == HERO_BIND_COIN) bindHeroCoinNum = property->value;
    // breachLevel was written directly through the pointer, bypassing BreachLevelChange, so the
    // grades have to be refreshed here.
    if (key == HERO_BREAK) RefreshHeroAttributeEvaluate();
  }
  // Runs after the loop because level and experience may come in either order; now both are in
  // place and the maximum is looked up for the final level.
  ExpChange(level, levelExp);
  IntimacyChange(intimacyLevel, intimacyValue);
  isHave = true;
}

// The pointer leads into this very hero and is valid only as long as it lives. Another plain int
// property needs just one more row in the table.
int* HeroData::FieldOf(msg::HeroProperty key) {
  static constexpr struct Field {
    msg::HeroProperty key;
    int HeroData::* field;
  } fields[] = {{HERO_LEVEL, &HeroData::level},
                {HERO_EXP, &HeroData::levelExp},
                {INTIMACY_LEVEL, &HeroData::intimacyLevel},
                {INTIMACY_EXP, &HeroData::intimacyValue},
                {SKILLPOINT, &HeroData::skillPoint},
                {SKILLPOINT_ADD, &HeroData::addSkillPoint},
                {HERO_STAR, &HeroData::star},
                {HERO_BREAK, &HeroData::breachLevel},
                {HERO_WARCHESS_LEVEL, &HeroData::warChessLevel},
                {HERO_WARCHESS_EXP, &HeroData::warChessExp},
                {HERO_UR_PHASE, &HeroData::urPhase}};
  const auto* found = Find(fields, &Field::key, key);
  return found ? &(this->*found->field) : nullptr;
}

// Sets identity and looks only; heroData, level and star are not touched.
void HeroData::InitInstData(const msg::TeamHero& inst) {
  heroGuid = inst.heroGuId;
  heroId = inst.heroId;
  fashionId = inst.fashionId;
}

void HeroData::InitInstData(const TheRoadOfTheStrong::DSHeroData& inst) {
  heroId = inst.heroId;
  fashionId = inst.fashionId;
}

// heroId must already be set, since the highest star is looked up by it. heroGuid stays untouched
// and has to be 0 for IsValidDemoHero to accept the hero.
void HeroData::InitDemoHero(const msg::DemoHero& demoHero, int playerLevel) {
  star = GetMaxStarLevel();
  level = playerLevel;
  demoEndTime = demoHero.expireTime;
  SetSkillInfo();
  UpdateSkillLevel();
  SetSkillEquipInfo(std::string(demoHero.skillPos));
}

// Merges: ids in the list are overwritten and the others keep their values.
void HeroData::UpdateProps(const PropValues& props) {
  for (const auto& prop : props) propertyDic[prop->propId] = prop->propValue;
}

// Without a table row only the level is reset. The property keys remain, with 0 as their value.
void HeroData::ResetHero() {
  level = 0;
  if (!heroData) return;
  star = heroData->defaultStar;
  for (auto& [id, value] : propertyDic) value = 0;
}

void HeroData::ExpChange(int newLevel, int newExp) {
  level = newLevel;
  levelExp = newExp;
  // A level without a row keeps the former maximum.
  levelExpMax = FieldOr(TableHeroBlo::GetTableHeroLevel(heroId, level), &TableHeroLevel::exp, levelExpMax);
}

// At the top level the bar shows full.
void HeroData::IntimacyChange(int newLevel, int exp) {
  const auto need = [&](int of) {
    return FieldOr(TableHeroBlo::GetTableIntimacyLevel(of), &TableIntimacyLevel::NeedIntimacy, maxIntimacyValue);
  };
  intimacyLevel = newLevel;
  intimacyValue = exp;
  maxIntimacyValue = need(newLevel);
  const int top = TableHeroBlo::GetMaxIntimacyLevel();
  // The top level borrows the need of the level below it. With top level 10 and 800 needed at
  // level 9, the bar reads 800 of 800 and the exp passed in is dropped.
  if (top > 0 && newLevel == top) intimacyValue = maxIntimacyValue = need(top - 1);
}

int HeroData::GetDefaultStarLevel() const { return heroData ? heroData->defaultStar : 1; }
int HeroData::GetMaxStarLevel() const { return TableHeroBlo::GetMaxStarLevel(heroId); }

void HeroData::BreachLevelChange(int newBreachLevel) {
  breachLevel = newBreachLevel;
  RefreshHeroAttributeEvaluate();
}

void HeroData::RefreshHeroAttributeEvaluate() {
  const auto* row = TableHeroBreachBlo::GetHeroBreach(heroId, breachLevel);
  // Without a row the grades of the former breach level stay in the cache.
  if (!row) return;
  baseEvaluateCache = {{atk, row->atkEvaluate},     {maxHp, row->hpEvaluate}, {def, row->defEvaluate},
                       {speed, row->speedEvaluate}, {cri, row->criEvaluate},  {anticri, row->anticriEvaluate},
                       {dodge, row->dodgeEvaluate}, {hit, row->hitEvaluate}};
}

void HeroData::SetPromotionLevel(int value) {
  promotionLevel = value;
  for (const auto& skill : skillInfo) skill->SetSkillMaxLevel();
}

// Searches instead of indexing, so asking for an absent property gives 0 and adds no entry.
double HeroData::GetPropertyNum(int property) const {
  const auto found = propertyDic.find(property);
  return found == propertyDic.end() ? 0 : found->second;
}

// Runs the opposite way to the method of this name in EquipData: score is turned into the
// property. A property of 5 with a paired score of 3 * scoreOfOne gives 8.
double HeroData::GetTransPropNum(int property) const {
  const auto* pair = Find(scoreProperties, &ScoreProperty::property, property);
  return GetPropertyNum(property) + (pair ? GetPropertyNum(pair->score) / scoreOfOne : 0);
}

std::string HeroData::GetHeroName() const { return TableTextBlo::TransferText(heroName); }
std::string HeroData::GetHeroDesc() const { return TableTextBlo::TransferText(heroDesc); }
int HeroData::GetSourceHeroId() const { return FieldOr(heroData, &TableHero::sourceHeroId, 0); }
std::span<const int> HeroData::GetSourceHeroIds() const {
  return heroData ? heroData->sourceHeroIds : std::span<const int>();
}

int HeroData::GetFashionId() const {
  if (fashionId > 0) return fashionId;
  // Rows with isHero below 1 have no default fashion to fall back on.
  if (!heroData || heroData->isHero < 1) return 0;
  return FieldOr(TableHeroFashionBlo::GetDefaultTableHeroFashion(heroId), &TableHeroFashion::fashionId, 0);
}
// Passes the stored fashionId, which may be 0, and not the default that GetFashionId would find.
int HeroData::GetModelId() const { return TableHeroBlo::GetHeroModelId(heroId, fashionId); }
std::string_view HeroData::GetHeroIcon() const { return TableHeroBlo::GetHeroIcon(heroId, fashionId); }

std::string HeroData::GetHeroExpeditionSkillDes() const {
  if (!heroData || heroData->expedtionSkills.empty()) return T("dontHaveAnyExpedtionSkills");
  std::string names;
  for (const auto piece : text::Split(heroData->expedtionSkills, ",")) {
    const auto id = text::Parse<double>(piece);
    // One piece that is not a number discards the names gathered so far, while a number without a
    // skill row is merely skipped.
    if (!id) {
      Log::Error("解析int 错误 HeroData::GetHeroExpeditionSkillDes");
      return "";
    }
    const auto* skill = TableHeroExpeditionSkillsBlo::GetTableHeroExpeditionSkillId(ToInt(*id));
    if (skill) names += TableTextBlo::GetModuleText(skill->name) + "  ";
  }
  return names;
}

// An end time of 0 means it was never lent, and the end moment itself already counts as over.
bool HeroData::IsValidDemoHero() const {
  return heroGuid == 0 && demoEndTime >= 1 && ServerTimerTool::CurrentUTCJavaTime() < demoEndTime;
}

msg::Ref<msg::ForeverItemInfo> HeroData::GetForeverItemInfoByItemId(int itemId) const {
  return Find(heroForeverItems, &msg::ForeverItemInfo::itemId, itemId);
}
bool HeroData::IsHaveSoulCard() const {
  // An entry with card id 0 does not count as a card.
  return std::ranges::any_of(soulCards, [](const auto& card) { return card->soulCardId > 0; });
}

void HeroData::InitTrainInfos(const std::vector<msg::Ref<msg::HeroNewTrainInfo>>& infos) {
  // An empty list is logged, yet it still replaces the former training data.
  trainInfo = TrainData(infos);
  if (infos.empty()) Log::Error("HeroTrainInfo is null!");
}

// The page chooses which half of the training data changes; other pages change nothing.
void HeroData::UpdataTrainData(NewHeroTrainType type, NewHeroTrainPageType page, int trainLevel, int progress) {
  if (page == NewHeroTrainPageType::Spring) trainInfo.RefreashSpringData(type, trainLevel, progress);
  if (page == NewHeroTrainPageType::Strengthen) trainInfo.RefreashStrengthenData(type, trainLevel, progress);
}
