/*
 * Declares the result page and its parameter. The page counts the series as a success only if
 * newHoleNum is greater than oldHoleNum.
 */
#pragma once
#include "data/heroes/EquipData.h"
#include "features/equipment/refine/holes/HoleStrip.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

struct QuickExpandResultPrama {
  int oldHoleNum = 0, newHoleNum = 0, loopNum = 0;
  std::shared_ptr<EquipData> equip = {};
  ItemList totalCost = {};
};

class QuickExpandHoleResultPage : public QXPage {
 public:
  using Parameter = QuickExpandResultPrama;
  static Parameter Sample();
  void DoOpen() override;

 private:
  Ui<HoleStrip> holes{this, "holes"};
  Ui<Text> resultText{this, "resultText"}, costText{this, "costText"};
  Ui<CommonIconCreateTools> root{this, "root"};
};
