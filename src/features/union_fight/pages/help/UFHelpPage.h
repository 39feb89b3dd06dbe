#pragma once
#include "engine/widgets/Choices.h"
#include "features/union_fight/views/cells/UFHelpItem.h"
#include "ui/pages/QXPage.h"

// Explains the kinds of fortresses, and of the routes on the map of this sea fight.
class UFHelpPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;
  void OnTabClick(int type);  // 0: fortresses

 private:
  Choices<Toggle> tabs{this, "tabs", 2, &UFHelpPage::OnTabClick};
  Ui<Node> fortresses{this, "fortresses"}, routes{this, "routes"};
  Cell<UFHelpItem> fortressPref{this, "fortressPref"}, routePref{this, "routePref"};
};
