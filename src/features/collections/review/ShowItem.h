#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/TextureKit.h"

// A member of a chapter. A press leads to what it has grown to, or tells how to get it.
class ShowItem : public Component {
 public:
  void SetData(int chapterId, int unitType, int id);

 private:
  void Onclick();

  Ui<TextureKit> Paint{this, "Paint"};
  Ui<Text> itemName{this, "itemName"}, quality{this, "quality"};
  Ui<Node> redPoint{this, "redPoint"}, noneHero{this, "noneHero"};
  Ui<Button> card{this, "card", &ShowItem::Onclick};
  int chapterId = 0, unitType = 0, id = 0;
};
