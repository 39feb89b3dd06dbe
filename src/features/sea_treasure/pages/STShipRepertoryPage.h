/*
 * Declares the ship list and its cell. The cell knows only its ship's id and a callback; the page
 * supplies the callback and turns a click into an event.
 */
#pragma once
#include "engine/text/Text.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

class STShipItem : public Component {
 public:
  // The callback is stored before the table is read, so the cell answers clicks even when the ship
  // has no row.
  void SetData(int ship, Callback<void(int)> act);

 private:
  void OnClickShip() { ClickShip(shipId); }

  Ui<Button> card{this, "card", &STShipItem::OnClickShip};
  Ui<TextureKit> shipIcon{this, "shipIcon"};
  Ui<Text> shipNameText{this, "shipNameText"}, skill{this, "skill"};
  Callback<void(int)> ClickShip;
  int shipId = 0;
};

// The other ships that could sail on a treasure hunt. Opened with the one that does.
class STShipRepertoryPage : public QXPage {
 public:
  using Parameter = int;
  static int Sample();
  void DoOpen() override;

 private:
  // Needs the id of the ship to leave out, be it from the parameter or from the event.
  void CreateShipList(int currentShipId);
  void OnClickShip(int shipId);
  void OnClickUpdateShip();

  Ui<Node> NoMoreTips{this, "NoMoreTips"};
  Cell<STShipItem> shipPrefab{this, "shipPrefab"};
  Ui<Button> newShipBtn{this, "newShipBtn", &STShipRepertoryPage::OnClickUpdateShip};
};
