/*
 * Declares the page that owns the buildings on show and the index of the selected one. Its rows
 * read both through the public methods and report a click to Select, so they need no state of
 * their own.
 */
#pragma once
#include "engine/lists/InfinityScrollView.h"
#include "features/home_land/overview/HomeBuildingOverviewItem.h"
#include "ui/pages/QXPage.h"

// All buildings of the home on show, and the way to each.
class HomeBuildingOverviewPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

  // Callers test the result before use, as an index may have no building: 0 is selected even when
  // the list is empty.
  HomeLand::Plot GetBuildingData(int index) const { return At(buildings, index); }
  int SelectedIndex() const { return selectedIndex; }
  void Select(int index);

 private:
  void RefreshBuildingInfoPanel();
  void OnClickGoToCheck();

  Ui<Text> selectedBuildingName{this, "selectedBuildingName"}, selectedBuildingDesc{this, "selectedBuildingDesc"};
  Ui<TextureKit> selectedBuildingIcon{this, "selectedBuildingIcon"};
  Ui<RowsOf<HomeBuildingOverviewItem>> scrollView{this, "scrollView"};
  Ui<Button> goBtn{this, "goBtn", &HomeBuildingOverviewPage::OnClickGoToCheck};

  // Row and element share an index, so a change of order or size needs a new Setup of the list.
  std::vector<HomeLand::Plot> buildings;
  int selectedIndex = 0;
};
