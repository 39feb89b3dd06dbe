/*
 * Declares the card of one hero, which the page fills, filters and asks for its hero id. It keeps
 * a pointer to the table row and a set of its group ids, both written by SetData.
 */
#pragma once
#include <set>

#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

struct TableAutoChessHero;

// A hero of auto-chess in the catalogue.
class ChessPokedexItem : public Component {
 public:
  void SetData(const TableAutoChessHero& row);
  bool IsChoosedItem(int wantedRare, int group, int type) const;  // 0 and -1 stand for all
  void SetLine(bool isShown) { LineObj.SetActive(isShown); }
  int HeroId() const;

 private:
  void Choose();

  Ui<Button> card{this, "card", &ChessPokedexItem::Choose};
  Ui<Node> LineObj{this, "LineObj"};  // begins a row
  Ui<Text> NameTxt{this, "NameTxt"};
  Ui<TextureKit> IconTex{this, "IconTex"};
  UiList<GroupSpriteKit> GroupSprites{this, "GroupSprites", 3};
  Ui<GroupSpriteKit> FrameSprite{this, "FrameSprite"};
  // Not a copy, so the row has to outlive the card; null until SetData.
  const TableAutoChessHero* tableData = nullptr;
  std::set<int> propertyHash;  // the groups
};
