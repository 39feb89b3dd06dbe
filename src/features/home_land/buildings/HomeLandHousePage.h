/*
 * Keeps copies of one plot's type, level and state of work, from which the buttons, the countdown
 * and the slider follow. RefreshState renews the type and level, and UpdateTimeData must come
 * after it, as the times depend on both. Several buttons share OnClickDetail, and the building's
 * type settles where they lead.
 */
#pragma once
#include "engine/widgets/Slider.h"
#include "features/home_land/buildings/HomePageBase.h"
#include "protocol/home_land.h"
#include "render/scene_art/props/ArtPlayUIAudio.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/texts/TimeLeftLabel.h"

struct TableHomeBuildingLev;

// The hub of one building: what it is, how far its construction is, and the ways to its own pages.
class HomeLandHousePage : public HomePageBase {
 public:
  using Parameter = HomePageBaseParam;
  static constexpr auto Intended = "closes";  // where the plot is empty
  static Parameter Sample();

  void DoOpen() override;
  void DoClose(bool immediately) override;

 protected:
  // Taken from the plot's row; 0 if there is none.
  int GetNpcId() const override;

 private:
  bool RefreshState();  // false once it has made way for the page of an empty plot
  // Call it only after RefreshState has returned true.
  void ShowBuilding();
  // Sets both times to 0 when the plot is gone or its building can't grow.
  void UpdateTimeData();
  void SetBtnState();
  void SetTitle();
  void SetWareHouse();
  void SetTimeUI();
  void SetTimeSliderValue();
  // Reports production that has run out by the time the page opens.
  void CheckCanGetProduce();
  void PlayAudio();
  static Routine PlayNpcChat(Handle<Npc> npc, int buildingType);
  bool IsBusy() const { return isBuilding || isUpGrading; }
  // Asked of HomeLandData each time rather than kept, so it follows the plot's present state.
  bool IsLocked() const;
  const TableHomeBuildingLev* NextLevel() const;
  void OnFrame() override;

  // The index matters to the war house alone: 0 for its own page, 1 for plunder.
  void OnClickEnterDetailPage(int index);
  Routine EnterDetailPage(int index);
  void OnClickDetail() { OnClickEnterDetailPage(0); }
  void OnClickPlunder();
  void OnClickLobbyShop();
  void OnClickUnlock();
  void OnClickBuildingInfo();
  void OnClickExplain();
  void SpeedUpBuilding();
  void CancleBuilding();

  void OnBuildingRemoved();
  void UpdatePageData(int changedGrid);
  // Besides the opening page, HOME_LAND_TRIGGER_MASK calls this.
  void ShowMask(bool shown) { inputMask.SetActive(shown); }
  void OnBuildComplete(const msg::Ref<msg::HomeBuildingGridArea>& plot);

  Ui<GroupSpriteKit> titleImage{this, "titleImage"};
  Ui<Text> buildingName{this, "buildingName"}, resProtectText{this, "resProtectText"};
  Ui<Node> inputMask{this, "inputMask"};
  Ui<ArtPlayUIAudio> buildingAudio{this, "buildingAudio"};  // hammers, while somebody builds
  Ui<Node> countDown{this, "countDown"};
  Ui<TimeLeftLabel> timeText{this, "timeText"};
  Ui<Slider> timeSlider{this, "timeSlider"};
  Ui<Button> cancelBtn{this, "cancelBtn", &HomeLandHousePage::CancleBuilding};
  Ui<Button> speedBtn{this, "speedBtn", &HomeLandHousePage::SpeedUpBuilding};

  Ui<Node> btnRoot{this, "btnRoot"};
  Ui<Button> detailBtn{this, "detailBtn", &HomeLandHousePage::OnClickDetail};
  Ui<Button> lobbyShopBtn{this, "lobbyShopBtn", &HomeLandHousePage::OnClickLobbyShop};
  Ui<Button> helpBtn{this, "helpBtn", &HomeLandHousePage::OnClickDetail};
  Ui<Button> formationBtn{this, "formationBtn", &HomeLandHousePage::OnClickDetail};
  Ui<Button> plunderBtn{this, "plunderBtn", &HomeLandHousePage::OnClickPlunder};
  Ui<Button> dormitoryBtn{this, "dormitoryBtn", &HomeLandHousePage::OnClickDetail};
  Ui<Button> infoBtn{this, "infoBtn", &HomeLandHousePage::OnClickBuildingInfo};
  Ui<Button> unlockBtn{this, "unlockBtn", &HomeLandHousePage::OnClickUnlock};
  Ui<Button> explainBtn{this, "explainBtn", &HomeLandHousePage::OnClickExplain};

  int buildingType = msg::HomeBuildingType::HomeLobby, buildingLevel = 0;  // level 0: being built
  // At most one is true, and both are false while no work goes on.
  bool isBuilding = false, isUpGrading = false;
  int upgradeCostTime = 0;  // seconds in all
  // In milliseconds, on the clock of ServerTimerTool; 0 when no work is timed.
  int64_t unlockTime = 0;   // when it is done
  // Empty unless a greeting was started; DoClose unloads what it names.
  std::string playedAudio;
};
