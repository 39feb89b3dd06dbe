#include "ui/red_points/RedPointCheckMethod.h"

#include "base/Cells.h"
#include "data/items/BagData.h"
#include "data/items/BagExtraFunction.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "data/red_points/RedPointTips.h"
#include "features/heroes/breach/BreakTab.h"
#include "features/heroes/intensify/URHeroIntensifyTab.h"
#include "features/heroes/promotion/HeroPromoteTab.h"
#include "features/heroes/stars/HeroSurpassTab.h"
#include "features/heroes/UIFormationPage.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/common.h"
#include "queries/TableFormationInfoBlo.h"
#include "queries/TableItemBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"

using Point = msg::RedPointType;
using msg::ItemBaseType::ITEM;

namespace {
constexpr int places = 5;

// The counts of the four tickets when the player last dismissed a point.
struct SeenTickets : LoginData {
  std::array<int64_t, 4> counts{-1, -1, -1, -1};
  void Reset() override { counts.fill(-1); }
};
const LoginDataEntry<SeenTickets> redPointCheckMethodEntry;

// The slot, counted from 1, that the formation page means: one that assists while it shows those.
std::shared_ptr<IFormationHero> GetBattleHeroData4RedPoint(int place) {
  const auto formation = Role().GetCurFormationData();
  if (!formation) return nullptr;
  const auto* page = PageManager::Exists() ? PageManager::Instance().GetPage<UIFormationPage>() : nullptr;
  if (page && page->IsOpen() && page->memberType == BattleORSubMember::SubMember)
    return formation->GetSubHeroBySoltIndex(place - 1);
  return formation->GetHeroBySoltIndex(place - 1);
}

std::shared_ptr<HeroData> HeroAt(int place) {
  const auto slot = GetBattleHeroData4RedPoint(place);
  return slot ? slot->GetBattleHero() : nullptr;
}

// The types of the five places follow each other.
void CheckHeroes(int firstType, const std::function<bool(HeroData&)>& isWaiting) {
  for (int place = 1; place <= places; ++place) {
    const auto hero = HeroAt(place);
    ShowRedPoint(firstType + place - 1, hero && isWaiting(*hero));
  }
}

void CheckHeroesById(int firstType, bool (*isWaiting)(int heroId)) {
  CheckHeroes(firstType, [=](const HeroData& hero) { return isWaiting(hero.heroId); });
}

bool IsOpen(ModuleSwitchType type) { return SwitchManager::Instance().GetSwitchStatesBySwitchType(type); }

bool CanLevel(const HeroData& hero, const SkillData& skill) {
  return skill.IsCanLevelUp() && Coins().GetCoin(CoinType::JingKuai) >= skill.levelUpCostCoin &&
         hero.skillPoint + hero.addSkillPoint >= skill.levelUpCostSkillPoint;
}

bool CanPutOn(HeroData& hero, const SkillData& skill) {
  constexpr int normal = 1, ultimate = 2;
  if (skill.IsEquiped() || !skill.IsUnlock() || skill.IsRelatedSkill() || skill.IsExtensionSkill()) return false;
  return (skill.skillType == normal || skill.skillType == ultimate) && hero.GetEmptySolt(skill.skillType);
}

bool CanFill(int place) {
  const auto* page = PageManager::Exists() ? PageManager::Instance().GetPage<UIFormationPage>() : nullptr;
  if (page && page->memberType == BattleORSubMember::SubMember) {
    const auto array = page->curFormation ? Role().GetArrayDataById(page->curFormation->curArrayId) : nullptr;
    const auto* level = array ? TableFormationInfoBlo::GetFormationLvInfo(array->arrayId, array->CurLevel) : nullptr;
    return level && level->assistHeroNum >= place;
  }
  const auto formation = Role().GetCurFormationData();
  return formation && !Role().GetSwitchBattleHeros(*formation, false).empty();
}

bool GivesHeroExperience(const std::shared_ptr<BagCell>& cell) {
  return cell->isFill && !cell->IsOverdue() &&
         TableItemBlo::GetItemFunction(cell->cellInfo->itemId) == msg::ItemFunction::FUNC_ADD_HERO_EXP;
}

int64_t CountOf(std::string_view itemText) {
  const auto item = CommonMethod::ParseItemBaseOne(itemText);
  return Root().GetItemCountById(item.id, item.type);
}
}

void RedPointCheckMethod::CheckHeroSkillRedPoint() {
  CheckHeroes(Point::HERO_ONE_SKILL_LEVEL_UP, [](HeroData& hero) {
    return std::ranges::any_of(hero.skillInfo, [&](const auto& skill) {
      return skill->skillViewVertical <= 4 && (CanLevel(hero, *skill) || CanPutOn(hero, *skill));
    });
  });
}

void RedPointCheckMethod::CheckHeroSurpassRedPoint() {
  CheckHeroesById(Point::HERO_ONE_STAR, HeroSurpassTab::IsHeroCanSurpass);
}
void RedPointCheckMethod::CheckHeroPromoteRedPoint() {
  CheckHeroesById(Point::HERO_ONE_PROMOTE, HeroPromoteTab::IsHeroCanPromote);
}
void RedPointCheckMethod::CheckHeroIntensifyRedPoint() {
  CheckHeroesById(Point::HERO_ONE_UR_STAR_UP, URHeroIntensifyTab::IsHeroCanIntensify);
}
void RedPointCheckMethod::CheckHeroBreach() { CheckHeroesById(Point::HERO_ONE_BREACH, BreakTab::CheckBreachItem); }

void RedPointCheckMethod::CheckHeroEquip() {
  if (!IsOpen(ModuleSwitchType::Switch_EquipTab)) return;
  const auto spare = BagExtraFunction::GetAllBagEquipData(false, false);
  CheckHeroes(Point::HERO_ONE_CAN_EQUIP, [&](const HeroData& hero) {
    return std::ranges::any_of(spare, [&](const auto& piece) {
      return !hero.GetEquipByType(piece->equipType) && piece->useLevel <= hero.level;
    });
  });
}

void RedPointCheckMethod::CheckHeroAdd() {
  for (int place = 1; place <= places; ++place) {
    ShowRedPoint(Point::HERO_ONE_ADD + place - 1, !HeroAt(place) && CanFill(place));
  }
}

void RedPointCheckMethod::CheckHeroLevelUp() {
  const bool hasBook = std::ranges::any_of(Bag().CellsOf(msg::BagType::CUSTOM_ITEM_BAG), GivesHeroExperience);
  CheckHeroes(Point::HERO_ONE_LEVEL_UP, [&](const HeroData& hero) { return hasBook && hero.level < Me().level; });
}

void RedPointCheckMethod::ShowFormationRedPoint() {
  for (const auto& array : Role().arrays) {
    const auto* row = array->IsUnlock() ? nullptr : TableFormationInfoBlo::GetFromationById(array->arrayId);
    if (row)
      return ShowRedPoint(Point::FORMATION, IsOpen(ModuleSwitchType::Switch_Recruit) && CheckBagForamtionItem(row));
  }
}

bool RedPointCheckMethod::CheckBagForamtionItem(const TableFormation* dict) {
  if (!dict || Me().level < dict->openLevel) return false;
  if (dict->openCost.empty()) return true;
  const auto costs = Cells<int, int, int>(dict->openCost);
  if (costs.size() != 1) return false;
  const auto [type, itemId, count] = costs.front();
  return Root().GetItemCountById(itemId, ITEM) >= count;
}

void RedPointCheckMethod::CheckFormationRedPoint() {
  CheckHeroSkillRedPoint();
  CheckHeroSurpassRedPoint();
  CheckHeroPromoteRedPoint();
  CheckHeroIntensifyRedPoint();
  CheckHeroBreach();
  CheckHeroEquip();
  CheckHeroAdd();
  CheckHeroLevelUp();
  ShowFormationRedPoint();
}

void RedPointCheckMethod::CheckBagRedPoint(bool isRemove, int redPoint) {
  constexpr int ordinaryTicket = 214011, advancedTicket = 215011;
  constexpr int types[] = {Point::ORIDINARY_RECRUIT, Point::ADVANCED_RECRUIT, Point::SUPERIOR_RECRUIT,
                           Point::PROMOTE_RECRUIT};
  const std::array counts{Root().GetItemCountById(ordinaryTicket, ITEM), Root().GetItemCountById(advancedTicket, ITEM),
                          CountOf(TableConfig::SuperiorRecruitOneCostItem),
                          CountOf(TableConfig::PromoteRecruitOneCostItem)};
  auto& seen = Data<SeenTickets>().counts;
  if (isRemove) {
    ShowRedPoint(redPoint, false);
    seen = counts;
    return;
  }
  for (size_t i = 0; i < counts.size(); ++i) {
    if (counts[i] > seen[i]) ShowRedPoint(types[i], counts[i] > 0);
  }
}
