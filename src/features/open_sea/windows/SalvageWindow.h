#pragma once
#include "features/open_sea/windows/UnderSea.h"
#include "features/open_sea/windows/WindowArgs.h"
#include "ui/pages/QXPage.h"

// A cage goes down to a wreck and brings up what the server has put there.
class SalvageWindow : public QXPage {
 public:
  static SalvageWindowArgs Sample();
  static constexpr auto Intended = "closes close";  // by itself
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  Routine Salvage();
  void AskForCargo();  // once

  Ui<Node> pageRoot{this, "pageRoot"};
  Ui<UGUITweenRotation> halmCorotation{this, "halmCorotation"};
  Ui<UGUITweenPosition> lineTween{this, "lineTween"};
  Ui<UGUITweenScale> contentScale{this, "contentScale"};
  Ui<UnderSea> underSea{this, "underSea"};
  std::optional<int> chosePointId;  // until its cargo was asked for
  ItemList GetAwards;
};
