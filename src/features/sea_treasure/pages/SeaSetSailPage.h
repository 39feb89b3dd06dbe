/*
 * Carries the gains and losses of a voyage into a page that lists each in its own cells.
 */
#pragma once
#include "engine/text/Text.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

struct SeaSetSailArgs {
  // Either list may be empty; an empty lostRewards hides the whole block of losses.
  ItemList GotRewards{}, lostRewards{};
};

class SeaSetSailLoss : public Component {
 public:
  Ui<Text> Title{this, "Title"}, Num{this, "Num"};
};

// What a voyage has brought, and what it has cost.
class SeaSetSailPage : public QXPage {
 public:
  using Parameter = SeaSetSailArgs;
  static SeaSetSailArgs Sample();
  void DoOpen() override;

 private:
  Cell<CommonIcon> itemIcon{this, "itemIcon"};
  Ui<Node> losses{this, "losses"};
  Cell<SeaSetSailLoss> lostItem{this, "lostItem"};
};
