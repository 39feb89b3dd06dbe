#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/TextureKit.h"

struct TableAutoChessMapShop;

// A map that comes with the auto-chess card.
class ChessCardMapItem : public Component {
 public:
  void SetProfitInfo(const TableAutoChessMapShop& data);

 private:
  Ui<Text> mapName{this, "mapName"};
  Ui<TextureKit> mapIcon{this, "mapIcon"};
};
