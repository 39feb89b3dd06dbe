/*
 * Declares the panel for one selected good, which turns clicks into a purchase or a present.
 * RefreshRightPart receives the good together with the shop type, and the good is kept in an
 * optional, so having none is a normal state here. Each button is bound to its handler where its
 * Ui field is declared. Buying and sending a present run as coroutines, so the panel goes on
 * working while they wait.
 */
#pragma once
#include "common/Purchase.h"
#include "engine/text/Text.h"
#include "features/shops/goods/ShopCellToRightParam.h"
#include "features/social_zone/NumberUtil.h"
#include "ui/icons/CommonIcon.h"
#include "ui/widgets/CoinAddComponent.h"

class ShopSendPresent;

// What the selected good costs, how much of it the player may have, and the button to buy it.
class ShopRightPart : public Component {
 public:
  void ResetRightPart();
  void RefreshRightPart(const ShopCellToRightParam& param, int curShopType);
  void OnRefreshMoneyText();
  void OfferPresents(ShopSendPresent& panel);  // some goods may go to a friend

  // Hands out a reference to the member itself, so it follows later changes; test it before
  // reading, since it starts out empty.
  const std::optional<ShopCellToRightParam>& Good() const { return m_currentHandleData; }
  Callback<void(int goodIndex, const ShopCostData&)> onSend;  // before each purchase goes to the server
  bool isMall = false;

 private:
  void OnCreate() override;
  void OnFrame() override;
  void ShowLimits();
  void ShowPrices();
  void OnClickTab(int number);
  int MaxBuyCount() const;
  int64_t Have() const;
  int64_t TotalCost(int number) const;

  void OnBuyButtonClick();
  // The good comes by value and so lives in the coroutine's frame: picking another card while the
  // purchase waits cannot change what is being bought.
  Routine Buy(ShopCellToRightParam good, int quantity);
  void OnSendNetBuy(int goodIndex, int quantity) const;
  void OnClickCoinIconBtn();
  void OnClickExplainButton();
  void OnSendButtonClick() { Run(SendPresent()); }
  Routine SendPresent();

  Ui<Node> offer{this, "offer"}, nothing{this, "nothing"};
  Ui<CommonIcon> itemIcon{this, "itemIcon"};
  Ui<Text> m_titleName{this, "m_titleName"}, m_limitText{this, "m_limitText"}, m_content{this, "m_content"};
  Ui<Node> sale{this, "sale"};
  Ui<Text> OnSaleRedLineText{this, "OnSaleRedLineText"};
  Ui<Text> orginalPrice{this, "orginalPrice"}, discountPrice{this, "discountPrice"};
  Ui<NumberUtil> count{this, "count", &ShopRightPart::OnClickTab};
  Ui<GroupSpriteKit> totalCoin{this, "totalCoin"}, haveCoin{this, "haveCoin"};
  Ui<Text> m_totalMoney{this, "m_totalMoney"}, m_haveMoney{this, "m_haveMoney"};
  Ui<Button> coinIconBtn{this, "coinIconBtn", &ShopRightPart::OnClickCoinIconBtn};
  Ui<CoinAddComponent> addMonotyBtn{this, "addMonotyBtn"};
  Ui<Button> SendPresentButton{this, "SendPresentButton", &ShopRightPart::OnSendButtonClick};
  Ui<Button> BuyButton{this, "BuyButton", &ShopRightPart::OnBuyButtonClick};
  Ui<Button> explainButton{this, "explainButton", &ShopRightPart::OnClickExplainButton};

  std::optional<ShopCellToRightParam> m_currentHandleData;
  int m_curShopType = 0;
  Handle<Node> m_goldBubbleTip;
  Handle<ShopSendPresent> sendPresentPart;
  int64_t m_LeftDiamondCount = 0;  // that may still go into presents
};
extern template ClassInfo& ClassInfo::Of<ShopRightPart>();
