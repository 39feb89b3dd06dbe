#include "data/activities/FestivalDropData.h"

#include "network/Talk.h"
#include "protocol/activity.h"
#include "protocol/common.h"

static const LoginDataEntry<FestivalDropData> festivalDropDataEntry;

namespace {
constexpr int additional = 6000;  // by this much the types of additional drops are higher

template <class Detail>
FestivalDropData::Drops Read(const std::vector<msg::Ref<Detail>>& details, int offset) {
  FestivalDropData::Drops drops;
  for (const auto& detail : details) {
    drops[FestivalDropData::GetFestivalDropType(detail->conditionType - offset)] = detail->awards;
  }
  return drops;
}
}

void FestivalDropData::Listen() {
  On(&FestivalDropData::SetDropData);
  On(&FestivalDropData::SetAdditionalDropData);
}

void FestivalDropData::ClearData() {
  state = addState = false;
  dropData.clear();
  addictionalDropData.clear();
}

void FestivalDropData::SetDropData(const msg::SCPushFestivalDropActivity& push) {
  state = push.state != 0;
  dropData = Read(push.infos, 0);
}
void FestivalDropData::SetAdditionalDropData(const msg::SCPushAdditionalDropActivity& push) {
  addState = push.state != 0;
  addictionalDropData = Read(push.infos, additional);
}

FestivalDropType FestivalDropData::GetFestivalDropType(int type) {
  using enum FestivalDropType;
  const bool isKnown = type >= static_cast<int>(SOLOSWEEP) && type <= static_cast<int>(TRAIN_RAID);
  return isKnown ? static_cast<FestivalDropType>(type) : DEFAULT;
}

ItemList FestivalDropData::GetDropItem(FestivalDropType type) const {
  ItemList items;
  if (type == FestivalDropType::DEFAULT) return items;
  for (const auto& [isOn, drops] : {std::pair(state, &dropData), std::pair(addState, &addictionalDropData)}) {
    const auto found = drops->find(type);
    if (isOn && found != drops->end()) items.insert(items.end(), found->second.begin(), found->second.end());
  }
  return items;
}

bool FestivalDropData::JudgmentExist(FestivalDropType type) const {
  return (state && dropData.contains(type)) || (addState && addictionalDropData.contains(type));
}
