#pragma once
#include "features/home_land/buildings/HomeBuildingItem.h"
#include "features/home_land/buildings/HomeBuildingPreview.h"
#include "features/home_land/buildings/HomePageBase.h"
#include "ui/tweens/UGUITweens.h"

// An open plot. The player leafs through what may be built on it.
class HomeBuildPage : public HomePageBase {
 public:
  using Parameter = HomePageBaseParam;
  static Parameter Sample();

  // What the player should build next: at most one of the production buildings at a time.
  static bool IsRecommend(int buildType);
  static bool IsLock(int type);  // there may be no further one yet

  void DoOpen() override;
  void DoClose(bool immediately) override;

 protected:
  int GetNpcId() const override;
  void OnClickClose() override;

 private:
  void Init();
  void ShowList(bool shown);
  void OnClickShowBuildList();
  void OnClickHideBuildList();
  void OnClickNext() { Step(1); }
  void OnClickPre() { Step(-1); }
  void Step(int entries);
  Routine SwapTB();
  void OnClickPreview();
  void OnClickConfirm();
  void OnClickDesc();
  void OnBeginBuild() { HandOver("HomeLandHousePage"); }
  bool IsBusy() const { return isPlaying || preview.isLoading; }

  Ui<Button> buildBtn{this, "buildBtn", &HomeBuildPage::OnClickShowBuildList};
  Ui<Button> descBtn{this, "descBtn", &HomeBuildPage::OnClickDesc};
  Ui<Node> buildPanelMask{this, "buildPanelMask"};
  Ui<UGUITweenPosition> buildPanel{this, "buildPanel"};
  Ui<Button> hideBtn{this, "hideBtn", &HomeBuildPage::OnClickHideBuildList};
  Ui<HomeBuildingItem> topItem{this, "topItem"}, bottomItem{this, "bottomItem"};
  Ui<Button> preBtn{this, "preBtn", &HomeBuildPage::OnClickPre}, nextBtn{this, "nextBtn", &HomeBuildPage::OnClickNext};
  Ui<Button> previewBtn{this, "previewBtn", &HomeBuildPage::OnClickPreview};
  Ui<Button> confirmBtn{this, "confirmBtn", &HomeBuildPage::OnClickConfirm};

  std::vector<TableHomeBuildingType*> buildingList;
  int selectIndex = 0, buildType = 0;  // 0: none is chosen
  bool isPlaying = false;              // one card makes way for the next
  HomeBuildingPreview preview;
};
