/*
 * Declares the pages that open beside the festival kitchen and the rows that they repeat. Each
 * page fills its rows through their SetData, and the rows of the speed-up page report back through
 * a callback so that the page can limit the sum over all of them. Both pages for a single dish
 * take a msg::DishInfo as their parameter and keep a copy of it.
 */
#pragma once
#include "engine/widgets/Slider.h"
#include "features/mini_games/cooking/SpringActiveDataMgr.h"
#include "ui/icons/CommonIcon.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"
#include "ui/selectors/SelectNumSliderCtrl.h"
#include "ui/texts/TimeLeftLabel.h"

struct TableSpringCookLevel;
struct TableSpringSpeedUpItem;

// A row of the menu. It shows how often the dish was made and may be made, and whether the level
// of the player allows it.
class DishListItem : public Component {
 public:
  void SetData(const msg::DishNumInfo& dishInfo);

 private:
  void OnClickMakeDish();

  Ui<Text> dishName{this, "dishName"}, cookExp{this, "cookExp"}, cookTime{this, "cookTime"}, lockLv{this, "lockLv"};
  Ui<TextureKit> dishIcon{this, "dishIcon"};
  Ui<Button> makeBtn{this, "makeBtn", &DishListItem::OnClickMakeDish};
  Ui<Node> makedObj{this, "makedObj"}, lockedRoot{this, "lockedRoot"};
  Ui<CommonIconCreateTools> root{this, "root"};
  // Remembered from SetData for the button, which starts this dish and closes the menu.
  int dishId = 0;
};

// The menu: what can be put on the fire.
class CookDishListPage : public QXPage {
 public:
  // Has no parameter to give; it asks the server for the kitchen, and the answer fills the menu
  // through the update event.
  static void Sample() { SpringActiveDataMgr::SendGetCookInfo(); }
  void DoOpen() override;

 private:
  void RefreshItems();

  Cell<DishListItem> item{this, "item"};
};

// A kind of item that shortens the cooking, with a slider for how many to use. It knows only its
// own upper limit; the limit across rows is kept by CookAcceleratePage.
class CookAccelerateItem : public Component {
 public:
  void SetData(const TableSpringSpeedUpItem& table, int maxNum);
  // Moves the slider to this count; the page uses it to take back a change that goes too far.
  void SetCount(int count);
  int Count() const { return numSlider->Value(); }
  int Minutes() const { return minutes; }
  msg::ItemBase Chosen() const;
  // Called on each move of the slider. The page empties it while it fills the row and sets it
  // afterwards with the place of the row.
  Callback<void()> changed;

 private:
  void OnValueChange() { changed(); }

  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> addTime{this, "addTime"};
  Ui<SelectNumSliderCtrl> numSlider{this, "numSlider", &CookAccelerateItem::OnValueChange};
  msg::ItemBase item;
  // What one item saves.
  int minutes = 0;
};

// Makes a dish cook faster. No more can be chosen than it needs.
class CookAcceleratePage : public QXPage {
 public:
  using Parameter = msg::DishInfo;
  static Parameter Sample();
  void DoOpen() override;
  void OnFrame() override;

 private:
  // The most of one item that makes sense: enough to finish the dish, rounded up, but no more than
  // the player has. It is 0 when the dish is due.
  int GetItemMaxNeedNum(const msg::ItemBase& item, int minutes) const;
  // What the rows save together, in milliseconds.
  int64_t ChosenTime() const;
  // Takes the place of the row, which is valid for both the shown rows and counts.
  void OnValueChange(int row);
  void RefreshAddSpeedTime();
  void ClickOK();

  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> dishName{this, "dishName"}, addSpeedTime{this, "addSpeedTime"};
  Ui<TimeLeftLabel> timeText{this, "timeText"};
  Ui<Slider> slider{this, "slider"}, preSlider{this, "preSlider"};
  Cell<CookAccelerateItem> item{this, "item"};
  Ui<Button> okBtn{this, "okBtn", &CookAcceleratePage::ClickOK};
  // Copied at opening and not updated afterwards.
  msg::DishInfo dishInfo;
  std::vector<int> counts;  // as they were before the last change
};

// A level with its rewards, as the table gives them.
class CookRewardItem : public Component {
 public:
  void SetData(const TableSpringCookLevel& table);

 private:
  Ui<Text> lvRwdType{this, "lvRwdType"}, lv{this, "lv"};
  Ui<CommonIconCreateTools> root{this, "root"};
};

// What the levels of a cook are worth.
class CookRewardPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  Cell<CookRewardItem> item{this, "item"};
};

// Asks the player to the feast, at the first time.
class SpringInvitationPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void OnClickEnter();

  Ui<CommonIconCreateTools> root{this, "root"};
  Ui<Button> enterBtn{this, "enterBtn", &SpringInvitationPage::OnClickEnter};
};

// One dish in detail.
class UIStartCookingPage : public QXPage {
 public:
  using Parameter = msg::DishInfo;
  static Parameter Sample();
  void DoOpen() override;
  void OnFrame() override;

 private:
  void UpdateStaeUIInfo();
  // Runs when the countdown ends, to fetch the state that the clock alone cannot tell.
  Routine AskAgain();
  void OnClickStartCook();
  void OnClickGetReward();
  void OnClickAddSpeed();

  Ui<Text> dishName{this, "dishName"}, dishDec{this, "dishDec"}, cookState{this, "cookState"};
  Ui<TimeLeftLabel> makingTime{this, "makingTime"};
  Ui<TextureKit> dishIcon{this, "dishIcon"};
  Ui<CommonIconCreateTools> rewardRoot{this, "rewardRoot"};
  Ui<Slider> makingSlider{this, "makingSlider"};
  Ui<Button> speedBtn{this, "speedBtn", &UIStartCookingPage::OnClickAddSpeed};
  Ui<Button> startBtn{this, "startBtn", &UIStartCookingPage::OnClickStartCook};
  Ui<Button> getRewardBtn{this, "getRewardBtn", &UIStartCookingPage::OnClickGetReward};
  // Starts as the parameter; replaced by the held data of the same guid on each update.
  msg::DishInfo cacheInfo;
};
