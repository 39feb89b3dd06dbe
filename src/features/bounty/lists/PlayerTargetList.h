#pragma once
#include "features/bounty/lists/PlayerTargetItem.h"
#include "features/bounty/lists/PublishTarget.h"
#include "features/bounty/lists/TargetListBase.h"
#include "features/bounty/lists/TargetZoomIn.h"
#include "ui/icons/CoinDisplay.h"

struct TableRefreshCost;

// On whom a price stands. The player accepts a few of these hunts each day, and may ask for others.
class PlayerTargetList : public TargetListBase {
 public:
  void OnEnable() override;
  void CloseWindows();

 private:
  void SetData();
  void SetAcceptCount();
  static msg::ItemBase NextRefreshCost();  // none where the player asks for free, or the table has no price
  void SendRefreshTargetPlayerList();
  void On_ItemClick(PlayerTargetItem& item);
  void OpenPublishTarget();
  void OnClickExplian();

  Cell<PlayerTargetItem> playerItem{this, "playerItem"};
  Ui<Node> noAcceptableTarget{this, "noAcceptableTarget"};
  Ui<Text> refreshCountText{this, "refreshCountText"}, huntCountText{this, "huntCountText"};
  Ui<CoinDisplay> diamondCost{this, "diamondCost"};
  Ui<Button> refreshBtn{this, "refreshBtn", &PlayerTargetList::SendRefreshTargetPlayerList};
  Ui<Button> publishBtn{this, "publishBtn", &PlayerTargetList::OpenPublishTarget};
  Ui<Button> explainBtn{this, "explainBtn", &PlayerTargetList::OnClickExplian};
  Ui<TargetZoomIn> zoomInTarget{this, "zoomInTarget"};
  Ui<PublishTarget> publishTarget{this, "publishTarget"};
  Handle<PlayerTargetItem> seletedTargetItem;
};
