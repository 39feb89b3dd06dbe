#pragma once
#include "ui/pages/QXPage.h"

// What the pages share that a building has of its own: they tell how it works.
class HomeLandBuildingDetailPage : public QXPage {
 protected:
  void OnClickExplain() { OpenPage("HomeDescriptionPage", buildingType); }

  int buildingType = 0;  // set as the page opens

 private:
  Ui<Button> explainBtn{this, "explainBtn", &HomeLandBuildingDetailPage::OnClickExplain};
};
