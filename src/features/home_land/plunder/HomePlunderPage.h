#pragma once
#include "features/home_land/buildings/HomeLandBuildingDetailPage.h"
#include "features/home_land/plunder/HomePlunderCell.h"
#include "ui/tweens/UGUITweens.h"

// Whose homes the player may plunder. Others are found a few times for free, and then at a rising price.
class HomePlunderPage : public HomeLandBuildingDetailPage {
 public:
  void DoOpen() override;

 private:
  void ReceivedCanRobList(const msg::SCGetCanRobList& list);
  void OnClickRefreshPlayer();
  std::string RefreshTerms(const char* free, const char* atPrice) const;

  Cell<HomePlunderCell> plunderCell{this, "plunderCell"};
  Ui<Node> noTargets{this, "noTargets"};
  Ui<Text> refreshText{this, "refreshText"};
  Ui<UGUITweenPosition> artTween{this, "artTween"};
  Ui<Button> refreshBtn{this, "refreshBtn", &HomePlunderPage::OnClickRefreshPlayer};
  int refreshTimes = 0;  // today, as the server counts them
};
