#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"
#include "ui/tabs/UITab.h"

namespace msg {
struct SCGetShopMallStruct;
struct ShopTabInfo;
}

class ShopPageTip : public Component {
 public:
  Ui<Toggle> toggle{this, "toggle"};
  Ui<Text> name{this, "name"};
};

// The shops of a mall as tabs, and above their goods the pages of the chosen one. It is set up once.
class ShopTabController : public Component {
 public:
  using Chosen = Callback<void(int shopType, int pageId)>;
  // Opens with that shop and that page, or else with the first.
  void Init(const msg::SCGetShopMallStruct& structInfoMsg, Chosen chosen, int selectTabId, int selectTipId);
  bool IsInit() const { return uiTab->IsInit(); }
  void Select(int selectTabId, int selectTipId);  // later on; it is told again, even if it is shown already

 private:
  void TabCallBack(int index);
  void InitTips();
  void OnClickTip(int index);
  void TriggerShopTab() const;

  Ui<UITab> uiTab{this, "uiTab"};
  Ui<Node> tipRoot{this, "tipRoot"};
  Cell<ShopPageTip> tip{this, "tip"};

  std::vector<msg::Ref<msg::ShopTabInfo>> ShopStructData;
  int CurSelectTabIndex = -1, CurSelectTipIndex = 0;
  Chosen OnClickShopTabInfo;
};
extern template ClassInfo& ClassInfo::Of<ShopTabController>();
