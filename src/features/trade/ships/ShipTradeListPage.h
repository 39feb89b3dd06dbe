/*
 * Declares the page that lists voyages under tabs, together with its two kinds of rows. One row
 * shows a single voyage; the other stands for a voyage the player shared and nests a row for
 * somebody who completed it. Presses travel upwards: a row hands its voyage, or itself, to a
 * callback given from outside, and does not know the page. The page keeps handles to the rows it
 * has filled, next to the cells they are made from.
 */
#pragma once
#include "features/trade/ships/ShipTradeData.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"
#include "ui/tabs/UITab.h"
#include "ui/texts/TimeLeftLabel.h"

enum class ShipTradeListType { Execution, Mystical, Survey, MySurvey };
struct ShipTradeListPageParams {
  // A caller that names no type gets Execution, the same value that curType starts with.
  ShipTradeListType type = ShipTradeListType::Execution;
};

// A voyage in a list. What it shows follows from its state.
class ShipTradeListItem : public Component {
 public:
  using Selected = Callback<void(const ShipTradeData::Trade&)>;
  void SetData(int index, const ShipTradeData::Trade& trade, Selected selected);
  // Only swaps the button for the note. data is left alone, so the row itself keeps no record of
  // having been shared.
  void SetShared() { sharedBtn.SetActive(false), sheredTips.SetActive(true); }
  const ShipTradeData::Trade& GetTradeData() const { return data; }

 private:
  // action is called without a test, so a callback must be there before the card can be pressed.
  void OnClickDetailBtn() { action(data); }
  void OnClickSharedBtn();

  Ui<Button> card{this, "card", &ShipTradeListItem::OnClickDetailBtn};
  Ui<TextureKit> shipIcon{this, "shipIcon"};
  Ui<Text> nameText{this, "nameText"}, typeText{this, "typeText"}, shareText{this, "shareText"},
      infValText{this, "infValText"}, limitText{this, "limitText"}, voyageText{this, "voyageText"};
  Ui<CommonIconCreateTools> rewards{this, "rewards"};
  Ui<TimeLeftLabel> timeText{this, "timeText"};
  Ui<Node> getRewards{this, "getRewards"}, doneTips{this, "doneTips"}, locked{this, "locked"},
      sheredTips{this, "sheredTips"};
  Ui<Button> sharedBtn{this, "sharedBtn", &ShipTradeListItem::OnClickSharedBtn};
  ShipTradeData::Trade data;
  Selected action;
};

// Somebody who has made a voyage that the player shared.
class CompletedPlayerItem : public Component {
 public:
  void SetData(const msg::CompletedMySharedPlayerInfo& player);
  void ApplicationSent() { addFriendBtn.SetActive(false), sendTip.SetActive(true); }
  // Lets a row be matched with a player id, which is all that ReceiveFriend is given.
  int64_t GetPlayerId() const { return playerId; }

 private:
  void OnClickAddFirendBtn();

  Ui<TextureKit> headIcon{this, "headIcon"};
  Ui<Text> nameText{this, "nameText"}, levelText{this, "levelText"}, invalText{this, "invalText"};
  Ui<Node> friendImage{this, "friendImage"}, sendTip{this, "sendTip"};
  Ui<Button> addFriendBtn{this, "addFriendBtn", &CompletedPlayerItem::OnClickAddFirendBtn};
  int64_t playerId = 0;
};

class MySurveyTradeItem : public Component {
 public:
  void SetData(int index, const msg::MySharedTradeInfo& shared);
  void Select(bool isSelect);
  void ReceiveFriend(int64_t playerId);
  // Set from outside and called by OnPress without a test. It receives the item itself, so one
  // handler can serve several items and tell them apart.
  Callback<void(MySurveyTradeItem&)> func;

 private:
  void OnPress() { func(*this); }

  Ui<Button> card{this, "card", &MySurveyTradeItem::OnPress};
  Ui<Text> nameText{this, "nameText"}, infoValText{this, "infoValText"}, progress{this, "progress"};
  Ui<Node> content{this, "content"};
  Cell<CompletedPlayerItem> player{this, "player"};
  std::vector<Handle<CompletedPlayerItem>> allItems;
};

// The player's voyages, those that need knowledge, and those that players share. Whoever goes elsewhere from what is
// shared finds it again; whoever closes the page begins anew.
class ShipTradeListPage : public QXPage {
 public:
  using Parameter = ShipTradeListPageParams;
  void DoOpen() override;

 private:
  void OnClickTab(int tab);
  // The type comes as a copy: it stays what it was at the call even if curType changes while the
  // routine runs.
  Routine Fetch(ShipTradeListType type, bool isRefresh);
  void FetchShown() { Run(Fetch(curType, false)); }
  void ShowTrades(std::vector<ShipTradeData::Trade> trades);
  void ShowShared(const msg::SCGetMySharedTradeList& reply);
  void OnSelectTrade(const ShipTradeData::Trade& trade, int number);
  // Names neither tab nor voyage, so the request is the same whatever curType is.
  void OnClickOneKeyGet() { ShipTradeData::Instance().SendGetAllRewards(); }
  void OnClikcRefreshBtn();
  void OnClickExplainBtn();
  void OnClickClosePageBtn();

  Ui<UITab> tabs{this, "tabs"};
  Cell<ShipTradeListItem> tradeItem{this, "tradeItem"};
  Cell<MySurveyTradeItem> sharedItem{this, "sharedItem"};
  Ui<Text> noMoreTips{this, "noMoreTips"}, countText{this, "countText"}, maxFinishedTip{this, "maxFinishedTip"};
  Ui<Button> oneKeyBtn{this, "oneKeyBtn", &ShipTradeListPage::OnClickOneKeyGet};
  Ui<Button> refreshBtn{this, "refreshBtn", &ShipTradeListPage::OnClikcRefreshBtn};
  Ui<Button> explainBtn{this, "explainBtn", &ShipTradeListPage::OnClickExplainBtn};
  Ui<Button> closeBtn{this, "closeBtn", &ShipTradeListPage::OnClickClosePageBtn};
  std::vector<Handle<ShipTradeListItem>> items;
  std::vector<Handle<MySurveyTradeItem>> sharedItems;
  ShipTradeListType curType = ShipTradeListType::Execution;
  int64_t canRefreshAt = 0;
};
