#pragma once
#include "features/shops/front/ShopRightPart.h"
#include "features/shops/goods/ShopCellItem.h"

namespace msg {
struct SCBuyItem;
struct SCGetShopItemList;
}

// One shop: its goods as cards, and what the selected one costs. The page says what a purchase shows:
//   Ui<ShopFront> shop{this, "shop"};               // `shop.grow @ShopFront` in the outline
//   shop->onBought = {this, &GemShop::Thank};
//   shop->Open(msg::ShopType::MEDICINE);
class ShopFront : public Component {
 public:
  struct Purchase {
    ShopCellToRightParam good = {};
    int quantity = 0;
    std::string paid = {};  // " Gold*300 "
  };
  Callback<void(const Purchase&)> onBought;
  Callback<void(const ShopCellToRightParam&)> onSelect;
  static void Thank(const Purchase& purchase);  // what most shops say
  // The mall and the manor's: their goods keep their order, and tell of discounts on their cards.
  Setting<bool> isMall{this, "isMall"};

  void Open(int shopType, int pageId = 1, int goodIndex = 0);  // the good that is selected; else the first
  void Close();
  int ShopType() const { return m_CurShopType; }
  Ui<ShopRightPart> RightPart{this, "RightPart"};

 private:
  using Goods = std::vector<ShopCellToRightParam>;
  using Offer = std::vector<msg::Ref<msg::ShopGood>>;

  void OnEnable() override;
  Routine Load(int pageId, int goodIndex);
  Routine AskForGoods(int pageId, std::optional<Offer>& offer) const;
  std::string WordsOfSale(const msg::ShopGood& good) const;
  Routine ShowGoods(Goods goods, int chosen, bool isAskedFor);
  ShopCellItem& CellAt(size_t index);
  void OnSelectItem(const ShopCellToRightParam& good);
  void ScrollTo(size_t index, size_t count);
  void SCBuyItem(const msg::SCBuyItem& reply);
  std::string PaidFor(const msg::SCBuyItem& reply, const ShopCellToRightParam& good) const;

  Ui<Node> goodsScroll{this, "goodsScroll"}, soldNothing{this, "soldNothing"};
  Cell<ShopCellItem> Cellprefab{this, "Cellprefab"};

  std::vector<Handle<ShopCellItem>> cells;  // kept for the next shop
  std::map<int, Handle<ShopCellItem>> m_cellDict;
  std::map<int, ShopCostData> costs;  // of the last purchase of each good
  int m_CurShopType = 0;
  Running loading;
};
extern template ClassInfo& ClassInfo::Of<ShopFront>();
