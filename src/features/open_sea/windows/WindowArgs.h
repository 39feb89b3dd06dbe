#pragma once
#include "protocol/kra.h"
#include "tables/ItemStrings.h"
#include "ui/pages/PageSettings.h"

// Lies over the sea's page, which stays. What it shows happens once, so it does not come back after a fight.
inline constexpr PageSettings SeaWindow{.type = PageType::Cover, .saveToHistory = false};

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
