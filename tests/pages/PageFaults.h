#pragma once
#include "pages/Sights.h"

// Something that the writer of a page has to mend, or to name in its `Intended` as "rule:name" or "rule".
struct PageFault {
  std::string rule, name;  // no rule: nothing excuses it
  std::string words;

  bool IsAmong(std::string_view intended) const;
};
using PageFaults = std::vector<PageFault>;

PageFaults FaultsInLook(const Node& page);  // of its texts, pictures and buttons as they stand
PageFaults EmptyLists(const Node& page);
bool IsWayOut(const Sight& sight);  // a control that is marked or named as one, or the ground behind all

std::string PathWithin(const Node& page, const Node& node);
