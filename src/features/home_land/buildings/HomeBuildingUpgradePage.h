/*
 * Keeps the plot fetched on opening and the outcome of the cost check for the OK button to act on.
 */
#pragma once
#include "features/home_land/buildings/HomeBuildingInfo.h"
#include "protocol/home_land.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

struct TableHomeBuildingLev;

// What the next level of a building brings and takes.
class HomeBuildingUpgradePage : public QXPage {
 public:
  static int Sample();
  void DoOpen() override;

 private:
  void Show(const TableHomeBuildingLev& next);
  void OnClickOK();
  // The row of the present level plus one: level 3 gives row 4. Null where the table has none.
  const TableHomeBuildingLev* Next() const;

  Ui<HomeBuildingInfo> buildingInfo{this, "buildingInfo"};
  Cell<Text> attributePref{this, "attributePref"};
  Ui<CommonIconCreateTools> costRoot{this, "costRoot"};
  Ui<Text> needLevel{this, "needLevel"};
  Ui<Button> okBtn{this, "okBtn", &HomeBuildingUpgradePage::OnClickOK};

  msg::Ref<msg::HomeBuildingGridArea> buildingData;
  // What ShowHomeCost answered when the costs were shown.
  bool isEnough = false;
};
