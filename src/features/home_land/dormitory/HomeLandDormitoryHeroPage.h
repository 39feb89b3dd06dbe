#pragma once
#include "features/home_land/buildings/HomeLandBuildingDetailPage.h"
#include "features/home_land/dormitory/HomeLandDormitoryHeroItem.h"
#include "features/home_land/dormitory/HomeLandDormitoryHeroPageParam.h"
#include "protocol/home_land.h"

// Where heroes rest. The server answers each change with the dormitory as it then is.
class HomeLandDormitoryHeroPage : public HomeLandBuildingDetailPage {
 public:
  using Parameter = HomeLandDormitoryHeroPageParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void ReceivedSCHomeLandDormInfo(const msg::SCHomeLandDormInfo& info);
  void RefreshPageUI();
  void OnClickHeroToExchange();
  void OnClickHeroLeave(int heroId);
  void ExchangeHero(const std::vector<int>& heroIds, const msg::Ref<msg::RentHero>& rentHero);
  void OnUpdateHeroEnergy();

  Cell<HomeLandDormitoryHeroItem> heroItem{this, "heroItem"};
  Ui<Text> recoverSpeedText{this, "recoverSpeedText"};
  int gridId = 0, maxHeroCount = 0;  // beds at the present level
  std::vector<msg::Ref<msg::HomeLandHeroInfo>> heroInfos;
  bool isFirst = true;  // the beds come in one after the other
};
