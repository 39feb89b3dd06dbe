/*
 * Declares the gift card, which works closely with the UnionWarehousePage that owns the day's
 * state and sends the request.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/union_buildings.h"
#include "ui/pictures/GroupSpriteKit.h"

class UnionWarehousePage;
struct TableUnionStoreroomDonate;

// Something that a member may give to the union.
class UnionDonateItem : public Component {
 public:
  void SetItem(UnionWarehousePage& page, const TableUnionStoreroomDonate& row);
  // Call it after SetItem: without a row the mark stays hidden.
  void SetDonateState(int donateId);

 private:
  void OnDonate() { Run(Donate()); }
  Routine Donate();

  Ui<Text> donateName{this, "donateName"}, contribution{this, "contribution"}, donateNum{this, "donateNum"};
  Ui<GroupSpriteKit> spriteKit{this, "spriteKit"};
  Ui<Node> donatedObj{this, "donatedObj"};
  Ui<Button> donate{this, "donate", &UnionDonateItem::OnDonate};
  // Points at the table's own row and isn't owned, so the row must outlive the card.
  const TableUnionStoreroomDonate* item = nullptr;
  Handle<UnionWarehousePage> page;
  Handle<Node> goldTip;
};
