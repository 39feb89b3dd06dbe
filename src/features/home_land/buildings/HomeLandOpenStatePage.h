/*
 * A page for one plot of the home that wires its three buttons to private handlers, keeps a
 * reference to the plot's area message, and tells its base class through GetNpcId which NPC stays
 * in view.
 */
#pragma once
#include "features/home_land/buildings/HomePageBase.h"
#include "protocol/home_land.h"

// A plot that is closed, or being opened.
class HomeLandOpenStatePage : public HomePageBase {
 public:
  using Parameter = HomePageBaseParam;
  static Parameter Sample();
  void DoOpen() override;

 protected:
  int GetNpcId() const override;

 private:
  void SetState();
  void OnBeginOpenGrid(const msg::Ref<msg::HomeBuildingGridArea>& area);
  void RefreshBuilding(int id);
  void OnClickOpenBtn();
  void OnClickSpeed();
  void OnClickDesc();

  Ui<Button> openBtn{this, "openBtn", &HomeLandOpenStatePage::OnClickOpenBtn};
  Ui<Button> speedBtn{this, "speedBtn", &HomeLandOpenStatePage::OnClickSpeed};
  Ui<Button> descBtn{this, "descBtn", &HomeLandOpenStatePage::OnClickDesc};
  msg::Ref<msg::HomeBuildingGridArea> grid;
};
