/*
 * Declares a popup that DoOpen fills once from a URHeroIntensifyInfo; a press on pageBtn goes to
 * Dismiss, which may turn it down.
 */
#pragma once
#include "features/heroes/intensify/URActivePropItem.h"
#include "features/heroes/intensify/URHeroIntensifyInfo.h"
#include "features/heroes/intensify/URStarPageSkillItem.h"
#include "ui/pages/QXPage.h"

// Celebrates a hero's new star. A press closes it, though not at once.
class UILevelStarPage : public QXPage {
 public:
  using Parameter = URHeroIntensifyInfo;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void Dismiss();

  Ui<Button> pageBtn{this, "pageBtn", &UILevelStarPage::Dismiss};
  Ui<Text> CurStarNumText{this, "CurStarNumText"};
  Ui<Text> beforeStarText{this, "beforeStarText"}, afterStarText{this, "afterStarText"};
  Cell<URActivePropItem> prop{this, "prop"};
  Cell<URStarPageSkillItem> SkillItem{this, "SkillItem"};
  // Clock time in seconds, set by DoOpen; Dismiss measures the wait from here.
  double openedAt = 0;
};
