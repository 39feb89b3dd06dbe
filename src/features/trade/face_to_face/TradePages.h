/*
 * Declares the pages and parts of a face-to-face trade. FaceToFaceTradePage holds what seller and
 * buyer share: the partner, the thing, both prices and the ways in which a trade ends. The two
 * derived pages add their own locking step and say who owns the thing and how success is worded.
 * The chooser stands apart from them and hands over its pick through an event.
 */
#pragma once
#include "data/player/PlayerData.h"
#include "features/trade/face_to_face/FaceToFaceDealingData.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

class EquipInfo;
class ItemTipsPage;

// Who the other party is.
class FaceToFaceTradeTextInfo : public Component {
 public:
  void Init(const FaceToFaceTargetData& data);

 private:
  Ui<Text> Target{this, "Target"}, Level{this, "Level"};
  Ui<Node> IsFriend{this, "IsFriend"};
};

// What the pages of both parties have in common. Each step is the server's: it tells both of them.
class FaceToFaceTradePage : public QXPage {
 public:
  // A derived page calls this first and must stop if the page is no longer open afterwards.
  void DoOpen() override;
  void DoClose(bool immediately) override;

 protected:
  // Set minPrice before the call, as its text is filled in here too.
  void ShowItem(const msg::ItemBase& item);
  void OnCancelBtn();
  void OnDealBtn();
  virtual std::string WordsOfSuccess() const = 0;
  // That is the seller on both pages: the player on the selling page, the partner on the buying
  // page. It is needed to ask for the details of a piece of equipment.
  virtual int64_t OwnerId() const = 0;  // of the thing

  Ui<FaceToFaceTradeTextInfo> OtherInfo{this, "OtherInfo"};
  Ui<Node> ItemInfoObj{this, "ItemInfoObj"},
      WaitObj{this, "WaitObj"};  // the thing, and what is seen before it is known
  Ui<CommonIcon> Icon{this, "Icon"};
  Ui<Text> ItemName{this, "ItemName"}, MinPriceText{this, "MinPriceText"}, BuyPriceText{this, "BuyPriceText"};
  Ui<Button> OkBtn{this, "OkBtn", &FaceToFaceTradePage::OnDealBtn};
  Ui<Button> CancelBtn{this, "CancelBtn", &FaceToFaceTradePage::OnCancelBtn};

  msg::ItemBase item;
  // On the selling page minPrice is worked out from the table and price stays 0 until the buyer
  // locks an offer. On the buying page minPrice comes with the goods.
  int minPrice = 0, price = 0;  // the seller's, and what the buyer offers

 private:
  // True once the trade has ended, or if there was none on opening; closing then sends no cancel.
  bool isOver = false;
};

class FaceToFaceTradeSellPage : public FaceToFaceTradePage {
 public:
  static constexpr auto Intended = "fight";  // it ends the trade
  static void Sample();
  void DoOpen() override;

 private:
  void OnSelectItem();
  void RefreshGoodsInfo(const msg::ItemBase& chosen, int cellIndex);
  void OnLockBtn();
  std::string WordsOfSuccess() const override;
  int64_t OwnerId() const override { return Me().playerId; }

  Ui<Button> SelectItemBtn{this, "SelectItemBtn", &FaceToFaceTradeSellPage::OnSelectItem};
  Ui<Button> LockBtn{this, "LockBtn", &FaceToFaceTradeSellPage::OnLockBtn};
  Ui<Text> TaxContent{this, "TaxContent"};
  Ui<Node> WaitBuyerInput{this, "WaitBuyerInput"}, LockObj{this, "LockObj"};
  // Stays -1 until something is chosen; the lock button is disabled for as long.
  int itemCellIndex = -1;
};

class FaceToFaceTradeBuyPage : public FaceToFaceTradePage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void OnInputPrice();
  // Also called with 0, for "nothing entered yet".
  void SetPrice(int64_t offer);
  void OnLockBtn();
  std::string WordsOfSuccess() const override;
  int64_t OwnerId() const override { return FaceToFaceDealingData::Instance().Tragetdata.PlayerId; }

  Ui<Text> HaveNumText{this, "HaveNumText"};
  Ui<Node> InputPriceObj{this, "InputPriceObj"};
  Ui<Button> InputBtn{this, "InputBtn", &FaceToFaceTradeBuyPage::OnInputPrice};
  Ui<Button> LockBtn{this, "LockBtn", &FaceToFaceTradeBuyPage::OnLockBtn};
};

class FaceToFaceTradeChooseItemIcon : public Component {
 public:
  void Init(const BagCell& cell, Callback<void()> chosen);
  void SetSelect(bool isSelect) { selectMark.SetActive(isSelect); }

 private:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Node> selectMark{this, "selectMark"};
};

// What the player has that can be sold face to face, and the card of the chosen thing.
class FaceToFaceTradeChooseItemPage : public QXPage {
 public:
  void DoOpen() override;
  // The bag may have changed meanwhile, so the list is built anew, and the selection is kept if
  // its cell is still in it.
  void DoReturn() override { ShowGoods(); }

 private:
  void ShowGoods();
  void OnSelectItem(int index);
  void OnChoose();

  Cell<FaceToFaceTradeChooseItemIcon> goods{this, "goods"};
  Ui<Node> itemRoot{this, "itemRoot"}, equipRoot{this, "equipRoot"};
  // This list and the icons run in parallel: one index stands for a cell here and for its icon
  // there, so both have to be rebuilt together.
  std::vector<std::shared_ptr<BagCell>> SellItemList;
  std::vector<Handle<FaceToFaceTradeChooseItemIcon>> icons;
  Handle<ItemTipsPage> itemInfo;
  Handle<EquipInfo> equipInfo;
  // The cell whose card is shown; null if there is nothing to sell.
  std::shared_ptr<BagCell> curData;
};
