#pragma once
#include "protocol/union_sea_fight.h"

// What the pages of the result show.
struct UFResultParam {
  msg::Ref<msg::SCUSFightSettlement> msg;
};
