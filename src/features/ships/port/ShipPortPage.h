/*
 * Declares the wharf page, which keeps one chosen ship and at most one open tab. Clicks on cells
 * pass through ClickShip, which may ask first, and end in Choose. Tab buttons pass through
 * OnClickTabBtn, which decides between opening, swapping and closing, while OnClickTab just
 * changes the contents. The yard must be ready before the list is filled, so that work sits in
 * OnYardReady and not in DoOpen.
 */
#pragma once
#include "engine/lists/ScrollView.h"
#include "features/ships/port/ShipDetailPanel.h"
#include "features/ships/port/ShipIconItem.h"
#include "features/ships/port/ShipTabSkill.h"
#include "features/ships/yard/ShipBasePage.h"
#include "ui/pages/KeptChoice.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/tweens/UGUITweens.h"

// None stands for no open tab, and GetCurrTab gives null for it.
enum class ShipPortTabType { None, Info, ResetShipSkill };

// The player's fleet at the wharf. Beside the chosen ship a panel slides in with what she is and what she can.
class ShipPortPage : public ShipBasePage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;
  // Works as a toggle: the type that is already open closes the panel.
  void OnClickTabBtn(ShipPortTabType type);

 private:
  void OnYardReady() override;
  void InitData();
  void OnValueChanged(Vec2 position);
  void Choose(ShipIconItem& cell);
  void ChooseShip(int64_t guid);
  // Takes a handle and not a reference, because the cell may go while the routine waits for an
  // answer.
  Routine ClickShip(Handle<ShipIconItem> cell);
  void LoadShipModel();
  void IsInFight();

  ShipPortTabBase* GetCurrTab();
  ShipTabSkill* SkillsTab();  // while it is the current one
  void OnClickTab(ShipPortTabType type);
  // Does nothing without a chosen ship, with the content hidden or for the tab already current,
  // which would otherwise close it.
  void ShowTab(ShipPortTabType type);
  // Also sets isInScreen, so it must run before the panel is played by that flag.
  void MoveCamera(bool isForward);
  void PlayPanel(bool isForward);
  Routine SlidePanel(bool isForward);

  void OnClickFightBtn();
  Routine Fight();
  Routine PlayFightEffect();
  void OnClickReform();
  void OnShipBagBtn();
  void OnClickDisplayBtn();
  void OnClickSkipBtn();
  Routine EndDisplay();
  void ResetForDetail();
  void OnClickShipFactoryBtn();
  void OnClickInfo() { OnClickTabBtn(ShipPortTabType::Info); }
  void OnClickShipRepair() { OnClickTabBtn(ShipPortTabType::ResetShipSkill); }

  void OnShipsSynced();
  void OnShipLevelUp();
  void SCResetShipSkill(const msg::SCResetShipSkill& reply);
  void SCReplaceShipSkill(const msg::SCReplaceShipSkill& reply);
  void Show(bool isShow);

  Ui<Node> content{this, "content"}, levelAndSkill{this, "levelAndSkill"}, btnRoot{this, "btnRoot"};
  Ui<Button> skipBtn{this, "skipBtn", &ShipPortPage::OnClickSkipBtn};
  Ui<ScrollView> shipRoot{this, "shipRoot", &ShipPortPage::OnValueChanged};
  Ui<Node> upArrow{this, "upArrow"}, downArrow{this, "downArrow"};  // there are more
  Cell<ShipIconItem> shipItemPerfab{this, "shipItemPerfab"};
  Ui<Text> shipTitle{this, "shipTitle"};
  Ui<ShipDetailPanel> infoTab{this, "infoTab"};
  Ui<ShipTabSkill> skillTab{this, "skillTab"};
  Ui<UGUITweenPosition> tweenPos{this, "tweenPos"};
  Ui<GroupSpriteKit> fightImage{this, "fightImage"};
  Ui<Button> infoBtn{this, "infoBtn", &ShipPortPage::OnClickInfo};
  Ui<Button> skillsBtn{this, "skillsBtn", &ShipPortPage::OnClickShipRepair};
  Ui<Button> fightBtn{this, "fightBtn", &ShipPortPage::OnClickFightBtn};
  Ui<Button> reformBtn{this, "reformBtn", &ShipPortPage::OnClickReform};
  Ui<Button> bagBtn{this, "bagBtn", &ShipPortPage::OnShipBagBtn};
  Ui<Button> displayBtn{this, "displayBtn", &ShipPortPage::OnClickDisplayBtn};
  Ui<Button> factoryBtn{this, "factoryBtn", &ShipPortPage::OnClickShipFactoryBtn};

  // Tells where the panel is heading, not where it is: it changes as a slide begins, half a second
  // before the camera arrives.
  bool isInScreen = false;
  // The latest slide, kept so that the next one can stop it.
  Running sliding;
  // Null until the first choice. Shared with the cells and handed on to the tabs.
  std::shared_ptr<ShipData> curdata;
  // Kept as a guid, which still finds the ship when cells are filled anew.
  KeptChoice<int64_t> chosenGuid{this, &ShipPortPage::ChooseShip};
  KeptChoice<ShipPortTabType> currTabType{this, &ShipPortPage::ShowTab, ShipPortTabType::None};
};
