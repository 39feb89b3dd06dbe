#pragma once
#include "ui/pages/QXPage.h"

// What the pages share that a building has of its own: they tell how it works.
class HomeLandBuildingDetailPage : public QXPage {
 public:
  // The plot's page may have brought back the view on foot as it made way, with its stick and map.
  void DoOpen() override {
    QXPage::DoOpen();
    PageManager::Instance().HideAllModules();
  }

 protected:
  void OnClickExplain() { OpenPage("HomeDescriptionPage", buildingType); }

  int buildingType = 0;  // set as the page opens

 private:
  Ui<Button> explainBtn{this, "explainBtn", &HomeLandBuildingDetailPage::OnClickExplain};
};
