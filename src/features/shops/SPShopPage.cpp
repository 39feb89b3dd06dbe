/*
 * Opens a single shop directly, or lays out a tab for each of several. Choosing a tab switches its
 * toggle on, which runs the stored action and so reaches OnClickTab; the owner hears of the shop
 * before it opens.
 */
#include "features/shops/SPShopPage.h"

#include "base/Find.h"

static Class<NPCShopTab> npcShopTabEntry{"NPCShopTab"};
static Class<SPShopPage> spShopPageEntry{"SPShopPage"};

void NPCShopTab::InitTabUI(const std::string& name, Callback<void()> action) {
  // The old action is dropped before the toggle changes, so a reused tab cannot open its former
  // shop.
  m_OnClick = nullptr;
  m_stateButton->SetQuiet(false);
  m_OnClick = std::move(action);
  shopTitle = name;
}

void NPCShopTab::Choose() { m_stateButton->SetOn(true); }

void NPCShopTab::OnToggle(bool isOn) {
  if (isOn) m_OnClick();
}

void SPShopPage::OnEnable() { shop->onBought = &ShopFront::Thank; }

void SPShopPage::DoOpenEx(const NpcShopPageParam& param) {
  // With three shops and two names, the third title is empty.
  const auto titleOf = [&](size_t i) { return i < param.pageNames.size() ? param.pageNames[i] : std::string(); };
  ShopTabRoot.SetActive(param.shopTypes.size() > 1);
  if (param.shopTypes.size() < 2) return OnClickTab(param.shopTypes.at(0), titleOf(0));
  DefaultTab.Show(param.shopTypes, [&](NPCShopTab& tab, int shopType, int index) {
    const std::string title = titleOf(static_cast<size_t>(index));
    tab.InitTabUI(title, [this, shopType, title] { OnClickTab(shopType, title); });
  });
  const auto tabs = DefaultTab.Shown();
  // An index outside the tabs falls back to 0, as 5 does with three tabs.
  tabs[At(tabs, param.defaultIndex) ? static_cast<size_t>(param.defaultIndex) : 0]->Choose();
}

void SPShopPage::OnClickTab(int shopType, const std::string& title) {
  onShop(shopType, title);
  shop->Open(shopType);
}

template ClassInfo& ClassInfo::Of<SPShopPage>();
