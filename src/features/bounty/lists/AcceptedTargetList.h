#pragma once
#include "engine/widgets/Choices.h"
#include "features/bounty/lists/PlayerTargetItem.h"
#include "features/bounty/lists/TargetListBase.h"

// Whom the player hunts. Captains are hunted without being accepted, so their filter has nobody to show.
class AcceptedTargetList : public TargetListBase {
 public:
  void OnEnable() override;

 private:
  enum TargetFilterType { PlayerTarget, CaptainTarget };
  void SetData();
  void SelectFilter(int type);
  void OnClickExplian();

  Choices<Toggle> taskFilterToggles{this, "taskFilterToggles", 2, &AcceptedTargetList::SelectFilter};
  Cell<PlayerTargetItem> acceptedItem{this, "acceptedItem"};
  Ui<Node> playerPage{this, "playerPage"}, noneTarget{this, "noneTarget"};
  Ui<Button> explainAccepted{this, "explainAccepted", &AcceptedTargetList::OnClickExplian};
  int taskFilterType = PlayerTarget;
};
