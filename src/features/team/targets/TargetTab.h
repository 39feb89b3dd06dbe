#pragma once
#include "features/team/targets/TargetItem.h"
#include "framework/time/Counter.h"

// The column of all that a team can be for. While it is seen it keeps asking who else looks for company.
class TargetTab : public Component {
 public:
  void CreateTab(int start);  // from that entry on; the target that the player looks for is selected
  static TargetTabData::List FilterTarget(const TargetTabData::List& targets);  // what the player may choose

 private:
  void OnFrame() override;
  void InitTab();
  void OnSelected(TargetItem& pressed);

  Cell<TargetItem> sourceObj{this, "sourceObj"};
  TargetTabData::List shown;
  Counter msgCounter;
};
extern template ClassInfo& ClassInfo::Of<TargetTab>();
