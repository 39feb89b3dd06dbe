#pragma once
#include <string>

#include "data/activities/DoubleActivityData.h"
#include "data/activities/FestivalDropData.h"
#include "tables/ItemStrings.h"

struct TableActivityRaidChapter;

// What the client knows of one kind of activity copy.
struct ActivityCopyType {
  int type;          // an ActivityRaidType
  const char* name;  // keys of texts
  const char* rules;
  bool isTimed;  // entered with a key, and climbed until the time runs out; the others share their attempts
  FestivalDropType festivalDrop;
  DoubleActivityType doubled;
  int timesType;                           // of what adds attempts
  const char *keyGood, *keyGoodOfClassic;  // where the shop sells the keys

  static const ActivityCopyType* Of(int type);  // none for a kind that the client does not offer
  std::string Rules() const;
  ItemList RewardsOf(const TableActivityRaidChapter& chapter) const;
  std::string_view RewardsByDay() const;  // "1,215001,1001;3,214011,1001": weekday, item, its type
};
