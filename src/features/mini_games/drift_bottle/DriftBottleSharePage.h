/*
 * Declares two pages, one listing what others offer and one listing past shares, each with its own
 * kind of list item. An item holds only widgets: the offer item passes a tap on through a
 * callback, while its page handles the tap by index and keeps the choice. The messages and the
 * shown tab are members of the pages, so they last from one handler to the next.
 */
#pragma once
#include "features/mini_games/drift_bottle/DriftBottleBasePage.h"
#include "protocol/player.h"
#include "ui/icons/CoinDisplay.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/KeptChoice.h"
#include "ui/pictures/TextureKit.h"
#include "ui/tabs/UITab.h"

class DriftBottleShareItem : public Component {
 public:
  void Init(const msg::DriftBottleShareOrder& order);
  // Only switches the mark and keeps no flag, so an item cannot be asked whether it is selected;
  // the page has to know.
  void SetSelected(bool isSelected) { selectSingal.SetActive(isSelected); }
  // Called without a check on each tap, so the owner sets it when it fills the item.
  Callback<void()> onClickAction;

 private:
  void OnItemClick() { onClickAction(); }

  Ui<Button> card{this, "card", &DriftBottleShareItem::OnItemClick};
  Ui<CommonIcon> itemIcon{this, "itemIcon"};
  Ui<Text> itemNameLabel{this, "itemNameLabel"};
  Ui<Node> selectSingal{this, "selectSingal"};
};

// What other players offer of their treasure boxes.
class DriftBottleSharePage : public DriftBottleBasePage {
 public:
  void DoOpen0() override;

 private:
  void OnSCDriftBottleShareList(const msg::SCDriftBottleShareList& reply);
  void OnShareItemClick(int index);
  void OnBuyButtonClick();
  void OnShareRecordButtonClick();

  Cell<DriftBottleShareItem> contentGrid{this, "contentGrid"};
  Ui<Text> buyTimeLabel{this, "buyTimeLabel"};
  Ui<Node> emptyTip{this, "emptyTip"}, detailPanel{this, "detailPanel"}, buySingal{this, "buySingal"};
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Text> playerNameLabel{this, "playerNameLabel"}, unionNameLabel{this, "unionNameLabel"};
  Ui<Text> sellerRewardTip{this, "sellerRewardTip"};
  Ui<CoinDisplay> costLabel{this, "costLabel"};
  Ui<CommonIcon> sellerReward{this, "sellerReward"}, buyerReward{this, "buyerReward"};
  Ui<Button> buyBtn{this, "buyBtn", &DriftBottleSharePage::OnBuyButtonClick};
  Ui<Button> recordBtn{this, "recordBtn", &DriftBottleSharePage::OnShareRecordButtonClick};

  msg::DriftBottleShareData data;
  // Declared last, so it is built after the widgets and the data above and destroyed before them.
  KeptChoice<int> curSelectItem{this, &DriftBottleSharePage::OnShareItemClick};
};

class DriftBottleShareHistoryItem : public Component {
 public:
  void Init(const msg::DriftBottleShareRecord& record, bool isOwnShare);

 private:
  Ui<CommonIcon> shareItem{this, "shareItem"};
  Ui<TextureKit> playerIcon{this, "playerIcon"};
  Ui<Text> nameLabel{this, "nameLabel"}, timeLabel{this, "timeLabel"};
  Ui<Node> buyerSingal{this, "buyerSingal"};
};

// What became of the player's own offers, and what the player has bought.
class DriftBottleShareRecordPage : public DriftBottleBasePage {
 public:
  void DoOpen0() override;

 private:
  void SwitchTab(int index);

  Ui<UITab> tabs{this, "tabs"};
  Cell<DriftBottleShareHistoryItem> grid{this, "grid"};
  Ui<Node> emptyTip{this, "emptyTip"};
  msg::SCDriftBottleShareHistory history;
  // Starts at 1, so a tab number is set even before SwitchTab first runs.
  int shownTab = 1;
};
