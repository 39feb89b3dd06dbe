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

 private:
  Routine Salvage(int chosePointId);

  Ui<Node> pageRoot{this, "pageRoot"};
  Ui<UGUITweenRotation> halmCorotation{this, "halmCorotation"};
  Ui<UGUITweenPosition> lineTween{this, "lineTween"};
  Ui<UGUITweenScale> contentScale{this, "contentScale"};
  Ui<UnderSea> underSea{this, "underSea"};
  ItemList GetAwards;
};
