/*
 * Declares a page that opens on the layout in use and switches editing off by overriding how
 * places and bottom panel are shown.
 */
#pragma once
#include "features/formations/frame/FormationOperatePageBase.h"
#include "features/heroes/UIFormationScrollCell.h"

// Another player's formation, to be looked at.
class FormationOtherOperatePage : public FormationOperatePageBase {
 public:
  using Parameter = FormationOperatePageParams;
  static Parameter Sample();
  void DoOpen() override;

 protected:
  // Needs curFormation, whose layout is treated as if it had been pressed.
  void ShowFirstTab() override { OnArrayCellClick(curFormation->curArrayId); }
  void ShowPlaces() override;
  void UpdateBottomInfo() override;

 private:
  UiList<UIFormationScrollCell> sorts{this, "sorts", 5};
};
