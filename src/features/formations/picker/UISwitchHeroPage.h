#pragma once
#include "engine/lists/InfiniteList.h"
#include "engine/widgets/Dropdown.h"
#include "features/formations/picker/PickerMode.h"
#include "features/formations/picker/SubHeroDetailPage.h"
#include "ui/pages/QXPage.h"

// Where a hero is picked for one slot, whatever the slot is for; see `PickerMode`. The choice goes back to the opener
// by the mode's event, by a callback or by way of the server.
class UISwitchHeroPage : public QXPage {
 public:
  using Parameter = SwitchHeroPageParam;
  using Hero = std::shared_ptr<HeroData>;
  static Parameter Sample();

  void OnCreate() override;
  void DoOpen() override;
  void DoClose(bool immediately) override;
  const Heroes& Candidates() const { return heros; }

 private:
  void ShowMode(SwitchType type);
  void ShowList();
  void ClickHeroTypeButton(int camp);
  void OnClickCrawTabIndex(bool isDemoHeroTab);
  void ChooseRule(int rule);
  void OnHeroClick(Hero hero);
  void Choose(Hero hero);

  Ui<Text> titleText{this, "titleText"};
  UiList<Toggle> tabArray{this, "tabArray", 5};  // everybody, and the four camps
  Ui<Node> campTabs{this, "campTabs"}, crawTabItem{this, "crawTabItem"}, emptyObj{this, "emptyObj"};
  Ui<Toggle> crawToggleHero{this, "crawToggleHero"}, crawToggleDemo{this, "crawToggleDemo"};
  Ui<Dropdown> ruleDropdown{this, "ruleDropdown", &UISwitchHeroPage::ChooseRule};
  Ui<InfiniteList> scroll{this, "scroll"};
  Ui<SubHeroDetailPage> subHeroDetailPage{this, "subHeroDetailPage"};

  Parameter param;
  const PickerMode* mode = nullptr;
  Heroes heros;
};
