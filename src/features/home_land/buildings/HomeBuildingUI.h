#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Plate.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/scene/HomeBuildingPanel.h"
#include "ui/pictures/TextureKit.h"

class UIEffect;

// What floats over a plot while the home is seen from above: its building's name, the work that goes on, and what can
// be collected there. Opened with the plot's id.
class HomeBuildingUI : public HomeBuildingPanel {
 public:
  void Refresh() override;
  void Show() { root.SetActive(true); }
  void Hide() { root.SetActive(false); }
  void SetRewardContentVisible(bool shown) { rewardContent.SetActive(shown); }
  void SetHelpContentVisible(bool shown) { helpContent.SetActive(shown); }

  Scope& Lasting() { return untilClosed; }

 private:
  void DoOpen(const Any& args) override;
  void DoClose() override;

  void ShowBuilding();
  void SetBuildState(bool isCanBuild);
  void SetBuildingRewardIcon();
  void SetRewardState();
  void CheckProduceComplete();
  void SetTimeContentVisible(bool isShow);
  void SetLevelUpTime();
  int64_t TotalSeconds() const;  // of the work that goes on

  void OnClickReward();
  void OnClickHelpFriendProduce();
  void OnClickGuideGrid();

  Ui<Node> root{this, "root"}, buildingContent{this, "buildingContent"}, canBuildContent{this, "canBuildContent"};
  Ui<Plate> nameImage{this, "nameImage"};
  Ui<Text> buildingName{this, "buildingName"}, level{this, "level"}, canBuildText{this, "canBuildText"};
  Ui<Node> lockIcon{this, "lockIcon"};
  Ui<Node> buildTimeContent{this, "buildTimeContent"}, timeEffectParent{this, "timeEffectParent"};
  Ui<Text> buildTime{this, "buildTime"};
  Ui<Image> timeSlider{this, "timeSlider"};
  Ui<Button> rewardContent{this, "rewardContent", &HomeBuildingUI::OnClickReward};
  Ui<TextureKit> rewardIcon{this, "rewardIcon"};
  Ui<Button> helpContent{this, "helpContent", &HomeBuildingUI::OnClickHelpFriendProduce};
  Ui<Button> guideItem{this, "guideItem", &HomeBuildingUI::OnClickGuideGrid};

  HomeLandData& homeData = HomeLandData::Instance();
  int gridId = 0;
  bool isGuided = false;  // until the player has followed the tutorial's hand
  HomeLand::Plot gridInfo;
  std::shared_ptr<UIEffect> timeEffect;
  Scope untilClosed;
};
