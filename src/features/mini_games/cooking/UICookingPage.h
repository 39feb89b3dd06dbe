/*
 * Lays out the kitchen's widgets and ties its buttons to the members that answer them. The page
 * shows its slots through one Cell of CookDishItem, and a slot takes its state through SetData.
 * Clicks on a slot go to that slot's own handlers, while the two level buttons go to the page.
 * Widgets are bound as their owner is constructed, so the name string and the handler of each are
 * fixed here.
 */
#pragma once
#include "features/heroes/LevelUpFlashSlider.h"
#include "features/mini_games/cooking/SpringActiveDataMgr.h"
#include "render/page_models/UIModelKit.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"
#include "ui/texts/TimeLeftLabel.h"

// A slot of the kitchen: locked, free, or with a dish on the fire.
class CookDishItem : public Component {
 public:
  void SetData(const CookStateInfo& info);

 private:
  void RefreshBtnState(bool takesInput);
  Routine Celebrate();
  Routine AskAgain(int64_t dish);
  void OpenDishSelectPage();
  void OpenAddSpeedPage();
  void OpenDish();
  void OnClickGetRewardBtn();

  Ui<Node> fillRoot{this, "fillRoot"}, lockRoot{this, "lockRoot"};
  // The handler is a member of the slot, so a click arrives at the slot it was made on and needs
  // no index.
  Ui<Button> openRoot{this, "openRoot", &CookDishItem::OpenDishSelectPage};
  Ui<Text> lockText{this, "lockText"}, itemText{this, "itemText"};
  Ui<TimeLeftLabel> timeText{this, "timeText"};
  Ui<Button> dishBtn{this, "dishBtn", &CookDishItem::OpenDish};
  Ui<TextureKit> itemIcon{this, "itemIcon"};
  Ui<CommonIconCreateTools> iconRoot{this, "iconRoot"};
  Ui<Button> accBtn{this, "accBtn", &CookDishItem::OpenAddSpeedPage};
  Ui<Button> getRewardBtn{this, "getRewardBtn", &CookDishItem::OnClickGetRewardBtn};
  Ui<Node> SpeedEffectRoot{this, "SpeedEffectRoot"};
  // Held by the slot because the click handlers take no arguments and have to find their dish
  // here.
  CookStateInfo cacheInfo;
  // Declared last, so it is destroyed before the widgets above it.
  Running celebrating;
};

// The festival kitchen, with its cook.
class UICookingPage : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void SetModel();
  void RefreshPage();
  void RefreshLevelReward();
  void RefreshDishItems();
  void RefreshAll();
  void OnGetDishReward(const ItemList& rewards);
  void OnLevelUpRefreshLogic();
  void OnDishReward(bool isLevelUp, float expStart, float expEnd, int dishId, const ItemList& rewards);
  void OnClickShowLevelReward();
  void OnClickGetLevelReward();

  Ui<UIModelKit> uiModelKit{this, "uiModelKit"};
  Ui<Text> cookLev{this, "cookLev"}, cookNum{this, "cookNum"}, cookExp{this, "cookExp"}, lvRwdTxt{this, "lvRwdTxt"};
  Ui<LevelUpFlashSlider> expSlider{this, "expSlider"};
  Cell<CookDishItem> dishItem{this, "dishItem"};
  Ui<Node> LevelUpSpeedEffectRoot{this, "LevelUpSpeedEffectRoot"}, levelUpRewardEffect{this, "levelUpRewardEffect"};
  Ui<Button> levelsBtn{this, "levelsBtn", &UICookingPage::OnClickShowLevelReward};
  Ui<Button> levelRewardBtn{this, "levelRewardBtn", &UICookingPage::OnClickGetLevelReward};
  int _curShowRewardLv = -1;
};
