#pragma once
#include "common/Purchase.h"
#include "engine/text/Text.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIcon.h"

// What one step in the forge costs: gold as a number, all else as icons.
//   if (co_await cost->Afford()) Ask(...)
class ForgeCost : public Component {
 public:
  void Show(const ItemList& price);
  void Refresh() { Show(ItemList(price)); }  // with what the player has now
  const ItemList& Price() const { return price; }
  bool IsShort() const { return !Missing().empty(); }
  Payment Afford() const;  // tells what is missing; for gold alone, what can take its place
  void Glow();             // it is being used

 private:
  ItemList Missing() const;

  Ui<Text> costGold{this, "costGold"};
  Cell<CommonIcon> costItem{this, "costItem"};
  ItemList price;
  Handle<Node> exchangeTip;
};
extern template ClassInfo& ClassInfo::Of<ForgeCost>();
