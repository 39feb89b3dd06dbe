#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"
#include "features/shops/goods/ShopCellToRightParam.h"
#include "ui/icons/CommonIcon.h"

// A good on its card. Once it is selected, its shop is told.
class ShopCellItem : public Component {
 public:
  using Selected = Callback<void(const ShopCellToRightParam&)>;

  void InitCell(ShopCellToRightParam shown, Selected callBack);
  const ShopCellToRightParam& Good() const { return good; }
  void ClickIt();  // the selected one tells again
  void ForceRefresh() const { m_callBack(good); }
  void UpdateLimit(int buyCount);  // so many more have been bought
  void SetOnSaleData(const std::string& displayRate);

  // Some shops ask for more than money.
  void ShowRequirement(const std::string& caption, const std::string& text);  // in place of the price
  void ShowNeededLevel(std::string_view level);                               // beside it

 private:
  void OnToggleValueChanged(bool isOn);
  void ShowLimits();
  void ShowPrice();
  Routine Glow();

  Ui<Toggle> ToggleSelect{this, "ToggleSelect", &ShopCellItem::OnToggleValueChanged};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> NameText{this, "NameText"}, MoneyText{this, "MoneyText"};
  Ui<Node> price{this, "price"}, requirement{this, "requirement"};
  Ui<GroupSpriteKit> m_coinIcon{this, "m_coinIcon"};
  Ui<Text> caption{this, "caption"}, RankNumText{this, "RankNumText"}, LvText{this, "LvText"};
  Ui<Text> limitText{this, "LimitText"}, gloabLeftTex{this, "gloabLeftTex"};
  Ui<Text> RedLine{this, "RedLine"};
  Ui<Node> SoldOutIcon{this, "SoldOutIcon"};

  ShopCellToRightParam good;
  Selected m_callBack;
};
extern template ClassInfo& ClassInfo::Of<ShopCellItem>();
