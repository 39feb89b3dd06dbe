#pragma once
#include "protocol/auto_chess.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

class ShipData;

// A ship that may carry the player's crew in auto-chess; grey while the player lacks it.
class ChessChooseShipItem : public Component {
 public:
  void SetItem(const ShipData& ship, bool isSelect);
  void SetSelectState(bool isSelect) { selected.SetActive(isSelect); }
  int ShipId() const { return shipId; }

 private:
  void Choose();

  Ui<Button> btn{this, "btn", &ChessChooseShipItem::Choose};
  Ui<Text> shipName{this, "shipName"};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Node> selected{this, "selected"}, lockObj{this, "lockObj"};
  int shipId = 0;
  bool isGet = false;
};

// Which ship the player brings to auto-chess. The server's word marks it.
class ChessChooseShipPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void Build();
  void OnChosen(const msg::SCAutoChessChooseShip& chosen);

  Cell<ChessChooseShipItem> pref{this, "pref"};
  int selectShipId = 0;
};
