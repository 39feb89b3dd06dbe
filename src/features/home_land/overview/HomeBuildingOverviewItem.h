/*
 * Declares a row of the building list and the seat that is repeated in it for each place. The
 * scroll view drives the row through Reload, while a seat is told either of a hero or that it is
 * empty. The row holds no pointer to its page and looks it up when needed.
 */
#pragma once
#include "engine/lists/InfinityBaseItem.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/home_land/assignment/HomeHeroFace.h"
#include "features/home_land/HomeLand.h"

// A place for a hero in a building.
class HomeBuildingOverviewHeroItem : public Component {
 public:
  void SetUI(int heroId, double energy);
  void SetEmpty();

 private:
  Ui<HomeHeroFace> face{this, "face"};
  Ui<Node> tiredBg{this, "tiredBg"};
};

// A building of the list, and who works there.
class HomeBuildingOverviewItem : public InfinityBaseItem {
 public:
  void Reload(InfinityScrollView& view, int index) override;

 private:
  void RefreshUI(const HomeLand::Plot& plot);
  void ShowHeroes(const HomeLand::Plot& plot);
  void OnBuildingItemClicked();

  Ui<Button> card{this, "card", &HomeBuildingOverviewItem::OnBuildingItemClicked};
  Ui<Text> buildingNameText{this, "buildingNameText"}, buildingStateText{this, "buildingStateText"};
  Ui<Text> buildingCapacity{this, "buildingCapacity"};
  // The number of seats follows the plot's level and type, so it can differ from one row to the
  // next.
  Cell<HomeBuildingOverviewHeroItem> heroItem{this, "heroItem"};
  Ui<Node> selectedObject{this, "selectedObject"};
};
