#pragma once
#include "engine/lists/RowFilling.h"
#include "engine/lists/ScrollView.h"

// A list of moderate length, in which every item has its node, with a mark at each edge beyond which there is more.
//   Ui<UGUIScrollView> rewards{this, "rewards"};
//   rewards->Show(info.rewards, [](RewardRow& row, const auto& reward) { row.icon = *reward; });
class UGUIScrollView : public Component {
 public:
  template <std::ranges::input_range Items, class F>
  void Show(Items&& shown, F fill) {  // in place of the items that it has
    Show(RowFilling::Of(shown, std::move(fill)));
  }

  void AddItem(Node& go);
  Node* GetItem(int index) const;
  void RemoveItem(Node* go, bool destroyItem = true);  // one that is not destroyed stays where it is
  void RemoveItemAt(int i, bool destroyItem = true);
  void ClearItems(bool destroyItems = true);
  int ItemCount() const { return static_cast<int>(items.size()); }

  ScrollView& ScrollRect();
  Rect& Viewport() { return viewPort ? *viewPort : ScrollRect().Viewport(); }
  Rect& Content() { return content ? *content : ScrollRect().Content(); }

  void HandleScrollRectValueChanged(Vec2 pos);
  void OnStart() override;
  void OnDestroy() override;
  static void Blank(Node& node);

 private:
  void Show(const RowFilling& rows);

  Maybe<ScrollView> scrollRect{this, "scrollRect"};
  Maybe<Rect> viewPort{this, "viewPort"}, content{this, "content"};
  Maybe<Node> indicatorUp{this, "indicatorUp"}, indicatorDown{this, "indicatorDown"};
  Maybe<Node> indicatorLeft{this, "indicatorLeft"}, indicatorRight{this, "indicatorRight"};
  Maybe<Node> rowTemplate{this, "rowTemplate"};
  std::vector<Handle<Node>> items;
};
extern template ClassInfo& ClassInfo::Of<UGUIScrollView>();
