#pragma once
#include "tables/TableBloodyFightRaid.h"
#include "tables/TableBloodyFightRaidTollgate.h"

struct TableBloodyFightBlo {
  static TableBloodyFightRaid* GetBloodyFightRaidById(int id) { return tableBloodyFightRaidDao.GetById(id); }
  static TableBloodyFightRaidTollgate* GetBloodyFightTollgateById(int id) {
    return tableBloodyFightRaidTollgateDao.GetById(id);
  }
};
