#pragma once
#include <set>

#include "features/daily_voyage/VoyageProjectItem.h"

// The activities of a tab of the voyage page.
class VoyageProjectActivities : public Component {
 public:
  void OnEnable() override { ShowAll(); }
  static constexpr int Unsorted = -1, All = 0;  // in place of a kind of reward

  // Those that pay that kind; what is done for today comes last. They come in one by one the first time.
  void ShowContent(std::vector<ActiveInfo> activeList, int filterType);

 private:
  using Items = std::vector<Handle<VoyageProjectItem>>;
  Routine SetItem(Items items) const;
  void ShowAll();  // whoever was still to come

  Cell<VoyageProjectItem> activityItem{this, "activityItem"};                // with its counters
  Cell<VoyageProjectItem> noTimesActivityItem{this, "noTimesActivityItem"};  // without
  Ui<Node> emptyObj{this, "emptyObj"};
  Setting<float> activeItemAnimInterval{this, "activeItemAnimInterval", 0.12f};
  std::set<int> seenFilters;
};
