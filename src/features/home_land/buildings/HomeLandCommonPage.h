/*
 * Holds the plot, the level being looked at and which of two parts is up. The arrow buttons change
 * only the level looked at; upgrade and removal work on the building itself.
 */
#pragma once
#include "features/home_land/buildings/HomeLandCommonArgs.h"
#include "features/home_land/HomeLand.h"
#include "features/home_land/scene/HomeLandShipSkill.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"

// What a building is and what each of its levels brings; from here it grows, or goes.
class HomeLandCommonPage : public QXPage {
 public:
  using Parameter = HomeLandCommonArgs;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void SetBuildingTypeInfo();
  void SetBuildingLevelInfo();
  void ShowSkills(bool shown);
  void SetWarHouseSkill();
  void OnClickLastPage() { Turn(-1); }
  void OnClickNextPage() { Turn(1); }
  // Does nothing when the step would leave the range from 1 to highestLevel.
  void Turn(int levels);
  void OnClickBuildingLevelUp();
  // Asks first; the removal is sent only when the player confirms.
  void OnClickBuildingDismantle();
  void OnClickWarRoomSkill();
  // Goes back from the skills to the information, and closes the page only from there.
  void OnClickMask();

  Ui<GroupSpriteKit> buildingIcon{this, "buildingIcon"};
  Ui<Text> buildingName{this, "buildingName"}, buildingLevel{this, "buildingLevel"};
  Ui<Text> buildingDescription{this, "buildingDescription"};
  Cell<Text> buildingAttribute{this, "buildingAttribute"};
  Ui<Button> lastPageBtn{this, "lastPageBtn", &HomeLandCommonPage::OnClickLastPage};
  Ui<Button> nextPageBtn{this, "nextPageBtn", &HomeLandCommonPage::OnClickNextPage};
  Ui<Button> removeBtn{this, "removeBtn", &HomeLandCommonPage::OnClickBuildingDismantle};
  Ui<Button> skillDesBtn{this, "skillDesBtn", &HomeLandCommonPage::OnClickWarRoomSkill};
  Ui<Button> upgradeBtn{this, "upgradeBtn", &HomeLandCommonPage::OnClickBuildingLevelUp};
  Ui<Button> closeBtn{this, "closeBtn", &HomeLandCommonPage::OnClickMask};
  Ui<Node> informationPart{this, "informationPart"}, skillPart{this, "skillPart"};
  Cell<HomeLandShipSkill> shipSkill{this, "shipSkill"};

  // Fetched on opening; its buildingLevel is the building's own, whatever curLevel shows.
  HomeLand::Plot buildingData;
  int curLevel = 0, highestLevel = 1;  // the level that is told of
  // Changed together with the two parts in ShowSkills, so it tells which one is visible.
  bool inSkill = false;
};
