#pragma once
#include "features/home_land/hud/HomeOwnerBadge.h"
#include "ui/pages/QXPage.h"

// What both pages over a home land have: whose it is, and the ways to other pages.
class HomeHud : public QXPage {
 protected:
  void ShowOwner();           // of the home on show
  static void LeaveByHand();  // what moves the player by itself stops

 private:
  void OnClickHomeSkill() { OpenPage("HomeSkillPage"); }
  void OnClickBuildingOverview() { OpenPage("HomeLandBuildingOverviewPage"); }
  void OnClickFriend() { OpenPage("HomeLandFriendPage"); }

  Ui<HomeOwnerBadge> owner{this, "owner"};
  Ui<Button> tipButton{this, "tipButton", &HomeHud::OnClickHomeSkill};
  Ui<Button> buildingsBtn{this, "buildingsBtn", &HomeHud::OnClickBuildingOverview};
  Ui<Button> friendBtn{this, "friendBtn", &HomeHud::OnClickFriend};
};
