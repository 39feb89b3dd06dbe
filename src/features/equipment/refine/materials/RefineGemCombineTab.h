/*
 * Declares the combine tab and the cell for one of its materials. A cell knows nothing of the tab:
 * it calls the callback given to SetItem, and the tab rebuilds its list with that item selected.
 * Both combine buttons run the same coroutine and differ only in the count.
 */
#pragma once
#include "engine/widgets/Toggle.h"
#include "features/equipment/refine/RefineTabTemplete.h"
#include "ui/icons/CommonIcon.h"

// A material that can be combined, or an empty place.
class CombineGemItem : public Component {
 public:
  // An itemId of 0 or less makes an empty place, with the icon hidden and the button disabled.
  void SetItem(int itemId, int64_t count, bool isSelected, Callback<void()> clicked);

 private:
  void Press() { clicked(); }

  Ui<Button> button{this, "button", &CombineGemItem::Press};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Node> select{this, "select"};
  Callback<void()> clicked;
};
extern template ClassInfo& ClassInfo::Of<CombineGemItem>();

// The tab that makes better materials out of several: gems, refine stones and punch stones.
class RefineGemCombineTab : public RefineTabTemplete {
 public:
  void InitTab(int64_t) override;
  // Keeps the selection as long as that material is still listed.
  void Refresh() override { UpdateGemList(selectId); }

 private:
  void OnCreate() override;
  // 0 for gems, 1 for refine stones and 2 for punch stones; also 0 if no toggle is on.
  int Kind() const;
  void UpdateGemList(int wantedId);
  void SetSelectGem(int itemId);
  void OnCombineOne() { Run(Combine(1)); }
  // Passes the count by value, so a later change of combineCount doesn't alter a request under
  // way.
  void OnCombineAll() { Run(Combine(combineCount)); }
  Routine Combine(int64_t count);
  void OnBuyGem();

  UiList<Toggle> toggles{this, "toggles", 3};
  Cell<CombineGemItem> iconPref{this, "iconPref"};
  Ui<Node> gemContent{this, "gemContent"}, buyGem{this, "buyGem"}, propParent{this, "propParent"};
  Ui<CommonIcon> iconLeft{this, "iconLeft"}, iconRight{this, "iconRight"};
  Ui<Text> nameLeft{this, "nameLeft"}, nameRight{this, "nameRight"};
  Ui<Text> propLeft{this, "propLeft"}, propRight{this, "propRight"};
  Ui<Button> combineBtn{this, "combineBtn", &RefineGemCombineTab::OnCombineOne};
  Ui<Button> combineAllBtn{this, "combineAllBtn", &RefineGemCombineTab::OnCombineAll};
  Ui<Button> buyBtn{this, "buyBtn", &RefineGemCombineTab::OnBuyGem};
  int selectId = 0;
  int productId = 0;
  int64_t combineCount = 0;  // products that the player's material makes
};
