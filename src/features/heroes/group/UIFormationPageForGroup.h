#pragma once
#include "features/heroes/TabButtonCell.h"
#include "features/heroes/UIFormationPageParam.h"
#include "features/heroes/UIFormationTab.h"
#include "render/page_models/UIModelKit.h"

struct FormationPageParam {
  int heroId = -1;
  int tabIdx = 0;  // the tab to begin with
};

// A hero of the player with its growth tabs, without a formation around.
class UIFormationPageForGroup : public QXPage {
 public:
  using Parameter = FormationPageParam;
  static constexpr auto Intended = "overlap:toggle overlap:text overlap:Text";  // as on the hero screen
  static Parameter Sample() { return {.heroId = 111001}; }
  void OnCreate() override;
  void DoOpen() override;
  void DoClose(bool immediately) override;
  void DoReturn() override;
  void NotifyCoverPageRemove() override;

 private:
  void ShowModel();
  void ClickFormationType(FormationType type);
  UIFormationTab* GetTab(FormationType type);

  Ui<UIModelKit> uiModelKit{this, "uiModelKit"};
  Ui<Node> _tabPageRoot{this, "_tabPageRoot"};
  UiList<TabButtonCell> _tabButtonCells{this, "_tabButtonCells", 8};
  std::map<FormationType, Handle<UIFormationTab>> _tabDict;
  Handle<UIFormationTab> _curPageTab;
  std::shared_ptr<HeroData> _curHero;
};
