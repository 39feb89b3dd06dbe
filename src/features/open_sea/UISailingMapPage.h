#pragma once
#include "engine/text/Text.h"
#include "ui/pages/QXPage.h"
#include "ui/tweens/UGUITweens.h"

struct TableSeaAreaInfo;

// A sea on the map.
class SailingMapSea : public Component {
 public:
  void SetData(const TableSeaAreaInfo& row);
  void SetOutline(bool isShown) { outline.SetActive(isShown); }
  int SceneId() const { return sceneId; }
  Callback<void(int sceneId)> onClick;

 private:
  void Click() { onClick(sceneId); }

  Ui<Button> card{this, "card", &SailingMapSea::Click};
  Ui<Text> seaName{this, "seaName"}, seaShipLevel{this, "seaShipLevel"};
  Ui<Node> closed{this, "closed"}, outline{this, "outline"};
  int sceneId = 0;
};

// The seas that a captain can sail to, from the port or from another of them.
class UISailingMapPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  Routine FindShip();
  void OnClickSeaArea(int sceneId) { Run(Choose(sceneId)); }
  Routine Choose(int sceneId);
  void GoToTargetSea(int sceneId, bool needShipAnim);
  Routine Sail(int sceneId);
  void StartCountDown(int sceneId);
  void OnShipOutBtn() { StartCountDown(curSeaAreaSceneId); }
  void OnShopBtn();
  void OnLogBtn();

  Cell<SailingMapSea> sea{this, "sea"};
  Ui<Rect> shipRun{this, "shipRun"};  // the player's ship
  Ui<Node> blocker{this, "blocker"};
  Ui<Button> shipOutBtn{this, "shipOutBtn", &UISailingMapPage::OnShipOutBtn};
  Ui<Button> shopBtn{this, "shopBtn", &UISailingMapPage::OnShopBtn};
  Ui<Button> logBtn{this, "logBtn", &UISailingMapPage::OnLogBtn};
  int curSeaAreaSceneId = 0;  // where the ship lies
  Running sailing;
};
