/*
 * Lays out one fleet at a time as five hero solts and two ship solts, with three tabs to change
 * between fleets. Fleet data goes down into the solts through their SetData, and clicks come back
 * up: the solt's button calls OnClickSolt, which calls the callback that SetData took. So a solt
 * knows nothing of the page, and the page decides what a click means. The effect methods run the
 * other way, from the page to a solt or to the fight power text.
 */
#pragma once
#include "data/formations/FormationSlots.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/idle_sailing/fleets/Fleet.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"
#include "ui/tweens/UGUITweens.h"

// A place for a hero of the fleet.
class KRAHangUpHeroSolt : public Component {
 public:
  void SetData(const BattleSlot& slot, Callback<void()> onClick);
  // BattlePos and EffectPlace let the page match a solt to a battle position, which is what
  // PlayHeroEffect is given, and find the node for the effect there.
  int BattlePos() const { return battlePos; }
  Node& EffectPlace() const { return *showHeroEffectTrans; }

 private:
  void OnClickSolt() { clickFunc(); }

  Ui<Button> soltBtn{this, "soltBtn", &KRAHangUpHeroSolt::OnClickSolt};
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<GroupSpriteKit> spriteKit{this, "spriteKit"};
  Ui<Node> addBtnObj{this, "addBtnObj"}, heroInfo{this, "heroInfo"}, showHeroEffectTrans{this, "showHeroEffectTrans"};
  Ui<Text> heroLv{this, "heroLv"}, starLvTxt{this, "starLvTxt"};
  Callback<void()> clickFunc;
  int battlePos = 0;
};

// A property that a ship adds to.
class ShipPropRow : public Component {
 public:
  Ui<Text> title{this, "propTitle"}, num{this, "num"};
};

// A place for a ship, and what she brings the heroes aboard.
class KRAHangUpShipSolt : public Component {
 public:
  void SetData(const Fleet::Ship& ship, const Fleet::Bonus& bonus, Callback<void()> onClick);
  void PlayBuffEffect();

 private:
  void OnClickSolt() { clickFunc(); }

  Ui<Button> soltBtn{this, "soltBtn", &KRAHangUpShipSolt::OnClickSolt};
  Ui<TextureKit> shipIcon{this, "shipIcon"};
  Ui<Node> addImage{this, "addImage"}, shipInfo{this, "shipInfo"};
  Ui<Text> shipLv{this, "shipLv"};
  Ui<Node> shipBuffHeadObj{this, "shipBuffHeadObj"}, noShipTipObj{this, "noShipTipObj"};
  Ui<Node> shipBuffEffect{this, "shipBuffEffect"};
  Ui<UGUITweenAlpha> shipBuffTweener{this, "shipBuffTweener"};
  Cell<ShipPropRow> propPrefab{this, "propPrefab"};
  Callback<void()> clickFunc;
};

// Unlike the solts, a tab declares its button without a handler, so its user must bind the click.
// That is why both parts are public.
class FleetTab : public Component {
 public:
  Ui<Button> fleetBtn{this, "fleetBtn"};
  Ui<Node> selectMask{this, "selectMask"};
};

// Where the three fleets of idle sailing are put together. The server hears of each change at once and counts what it
// is worth, but only a save makes it last.
class KRAHangUpFormationManagementPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void UpdatePage();
  void OnClickFleetTab(int index);
  void ShowFleet(int index);
  void SwitchHero(const BattleSlot& slot);
  void SwitchShip(int slot);
  // The slot must be 0 or 1, as there are two ship solts; the cast would turn a negative slot into
  // a huge index.
  void PlayBuffEffect(int slot) { shipSolts[static_cast<size_t>(slot)].PlayBuffEffect(); }
  void PlayHeroEffect(int battlePos);
  void PlayFightPowerEffect(int64_t lastFightPower);
  Routine RollFightPower(double before);

  // Tells the caller whether it worked, which Save drops because a button handler returns nothing.
  bool TryToSave();
  void Save() { TryToSave(); }
  void OnCloseBtn();
  void CloseAfterAnswer(int answer);
  void OneKeySetFormation();
  void OpenFormationPage();

  UiList<KRAHangUpHeroSolt> heroSolts{this, "heroSolts", 5};
  UiList<KRAHangUpShipSolt> shipSolts{this, "shipSolts", 2};  // the main ship comes first
  UiList<FleetTab> fleetTabs{this, "fleetTabs", 3};
  Ui<Text> fightPowerTxt{this, "fightPowerTxt"};
  Ui<Node> fightPowerTrans{this, "fightPowerTrans"};
  Running rolling;
  Ui<Button> saveBtn{this, "saveBtn", &KRAHangUpFormationManagementPage::Save};
  Ui<Button> oneKeyBtn{this, "oneKeyBtn", &KRAHangUpFormationManagementPage::OneKeySetFormation};
  Ui<Button> formationBtn{this, "formationBtn", &KRAHangUpFormationManagementPage::OpenFormationPage};
  Ui<Button> closeBtn{this, "closeBtn", &KRAHangUpFormationManagementPage::OnCloseBtn};
};
