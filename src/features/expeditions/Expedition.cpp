/*
 * Puts two kinds of expedition behind one shape: `older` and `newer` each carry their page names,
 * their hero selectors and functions that read their own tables. The readers turn different rows
 * into the same Facts and Limits, and give nothing for an unknown id. The reward methods go
 * through these functions, so they work alike for both kinds.
 */
#include "features/expeditions/Expedition.h"

#include "data/activities/FestivalDropData.h"
#include "protocol/common.h"
#include "queries/TableExpeditionBlo.h"
#include "tables/CellFaults.h"
#include "tables/TableNewExpeditionLevel.h"
#include "tables/TableNewExpeditionMission.h"

namespace {
using Facts = Expedition::Facts;
using Limits = Expedition::Limits;

std::optional<Facts> OlderFacts(int missionId) {
  const auto* row = TableExpeditionBlo::GetTableExpeditionMissionById(missionId);
  const auto* words = TableExpeditionBlo::GetTableExpeditionMissionName(missionId);
  // The mission and its texts are looked up apart, and without either there are no facts.
  if (!row || !words) return {};
  const auto* grade = TableExpeditionBlo::GetTableExpeditionLevel(row->missionLevel);
  ItemList paid = CommonMethod::ParseItemBase(row->fixedReward);
  // Hero experience has a column of its own, so it joins the fixed rewards as one more item.
  paid.push_back(msg::ItemBase{.type = msg::ItemBaseType::HEROEXP, .num = row->addHeroExp});
  return Facts{.name = words->name,
               .icon = words->missionIcon,
               .description = words->description,
               .grade = row->missionLevel,
               .minutes = row->minute,
               .slots = HowMany(grade, &TableExpeditionLevel::heroNum),
               .alwaysPaid = std::move(paid),
               .festivalDrops = Data<FestivalDropData>().GetDropItem(FestivalDropType::EXPEDITION)};
}

std::optional<Limits> OlderLimits(int level) {
  const auto* row = TableExpeditionBlo::GetTableExpeditionLevel(level);
  if (!row) return {};
  // Filled by position, so the order must match the fields of Limits, here and in NewerLimits.
  return Limits{row->levelName, row->playerLevel, row->missionNumLimit, row->dayMaxMissionNum};
}

std::optional<Facts> NewerFacts(int missionId) {
  const auto* row = tableNewExpeditionMissionDao.GetById(missionId);
  if (!row) return {};
  // Description, fixed pay and festival drops are not set here, so RewardsOf adds nothing to what
  // the mission itself brings.
  return Facts{.name = row->missionName,
               .icon = row->missionIcon,
               .grade = row->missionHard,
               .minutes = row->missionTime,
               .slots = HowMany(row->expeditionRoleNumber)};
}

std::optional<Limits> NewerLimits(int level) {
  const auto* row = tableNewExpeditionLevelDao.GetById(level);
  if (!row) return {};
  return Limits{row->levelName, row->playerLevelFrom, row->doingMissionNumLimit, row->dayMaxMissionNum};
}

// Only neighbours of one kind become one.
ItemList Merged(const ItemList& rewards) {
  ItemList merged;
  for (const auto& reward : rewards) {
    // Rewards of 5 A, 3 A, 1 B and 2 A become 8 A, 1 B and 2 A.
    if (!merged.empty() && merged.back()->id == reward->id && merged.back()->type == reward->type) {
      // Added as doubles, because the sum of two large ints could overflow.
      merged.back()->num = ToInt(double(merged.back()->num) + reward->num);
    } else {
      // A copy, so that adding to it leaves the mission's own reward as it was.
      merged.push_back(msg::ItemBase{*reward});
    }
  }
  return merged;
}

void Append(ItemList& items, const ItemList& more) { items.insert(items.end(), more.begin(), more.end()); }
}

// Set up at compile time, so it is ready before any code that runs at the start of the program.
constinit const Expedition Expedition::older{.page = "UIExpeditionPage",
                                             .missionPage = "TaskExecute_New",
                                             .showsFinishedFirst = false,
                                             .factsOf = OlderFacts,
                                             .limitsAt = OlderLimits,
                                             .selectorsFor = HeroSelectors::ByTypeAndGroup};

constinit const Expedition Expedition::newer{.page = "NauticaPage",
                                             .missionPage = "TaskExecutePage_New",
                                             .showsFinishedFirst = true,
                                             .factsOf = NewerFacts,
                                             .limitsAt = NewerLimits,
                                             .selectorsFor = HeroSelectors::ByClassAndBreak};

ItemList Expedition::RewardsOf(const msg::NewExpeditionMission& mission) const {
  // For an unknown mission the facts are blank, and its own rewards are still listed.
  const auto facts = factsOf(mission.missionId).value_or(Facts());
  ItemList rewards = Merged(mission.rewards);
  Append(rewards, facts.alwaysPaid);
  Append(rewards, facts.festivalDrops);
  return rewards;
}

ItemList Expedition::RewardStripOf(const msg::NewExpeditionMission& mission) const {
  constexpr size_t room = 3;
  const auto facts = factsOf(mission.missionId).value_or(Facts());
  ItemList rewards = Merged(mission.rewards);
  // The first drop takes the third place only when the mission's rewards fill all three. Four
  // rewards and a drop end as the first two rewards and the drop, as the rest is cut off below.
  if (rewards.size() >= room && !facts.festivalDrops.empty()) rewards[room - 1] = facts.festivalDrops.front();
  // Fixed pay comes last, so it is seen only where places are still free.
  Append(rewards, facts.alwaysPaid);
  if (rewards.size() > room) rewards.resize(room);
  return rewards;
}

std::string_view Expedition::GradeName(int grade) {
  static constexpr std::array<std::string_view, 5> names{"S", "A", "B", "C", "D"};
  // Grades count from 1: 1 is S and 5 is D. A grade outside that range has no name.
  const auto* name = At(names, grade - 1);
  return name ? *name : "";
}
