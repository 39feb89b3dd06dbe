#pragma once
#include "features/heroes/info/HeroPropertyRow.h"
#include "features/heroes/info/HeroTitle.h"
#include "features/heroes/materials/GoldPrice.h"
#include "features/heroes/UIFormationTab.h"
#include "ui/icons/CommonIcon.h"

struct TableHeroBreach;

// A property and its grade, now and after the next breakthrough.
class BreakPropCell : public HeroPropertyRow {
 public:
  void SetData(int property, std::string_view curPinjiName, std::string_view nextPinjiName, int64_t cur,
               const std::string& nextAdd, bool isMaxLevel);

 private:
  Ui<Text> pinji{this, "pinji"}, nextPinji{this, "nextPinji"};
  Ui<Node> arrow{this, "arrow"};
};

// Where a hero breaks through to better grades of its properties. That needs a bond with the player.
class BreakTab : public UIFormationTab {
 public:
  static bool CheckBreachItem(int heroId);  // whether the hero could break through now

  void OnShowTab() override;
  void ReShowTab() override;
  void SwitchHero(const std::shared_ptr<HeroData>& next) override;

 private:
  void RefreshBreak();
  void ShowProperties(const TableHeroBreach* next);
  void ClickBreak();
  Routine Break(std::shared_ptr<HeroData> growing);

  Ui<HeroTitle> title{this, "title"};
  Ui<Node> titlePanel{this, "titlePanel"}, fullTip{this, "fullTip"}, costPanel{this, "costPanel"};
  Ui<Text> breakLevel{this, "breakLevel"}, nextBreakLevel{this, "nextBreakLevel"}, fullLevel{this, "fullLevel"};
  Ui<Text> breakNewTitle{this, "breakNewTitle"};
  UiList<BreakPropCell> breakcells{this, "breakcells", 4};
  Cell<CommonIcon> costItem{this, "costItem"};
  Ui<GoldPrice> costCoin{this, "costCoin"};
  Ui<Button> breakBtn{this, "breakBtn", &BreakTab::ClickBreak};
  std::shared_ptr<HeroData> hero;
  Running breaking;
};
