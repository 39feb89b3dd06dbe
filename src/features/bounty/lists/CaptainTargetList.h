#pragma once
#include "features/bounty/captains/CaptainTargetListItem.h"
#include "features/bounty/lists/TargetListBase.h"

// The captains whom everybody may hunt, each at an hour of its own.
class CaptainTargetList : public TargetListBase {
 public:
  void OnEnable() override;

 private:
  void SetData();
  void OnClickRank();
  void OnClickExplian();

  Cell<CaptainTargetListItem> captain{this, "captain"};
  Ui<Button> rankBtn{this, "rankBtn", &CaptainTargetList::OnClickRank};
  Ui<Button> explainCaptains{this, "explainCaptains", &CaptainTargetList::OnClickExplian};
};
