/*
 * Plain argument structs, two carrying a message reference, and the declaration of a function
 * taking items.
 */
#pragma once
#include "data/common/ItemStrings.h"
#include "protocol/kra.h"

struct SalvageWindowArgs {
  msg::Ref<msg::KraSalvageInfo> gatherInfo;
};

struct SeaAreaWindowArgs {
  msg::Ref<msg::KraDivingInfo> gatherInfo;
};

struct BuyOilParam {
  int64_t shipGuid = 0;
  int leftTimes = 0;
};

void ShowSeaRewards(const ItemList& awards);
