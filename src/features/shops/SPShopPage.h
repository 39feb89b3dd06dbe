#pragma once
#include "features/shops/front/ShopFront.h"
#include "features/shops/NpcShopPageParam.h"

class NPCShopTab : public Component {
 public:
  void InitTabUI(const std::string& name, Callback<void()> action);
  void Choose();

 private:
  void OnToggle(bool isOn);
  Ui<Toggle> m_stateButton{this, "m_stateButton", &NPCShopTab::OnToggle};
  Ui<Text> shopTitle{this, "shopTitle"};
  Callback<void()> m_OnClick;
};

// One shop, or several as tabs. Pages that have shops of their own hold one of these: `shops.grow @SPShopPage`.
class SPShopPage : public Component {
 public:
  void DoOpenEx(const NpcShopPageParam& param);
  void DoCloseEx() { shop->Close(); }

  Callback<void(int shopType, const std::string& title)> onShop;  // another one is shown
  Ui<ShopFront> shop{this, "shop"};

 private:
  void OnEnable() override;
  void OnClickTab(int shopType, const std::string& title);

  Ui<Node> ShopTabRoot{this, "ShopTabRoot"};
  Cell<NPCShopTab> DefaultTab{this, "DefaultTab"};
};
extern template ClassInfo& ClassInfo::Of<SPShopPage>();
