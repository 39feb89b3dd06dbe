#pragma once
#include "features/heroes/materials/UIQuickUsePropItem.h"

// Packs from the bag that hold what a growth step lacks. What they would give is counted before they are opened:
//   if (packs->CheckCanShowAddBtn(materials, true)) ...   packs->UpdateData(materials);   packs->GetAddCount(itemId)
// `ON_QUICK_USE_COUNT_FINISH` tells that these counts have changed, `ON_QUICK_USE_HIDE_PANEL` that the panel is gone.
class UIQuickUseProp : public Component {
 public:
  using Materials = std::map<int, int>;  // how many are needed, by item id

  static bool CheckCanShowAddBtn(const Materials& items, bool checkVersion);  // it is for classic servers only
  void UpdateData(const Materials& items);
  int64_t GetAddCount(int itemID) const;

  void OnEnable() override;

 private:
  void UpdateItems();
  void OnChangeNum();
  void OnUse();
  void OnClickCloseQuickUsePanel();

  Cell<UIQuickUsePropItem> m_ItemTemplate{this, "m_ItemTemplate"};
  Ui<Button> closePacks{this, "closePacks", &UIQuickUseProp::OnClickCloseQuickUsePanel};
  std::vector<int> m_PackIDs;  // each once
  std::map<int, int64_t> m_AddCount;
};
