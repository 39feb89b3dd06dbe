#pragma once
#include "engine/text/Text.h"
#include "ui/pages/QXPage.h"

struct TableSeaAreaInfo;

// A sea on the map, and the player's ship if she lies there.
class SailingMapSea : public Component {
 public:
  void SetData(const TableSeaAreaInfo& row, bool isHere);
  Callback<void(int sceneId)> onClick;

 private:
  void Click() { onClick(sceneId); }

  Ui<Button> card{this, "card", &SailingMapSea::Click};
  Ui<Text> seaName{this, "seaName"}, seaShipLevel{this, "seaShipLevel"};
  Ui<Node> shipGameObj{this, "shipGameObj"}, closed{this, "closed"}, outline{this, "outline"};
  int sceneId = 0;
};

// The seas that a captain can sail to, from the port or from another of them.
class UISailingMapPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  Routine FindShip();
  void ShowSeas();
  void OnClickSeaArea(int sceneId) { Run(Choose(sceneId)); }
  Routine Choose(int sceneId);
  void GoToTargetSea(int sceneId);
  void OnShipOutBtn() { GoToTargetSea(curSeaAreaSceneId); }
  void OnShopBtn();
  void OnLogBtn();

  Cell<SailingMapSea> sea{this, "sea"};
  Ui<Button> shipOutBtn{this, "shipOutBtn", &UISailingMapPage::OnShipOutBtn};
  Ui<Button> shopBtn{this, "shopBtn", &UISailingMapPage::OnShopBtn};
  Ui<Button> logBtn{this, "logBtn", &UISailingMapPage::OnLogBtn};
  int curSeaAreaSceneId = 0;  // where the ship lies
};
