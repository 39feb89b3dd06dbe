/*
 * Finds raids and their tollgates, each in its own table, by searching for a matching id field;
 * the two lookups are independent.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableBloodyFightRaid.h"
#include "tables/TableBloodyFightRaidTollgate.h"

struct TableBloodyFightBlo {
  static TableBloodyFightRaid* GetBloodyFightRaidById(int id) {
    return Find(tableBloodyFightRaidDao, &TableBloodyFightRaid::id, id);
  }
  static TableBloodyFightRaidTollgate* GetBloodyFightTollgateById(int id) {
    return Find(tableBloodyFightRaidTollgateDao, &TableBloodyFightRaidTollgate::id, id);
  }
};
