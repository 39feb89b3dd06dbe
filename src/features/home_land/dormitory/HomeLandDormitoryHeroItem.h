/*
 * Declares a bed that decides nothing itself. Its owner sets both callbacks and then fills it by
 * one of the two setters; presses come back through the callbacks.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "features/home_land/assignment/HomeHeroFace.h"

// A bed: taken, free, or not built yet.
class HomeLandDormitoryHeroItem : public Component {
 public:
  Callback<void()> HeroClickCallBack;  // somebody else is to lie here
  Callback<void(int heroId)> HeroLeaveCallBack;

  void SetHeroItemData(int id, double energy);
  void SetNoHeroItemData(bool isOpen, int unlockLev);
  void UpdateHeroEnergyUI();

 private:
  void OnClickHero();
  void OnClickLeave() { HeroLeaveCallBack(heroId); }

  Ui<Button> card{this, "card", &HomeLandDormitoryHeroItem::OnClickHero};
  Ui<HomeHeroFace> face{this, "face"};
  Ui<Button> leaveBtn{this, "leaveBtn", &HomeLandDormitoryHeroItem::OnClickLeave};
  Ui<Node> addImage{this, "addImage"}, lockImage{this, "lockImage"}, emptyPart{this, "emptyPart"};
  Ui<Text> descText{this, "descText"};
  // 0 while nobody lies here, which is also how UpdateHeroEnergyUI knows to do nothing.
  int heroId = 0;
};
