#pragma once
#include "battle/panels/bars/HealthBar.h"
#include "engine/widgets/Slider.h"
#include "features/open_sea/bar/KraLeftBar.h"
#include "features/open_sea/hud/KraSkillButton.h"
#include "features/open_sea/hud/SeaAreaConfigPanel.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

class UIEffect;

namespace msg {
struct SCUseSkill;
}

// What lies over the open sea: the ship with her fuel, her guns and sails, and the ways out of here.
class SeaAreaPage : public QXPage {
 public:
  void OnCreate() override;
  void DoOpen() override;
  void DoClose(bool immediately) override;
  void NotifyCoverPageOpen(const std::string&) override {}  // the ship can still be steered
  void OnFrame() override;

 private:
  void Register();
  void UpdatePageData();
  void UpdateEnergy();
  void ShowEnergyEmpty(bool isEmpty);
  void UpdateVitality();
  void UpdateLevel();
  void SkillStateChange(const msg::SCUseSkill& use);
  void OnSyncHostPlayerState(bool inFight);

  void CheckCannonRange();
  void CheckHp();
  void ChangeSpeed(bool isUp);
  void UpdateCameraController();

  void FireCannon();
  void SpeedUp();
  void ChangeTarget();
  void OnReturnBtn();
  void Return();
  Routine PullInCamera();
  void OpenChat();
  void BuyFuel();
  void ChangeShip();
  void OpenLog();
  void OpenBag();
  void OpenSettings();
  void GoToSeaHang();

  Ui<KraLeftBar> leftBar{this, "leftBar"};
  Ui<TextureKit> shipIcon{this, "shipIcon"};
  Ui<Text> playerName{this, "playerName"}, shipLevel{this, "shipLevel"};
  Ui<HealthBar> hpBar{this, "hpBar"};
  Ui<Slider> vitality{this, "vitality"};
  Ui<Text> vitalityNum{this, "vitalityNum"}, energyText{this, "energyText"};
  Ui<UGUITweenScale> energyAnim{this, "energyAnim"};
  Ui<Node> energyEffectAnchor{this, "energyEffectAnchor"}, hpLessParent{this, "hpLessParent"};
  Ui<UGUITweenPosition> inFightPos{this, "inFightPos"}, outFightPos{this, "outFightPos"};
  Ui<UGUITweenAlpha> inFightAlpha{this, "inFightAlpha"}, outFightAlpha{this, "outFightAlpha"};

  Ui<KraSkillButton> cannon{this, "cannon"}, acceler{this, "acceler"};
  Ui<Button> changeTargetBtn{this, "changeTargetBtn", &SeaAreaPage::ChangeTarget};
  Ui<Button> returnBtn{this, "returnBtn", &SeaAreaPage::OnReturnBtn};
  Ui<Button> chatBtn{this, "chatBtn", &SeaAreaPage::OpenChat};
  Ui<Button> buyFuelBtn{this, "buyFuelBtn", &SeaAreaPage::BuyFuel};
  Ui<Button> changeShipBtn{this, "changeShipBtn", &SeaAreaPage::ChangeShip};
  Ui<Button> logBtn{this, "logBtn", &SeaAreaPage::OpenLog};
  Ui<Button> bagBtn{this, "bagBtn", &SeaAreaPage::OpenBag};
  Ui<Button> settingBtn{this, "settingBtn", &SeaAreaPage::OpenSettings};
  Ui<Button> seaHangBtn{this, "seaHangBtn", &SeaAreaPage::GoToSeaHang};

  Handle<SeaAreaConfigPanel> ConfigPanel;  // from its first use on
  std::shared_ptr<UIEffect> energyEmptyEffect;
  bool hasHpLessEffect = false, isCurInFight = false;
  std::optional<int> lastTimeRecordEnergy;  // when the loss was last pointed out

  float lerpValue = 0;  // of the camera, from where it is at the usual speed to where it is at full speed
  bool isInSpeedUp = false;
};
