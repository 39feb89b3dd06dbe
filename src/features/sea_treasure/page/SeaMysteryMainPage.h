/*
 * Declares the page for the sea map. Fields tie the page to named nodes, and each button hands its
 * click to one of the private handlers. The Show methods split the refresh by subject: the player,
 * the target, the time left. Asking to leave and returning to the choice run as routines, so they
 * can wait for something between two steps. The map itself is a PageScene made from
 * SeaTreasureManager::ScenePath, which the page holds by value.
 */
#pragma once
#include "common/PageScene.h"
#include "engine/widgets/Slider.h"
#include "features/sea_treasure/map/SeaTreasureManager.h"
#include "features/sea_treasure/page/STMainPageBox.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

namespace msg {
// A declaration is enough, since HideTreasureFightSettle takes the message by reference.
struct SCHideTreasureFightSettle;
}

// The treasure map: the sea with its ships and chests, the stick, and what the player may do next.
class SeaMysteryMainPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;
  void OnFrame() override;

 private:
  void OnMapReady();
  void LoadGround() const;
  void TakeStick();
  void LeaveMap();
  void ShowAreas();

  void ShowPlayer();
  void ShowTarget();
  void ShowTimeLeft();
  void HideTreasureFightSettle(const msg::SCHideTreasureFightSettle& result);
  // ReturnToChoice is static, so the routine gets no page and can't lean on the fields below.
  void OnShipReturn() { Run(ReturnToChoice()); }
  static Routine ReturnToChoice();

  void OnClickLeave() { Run(AskToLeave()); }
  // A member, unlike ReturnToChoice, so its steps may use the page's fields.
  Routine AskToLeave();
  void OnClickClosePage();
  void OnClickGiveUp();
  void OnclickGetRewards();
  void LookIntoHold() { OpenPage("SeaGetRewardPage"); }
  void OnClickMissionDispatch();
  void OnClickOpenExplain();
  void OnClickFire();
  void OnClickBattle();
  void OnClickPlunder();

  using Self = SeaMysteryMainPage;
  // The quoted name equals the field's own name all through this list; keep the two alike when
  // renaming.
  Ui<Node> content{this, "content"};
  Ui<Node> lookAround{this, "lookAround"};
  Ui<Slider> playerHp{this, "playerHp"};
  Ui<Text> playerFightPower{this, "playerFightPower"}, hpText{this, "hpText"};
  Ui<TextureKit> playerShipIcon{this, "playerShipIcon"};
  Ui<Button> cannonade{this, "cannonade", &Self::OnClickFire};
  Ui<Button> battle{this, "battle", &Self::OnClickBattle};
  Ui<Button> plunder{this, "plunder", &Self::OnClickPlunder};

  Ui<Node> topModule{this, "topModule"};  // the player's ship beside her target
  Ui<Slider> playerTopHp{this, "playerTopHp"}, enemyTopHp{this, "enemyTopHp"};
  Ui<Text> playerTopFight{this, "playerTopFight"}, enemyTopFight{this, "enemyTopFight"};

  Ui<Text> countDown1{this, "countDown1"};
  Ui<Button> leaveBtn{this, "leaveBtn", &Self::OnClickLeave};
  Ui<Button> rewardsBtn{this, "rewardsBtn", &Self::OnclickGetRewards};
  Ui<Button> holdBtn{this, "holdBtn", &Self::LookIntoHold};  // what the crew has brought aboard
  Ui<Button> explainBtn{this, "explainBtn", &Self::OnClickOpenExplain};

  Ui<Node> areas{this, "areas"};  // only while areas are searched
  Ui<Button> missionBtn{this, "missionBtn", &Self::OnClickMissionDispatch};
  Ui<Button> giveUpBtn{this, "giveUpBtn", &Self::OnClickGiveUp};
  UiList<STMainPageBox> boxes{this, "boxes"};

  PageScene scene{SeaTreasureManager::ScenePath};
};
