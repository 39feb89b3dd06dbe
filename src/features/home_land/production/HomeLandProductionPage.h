/*
 * Joins the list and the work panel under one page, and keeps the plot that both the requests and
 * the panel need. OnClickItem and OnClickClosePage hide one part before they show the other.
 */
#pragma once
#include "features/home_land/buildings/HomeLandBuildingDetailPage.h"
#include "features/home_land/production/HomeLandItemPage.h"
#include "features/home_land/production/HomeLandProductionArgs.h"
#include "features/home_land/production/HomeLandStartWorkPage.h"
#include "ui/pictures/GroupSpriteKit.h"

// A building that makes things: all that it can make, or the one thing that is being made.
class HomeLandProductionPage : public HomeLandBuildingDetailPage {
 public:
  using Parameter = HomeLandProductionArgs;
  static Parameter Sample();
  void DoOpen() override;
  // Renews what is on show: a running shift is asked for again, an idle panel gets its costs
  // redrawn.
  void DoReturn() override;
  void DoClose(bool immediately) override;

 private:
  void SetTitle();
  // The answer comes to EnterProduceBuilding, not back to the caller.
  void AskForItems();
  void EnterProduceBuilding(const msg::SCEnterProduceBuilding& reply);
  void OnClickItem(const msg::Ref<msg::ProductionItem>& item);
  // This reaches a hidden panel too, which does nothing until it has a formula.
  void ReceivedHeroInfoUpdate() { producePart->UpdateChosenHeroInfo(); }
  void OnClickClosePage();

  Ui<GroupSpriteKit> titleIcon{this, "titleIcon"};
  Ui<Text> titleText{this, "titleText"};
  Ui<HomeLandItemPage> selectPart{this, "selectPart"};
  Ui<HomeLandStartWorkPage> producePart{this, "producePart"};
  Ui<Button> closeBtn{this, "closeBtn", &HomeLandProductionPage::OnClickClosePage};
  // Sent as the id in requests, beside the buildingType.
  int gridId = 0;
};
