#include "data/activities/DoubleActivityData.h"

#include "network/Talk.h"
#include "protocol/activity.h"

static const LoginDataEntry<DoubleActivityData> doubleActivityDataEntry;

void DoubleActivityData::Listen() { On(&DoubleActivityData::SetDropData); }

void DoubleActivityData::ClearData() {
  state = false;
  dropData.clear();
}

void DoubleActivityData::SetDropData(const msg::SCPushDoubleActivity& push) {
  state = push.state != 0;
  dropData.assign(push.types.begin(), push.types.end());
}

bool DoubleActivityData::JudgmentExist(DoubleActivityType type) const {
  return state && type != DoubleActivityType::DEFAULT &&
         std::ranges::find(dropData, static_cast<int>(type)) != dropData.end();
}
