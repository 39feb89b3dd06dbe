/*
 * Lays out a recharge tab for composing gifts, with the three cells it repeats: a gift, a place
 * and a choice. The page fills a cell through Refresh and hands it the callback for its button, so
 * the cells need to know nothing of the page. The page itself holds only the server's messages and
 * the open place; the selected gift and the choices live in ChoseGiftCache and outlast it.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/recharge/RechargeTab.h"
#include "features/shops/chosen_gifts/ChoseGiftCache.h"
#include "protocol/gift.h"
#include "ui/icons/CommonIcon.h"

// A gift in the list.
class ChoseGift_Gift : public Component {
 public:
  void Refresh(const msg::ActivityGiftInfo& gift, bool selected, Callback<void()> onClick);

 private:
  // Runs what the latest Refresh handed over, so a cell that is filled again acts for its new
  // gift.
  void OnClickThis() { click(); }
  static std::string LimitText(const msg::ActivityGiftInfo& gift);

  Ui<Button> button{this, "button", &ChoseGift_Gift::OnClickThis};
  Ui<TextureKit> image{this, "image"};
  Ui<Node> selectLight{this, "selectLight"};
  Ui<Text> nameText{this, "nameText"}, limitText{this, "limitText"};
  Callback<void()> click;
};

// A place of the chosen gift: what lies there, or a question mark.
class ChoseGiftSlot : public Component {
 public:
  // The icon and the empty sign take turns, depending on whether the slot has a chosen item;
  // isOpen only sets the highlight.
  void Refresh(const ChoseGiftSlotCache& slot, bool isOpen, Callback<void()> onClick);

 private:
  void OnClickThis() { click(); }

  Ui<Button> button{this, "button", &ChoseGiftSlot::OnClickThis};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Node> empty{this, "empty"}, leftDownCanChangeIcon{this, "leftDownCanChangeIcon"};
  Ui<Node> selectLightAndArrow{this, "selectLightAndArrow"};
  Callback<void()> click;
};

// One of the things that may go into a place.
class ChoseGiftSelectPageItem : public Component {
 public:
  void Refresh(const msg::ItemBase& item, bool selected, Callback<void()> onClick);

 private:
  void OnClickThis() { click(); }

  Ui<Button> button{this, "button", &ChoseGiftSelectPageItem::OnClickThis};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> nameText{this, "nameText"}, countText{this, "countText"};
  Ui<Node> select{this, "select"};
  Callback<void()> click;
};

// Gifts that the player composes: in each place of a gift lies one of several things.
class ChoseGiftPage : public RechargeTab {
 public:
  void Open() override;

 private:
  void SCOpen(const msg::SCGetChoosenGiftInfo& info);
  void LoadGifts();
  void OnSelectGift(int index);
  void RefreshBuyButton();
  void RefreshSlots();
  void SelectSlot(int slot);
  void OnClickSlotItem(int choice);
  // Also the handler of the back button, which leaves the place as it was.
  void UnSelectSlot() { SelectSlot(-1); }
  void OnClickBuy() { Run(Buy()); }
  Routine Buy();

  const msg::ActivityGiftInfo* Gift() const;  // the chosen one
  // Gives write access although it is const, because the gift belongs to the cache and not to the
  // page.
  ChoseGift_GiftCache& Composed() const;

  Ui<Node> giftList{this, "giftList"}, selectPage{this, "selectPage"}, offer{this, "offer"};
  Cell<ChoseGift_Gift> GiftDemo{this, "GiftDemo"};
  Cell<ChoseGiftSlot> SlotDemo{this, "SlotDemo"};
  Cell<ChoseGiftSelectPageItem> itemDemo{this, "itemDemo"};
  Ui<Button> back{this, "back", &ChoseGiftPage::UnSelectSlot};
  Ui<Text> giftName{this, "giftName"}, soldOut{this, "soldOut"};
  Ui<GroupSpriteKit> buyButtonIcon{this, "buyButtonIcon"};
  Ui<Text> buyButtonCount{this, "buyButtonCount"};
  Ui<Button> buy{this, "buy", &ChoseGiftPage::OnClickBuy};

  // In the same order as the cached gifts, since selectGiftIndex picks from both.
  std::vector<msg::Ref<msg::ActivityGiftInfo>> gifts;
  // -1 while the gift list is shown. OnClickSlotItem relies on it to know which place a choice is
  // for.
  int selectedSlotIndex = -1;  // the place whose choices are shown
};
