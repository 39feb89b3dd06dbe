/*
 * Turns line-ups into wire records and sends them, and answers the questions an editor asks before
 * it changes one. The checks on heroes build on each other: the quality check on a formation hands
 * its heroes to the one on a list, and the overloads for shared sources narrow from slots to
 * heroes to a comparison of two id sets. Several checks show their tip themselves, so a caller
 * only has to stop when they return true.
 */
#include "common/Formations.h"

#include "base/Cells.h"
#include "data/common/Qualities.h"
#include "data/formations/FormationWire.h"
#include "data/player/PlayerRoleData.h"
#include "framework/switches/SwitchManager.h"
#include "tables/TableConfig.h"
#include "tables/TableHero.h"
#include "tables/TableHeroLimit.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

using enum msg::HeroQuality;

namespace {
// The member pointer chooses which heroes count, so main and sub line-ups share one search. It
// starts behind the current index, wraps round and never tries the current one again: with five
// formations and index 3 it looks at 4, 0, 1 and 2, and asks the server for the first that has
// heroes.
void AskForNextFormation(int (FormationData::*count)() const) {
  constexpr int all = PlayerRoleData::formationSlotNum;
  const auto current = Role().GetCurFormationData();
  const int index = current ? current->formationId : 0;
  for (int step = 1; step < all; ++step) {
    const auto next = Role().GetFormationDataById((index + step) % all);
    if (!next || (*next.*count)() == 0) continue;
    Ask(msg::CSFormationSetCurrentIndex{.formationInfoIndex = next->formationId});
    return;
  }
  Tip(T("CanNotSetToFight", CommonMethod::GetABCD((index + 1) % all - 1)));  // the next one, as nobody is in any
}

// A formation type without a row of its own uses the row of type 0, and without that one too the
// limits are 2 for sp and 1 otherwise. A caller's configIndex replaces only the limit for the
// other quality; sp keeps the number from the table.
int QualityLimit(int quality, int formationType, int configIndex) {
  const auto* row = Find(tableHeroLimitDao, &TableHeroLimit::formationType, formationType);
  if (!row) row = Find(tableHeroLimitDao, &TableHeroLimit::formationType, 0);
  if (quality == sp) return FieldOr(row, &TableHeroLimit::maxNumSP, 2);
  return configIndex == CommonMethod::limitOfTable ? FieldOr(row, &TableHeroLimit::maxNum, 1) : configIndex;
}
}

namespace CommonMethod {
Reply<msg::SCFormationUpdate> UpdateFormation(const FormationData& data, int arrayId) {
  auto record = ToWire(data, {.arrayId = arrayId, .assists = WireOptions::Open});
  // Only the main items are tested, so assistants alone are not sent. The caller then gets a reply
  // that holds null and must test for it.
  if (record.formationItems.empty()) {
    Tip(T("Please_Up_Hero"));
    return Reply<msg::SCFormationUpdate>(nullptr);
  }
  return Ask(msg::CSFormationUpdate{.formationItems = std::move(record.formationItems),
                                    .formationId = arrayId,
                                    .formationInfoIndex = data.formationId,
                                    .assistFormationItems = std::move(record.assistFormationItems)});
}

msg::PlayerFormation GetPlayerFormationData(int arrayId, const FormationData& formationData) {
  return ToWire(formationData, {.arrayId = arrayId});
}

msg::PlayerFormation GetPlayerFormationData1(const FormationData& formationData) {
  return ToWire(formationData, {.assists = WireOptions::Open});
}

void SetNextFormationServer() { AskForNextFormation(&FormationData::GetBattleHeroCount); }
void SetNextSubFormationServer() { AskForNextFormation(&FormationData::GetSubBattleHeroCount); }

void SetDemoFormtion(int arrayId, int formationInfoIndex, std::vector<msg::Ref<msg::DemoHeroPos>> formationList,
                     int formationType) {
  Ask(msg::CSSetDemoHeroFormation{.formationPos = std::move(formationList),
                                  .formationId = arrayId,
                                  .formationInfoIndex = formationInfoIndex,
                                  .formationInfoType = formationType});
}

Heroes GetSwitchBattleHeros(const FormationData& formation, Heroes heros) {
  for (const auto& hero : formation.GetAllBattleHeros()) {
    // The list was passed by value, so the caller's own stays whole. Each fighting hero removes at
    // most one equal entry.
    if (const auto placed = std::ranges::find(heros, hero); placed != heros.end()) heros.erase(placed);
  }
  return heros;
}

bool HeroQualityLimitCheck(const FormationData& formationData, const HeroData& newUrHero, int formationType,
                           const std::shared_ptr<HeroData>& battleData, int configIndex) {
  return HeroQualityLimitCheckByData(formationData.GetAllBattleHeros(), newUrHero, formationType, battleData,
                                     configIndex);
}

bool HeroQualityLimitCheckByData(const Heroes& heroDataList, const HeroData& newUrHero, int formationType,
                                 const std::shared_ptr<HeroData>& battleData, int configIndex) {
  const int quality = newUrHero.heroQuality;
  if (quality != ultrarare && quality != sp) return false;
  // Swapping a hero for one of the same quality leaves the number as it was, so it passes even at
  // the limit.
  if (battleData && battleData->heroQuality == quality) return false;
  const int limit = QualityLimit(quality, formationType, configIndex);
  // With a limit of 2 and two sp heroes in the list, 2 < 2 fails and a third one is refused; with
  // one there, 1 < 2 lets it in.
  if (std::ssize(All(heroDataList, &HeroData::heroQuality, quality)) < limit) return false;
  Tip(T(quality == sp ? "SPHeroLimitTips" : "URHeroLimitTips", limit));
  return true;
}

bool HasSameSourceHero(const std::vector<BattleSlot>& heros, const HeroData& targetHero) {
  return HasSameSourceHero(Each(heros, &BattleHeroData::battleHero), targetHero);
}

bool HasSameSourceHero(const Heroes& heros, const HeroData& targetHero) {
  return std::ranges::any_of(heros, [&](const auto& hero) { return hero && HasSameSourceHero(*hero, targetHero); });
}

// Heroes match when their id sets share a member, so two versions are found through a common
// source as well: hero 12 and hero 13, both with source 10, match on 10 though neither is the
// other's source.
bool HasSameSourceHero(const HeroData& sourceHero, const HeroData& targetHero) {
  std::set<int> sources, targets;
  SetHeroHashIds(sources, sourceHero);
  SetHeroHashIds(targets, targetHero);
  return std::ranges::any_of(targets, [&](int id) { return sources.contains(id); });
}

void SetHeroHashIds(std::set<int>& heroIds, const HeroData& heroInfo) {
  heroIds.insert(heroInfo.heroId);
  // Without this test two heroes that both report 0 as their source would match through it.
  if (heroInfo.GetSourceHeroId() > 0) heroIds.insert(heroInfo.GetSourceHeroId());
  for (const int id : heroInfo.GetSourceHeroIds()) heroIds.insert(id);
}

bool AddHeroToFormaiton(int solt, bool isShowTip) {
  using enum ModuleSwitchType;
  static constexpr ModuleSwitchType fromTheThird[] = {Switch_UpRank, Switch_FourthLocation, Switch_FifthLocation};
  // Slot 3 gives index 0 and slot 5 index 2. Slots outside the table find no entry and count as
  // open.
  const auto* lock = At(fromTheThird, solt - 3);
  if (!lock || SwitchManager::Instance().GetSwitchStatesBySwitchType(*lock)) return false;
  if (isShowTip) SwitchManager::Instance().SwitchConditionLimitPopTip(*lock);
  return true;
}

void OpenSelfChooseFormationPage() {
  PageManager::Instance().OpenPage("FormationSelfOperatePage", {}, PageLayer::UI_Normal);
}

int GetFashionIdByHeroId(int heroId) {
  const auto hero = Role().GetHeroData(heroId);
  return hero ? hero->GetFashionId() : 0;
}

int GetAvailableHoleNumByEquip(const EquipData& data) {
  return static_cast<int>(
      std::ranges::count_if(data.holes, [](const auto& hole) { return hole->state != msg::HoleState::NOTOPEN; }));
}

std::optional<std::string_view> GetBreachLevelLimit(const HeroData& hero) {
  const std::string_view byQuality[] = {TableConfig::HeroBreachR, TableConfig::HeroBreachSR, TableConfig::HeroBreachSSR,
                                        TableConfig::HeroBreachUR};
  // Counting from rare makes that quality index 0, so the order of the table must follow the enum.
  // A quality outside the four has no limit.
  const auto* limits = At(byQuality, hero.heroQuality - rare);
  return limits ? std::optional(*limits) : std::nullopt;
}

int GetBreachLevel(const HeroData& hero, int breachLevel) {
  // With "1,60;2,70" stage 2 gives 70, while stage 3 is not listed and gives -1.
  for (const auto& [stage, limit] : Cells<int, int>(GetBreachLevelLimit(hero).value_or(""))) {
    if (stage == breachLevel) return limit;
  }
  return -1;
}
}
