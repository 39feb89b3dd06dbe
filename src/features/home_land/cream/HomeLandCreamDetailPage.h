/*
 * State and widgets of the cream house page. The fields hold the last server answer, with the time
 * left and the stop flag carried on by OnFrame, and the Show methods turn them into text and bars.
 * They can therefore redraw at any time without asking the server again.
 */
#pragma once
#include "engine/widgets/Slider.h"
#include "features/home_land/assignment/HomeHeroFace.h"
#include "features/home_land/buildings/HomeLandBuildingDetailPage.h"
#include "features/home_land/cream/HomeLandCreamDetailPageParam.h"
#include "protocol/home_land.h"

// A cream house: what lies in it, how fast more is made, and who works there.
class HomeLandCreamDetailPage : public HomeLandBuildingDetailPage {
 public:
  using Parameter = HomeLandCreamDetailPageParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void ReceivedSCHomeLandCreamHouseInfo(const msg::SCHomeLandCreamHouseInfo& info);
  void ShowSpeed();
  void ShowHero();
  void SetCountDownTimeText();
  void OnFrame() override;
  void OnClickAddHero();
  void SelectHeroCallBack(const std::vector<int>& heroIds, const msg::Ref<msg::RentHero>& rentHero);

  Ui<Text> storageCapacityText{this, "storageCapacityText"}, productionSpeedText{this, "productionSpeedText"};
  Ui<Text> todayProductionCountDownText{this, "todayProductionCountDownText"};
  Ui<Text> heroEnergyConsumeSpeedText{this, "heroEnergyConsumeSpeedText"};
  Ui<Slider> storageSlider{this, "storageSlider"}, productionTimeSlider{this, "productionTimeSlider"};
  Ui<Node> addPart{this, "addPart"}, heroPart{this, "heroPart"};
  Ui<HomeHeroFace> face{this, "face"};
  Ui<Button> heroBtn{this, "heroBtn", &HomeLandCreamDetailPage::OnClickAddHero};

  int gridId = 0;
  int productSpeed = 0, energyConsumeSpeed = 0;
  int64_t productLeftTime = 0, productTotalTime = 0;  // seconds of a day's work
  // Starts true so that OnFrame counts nothing before the first answer.
  bool isStoppingProduct = true;
  // Seconds gathered towards the next full minute, unaffected by the game's time scale.
  double _timer = 0;
  std::vector<msg::Ref<msg::HomeLandHeroInfo>> ownHeroInfos;
  // Null when nobody is hired; ownHeroInfos is empty when none of the player's heroes work here.
  msg::Ref<msg::HomeLandRentHeroInfo> rentHeroInfo;
};
