#include "features/welfare/contests/StrengthProof.h"

#include "base/OrderedMap.h"
#include "data/red_points/RedPointTips.h"
#include "tables/TableActivtyStrengthType.h"

using enum msg::ActivityAwardGetState;

static Class<StrengthProofItem> strengthProofItemEntry{"StrengthProofItem"};
static Class<StrengthProof> strengthProofEntry{"StrengthProof"};

namespace {
using Goals = std::vector<msg::Ref<msg::ActivityAward>>;

// Some goals know no amount: they are reached or not.
msg::Ref<msg::ActivityAward> WithoutAmount(msg::ActivityAward goal) {
  goal.target = 1;
  goal.doneValue = goal.state != NOT_OPEN;
  return goal;
}

Goals ListedOf(Goals chain, const TableActivtyStrengthType& kind) {
  std::ranges::stable_sort(chain, {}, [&](const auto& goal) {
    return kind.combineType == 1 ? -int64_t{goal->target} : int64_t{goal->target};
  });
  if (kind.specialType == 1) {
    for (auto& goal : chain) goal = WithoutAmount(*goal);
    return chain;
  }
  const auto next =
      Find(chain, [](const msg::ActivityAward& goal) { return goal.state == CAN_GET || goal.state == NOT_OPEN; });
  return {next ? next : chain.back()};
}

int PlaceOf(int state) { return state == CAN_GET ? 0 : state == NOT_OPEN ? 1 : 2; }
}

void StrengthProof::Refresh(const msg::ActivityDetail& detail) {
  OrderedMap<int, Goals> chains;
  for (const auto& goal : detail.awards) chains[goal->conditionType].push_back(goal);
  Goals listed;
  for (const auto& [type, chain] : chains) {
    if (const auto* kind = tableActivtyStrengthTypeDao.GetById(type))
      std::ranges::copy(ListedOf(chain, *kind), std::back_inserter(listed));
  }
  std::ranges::stable_sort(listed, {}, [](const auto& goal) { return PlaceOf(goal->state); });
  demoItem.Show(listed, [&](StrengthProofItem& row, const auto& goal) { row.InitData(*goal, detail.activityType); });
  ShowRedPoint(msg::RedPointType::ACTIVITY_STRENGTH, false);
}

void StrengthProofItem::InitData(const msg::ActivityAward& goal, int activityType) {
  ActivityAwardCell::InitData(goal, activityType);
  const std::string& words = goal.description;
  const size_t mark = words.find('#');
  const bool hasTitle = mark != words.npos && words.find('#', mark + 1) == words.npos;
  if (!hasTitle) Log::Error("传入的字符串不合格: {}", words);
  title = hasTitle ? words.substr(0, mark) : "";
  descript = hasTitle ? words.substr(mark + 1) : words;
}
