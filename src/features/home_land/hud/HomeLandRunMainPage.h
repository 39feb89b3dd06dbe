#pragma once
#include "features/home_land/hud/HomeHud.h"

class HomeLandLeftBar;

// The home land on foot.
class HomeLandRunMainPage : public HomeHud {
 public:
  // The strip of chat is low again; and a flight ends with the home's scene, if one is there.
  static constexpr auto Intended = "fight:up fight:down login";
  static void Sample();
  void DoOpen() override;
  void DoRefresh() override;

 private:
  void SetPlayerHomeData();
  void ShowLeftBar();
  void InitSpringFestivalBlessing();

  void OnClickBag();
  void OnClickTaskBtn();
  void OnClickExitHomeLand();
  void OnClickChangeHomeLandOverView();
  void OnClickSpringFestivalBlessingTreeNavigation();
  void OnClickBuyBtn();
  void OnClickUp() { RaiseChat(true); }
  void OnClickDown() { RaiseChat(false); }
  void RaiseChat(bool isUp);

  Ui<Button> monthCard{this, "monthCard", &HomeLandRunMainPage::OnClickBuyBtn};
  Ui<Button> bagBtn{this, "bagBtn", &HomeLandRunMainPage::OnClickBag};
  Ui<Button> taskBtn{this, "taskBtn", &HomeLandRunMainPage::OnClickTaskBtn};
  Ui<Button> overviewButton{this, "overviewButton", &HomeLandRunMainPage::OnClickChangeHomeLandOverView};
  Ui<Button> quitName{this, "quitName", &HomeLandRunMainPage::OnClickExitHomeLand};
  Ui<Button> SpringFestivalBlessingTreeNavigation{this, "SpringFestivalBlessingTreeNavigation",
                                                  &HomeLandRunMainPage::OnClickSpringFestivalBlessingTreeNavigation};
  Ui<Node> leftBarRoot{this, "leftBarRoot"};
  Ui<Node> scrollview{this, "scrollview"};  // the strip of chat
  Ui<Button> up{this, "up", &HomeLandRunMainPage::OnClickUp}, down{this, "down", &HomeLandRunMainPage::OnClickDown};
  Ui<Node> mask{this, "mask"};  // while the camera flies up
  Handle<HomeLandLeftBar> homeLandLeftBar;
};
