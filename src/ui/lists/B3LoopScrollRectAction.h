#pragma once
#include "engine/lists/RowFilling.h"
#include "ui/lists/B3LoopScrollRect.h"

// A loop list of a page's items, which may grow and shrink while it is shown.
//   Ui<B3LoopVerticalScrollRect> posts{this, "loopVerticalScrollRect"};
//   posts->Show(reply.posts, [](PostRow& row, const auto& post) { row.text = post->text; });
//   posts->AddItem(newPost);
class B3LoopScrollRectAction : public B3LoopScrollRect {
 public:
  // `InitScrollRect` and `RefreshItems` in one, with a list of its own.
  template <std::ranges::input_range Items, class F>
  void Show(Items&& items, F fill, int jumpToIndex = 0) {
    using Item = std::ranges::range_value_t<Items>;
    RowsAre(detail::RowClassOf<F, Item>());
    InitScrollRect([fill = std::move(fill)](Node& cell, const Any& item, int index) mutable {
      if (!item.IsNone()) detail::FillRow<F, Item>(fill, cell, item.Get<Item>(), index);
    });
    RefreshItems(std::make_shared<std::vector<Item>>(std::ranges::begin(items), std::ranges::end(items)), jumpToIndex);
  }

  void RefreshItems(LoopScrollItems list, int jumpToIndex = 0);
  void RefreshToBottom(LoopScrollItems list);
  using B3LoopScrollRect::RefreshToBottom;

  void AddItem(const Any& data, bool badd = true);  // without `badd` the page has put it into the list itself
  void RemoveItem(const Any& data) { RemoveItemAt(objectsToFill.IndexOf(data)); }
  void RemoveItemAt(int index);

  Node* GetItem(int index) const;  // its cell, if it has one now
  Node* GetItem(const Any& data) const { return GetItem(objectsToFill.IndexOf(data)); }
  Any GetItemData(int index) const { return objectsToFill.At(index); }
  bool IsEmpty() const { return !objectsToFill; }  // there is no list; one without items does not count

  void JumpToItem(const Any& data);
  void JumpToIndex(int index);
  int GetOffsetIndex(int jumpToIndex);  // its row

 protected:
  using B3LoopScrollRect::B3LoopScrollRect;

 private:
  void Hold(LoopScrollItems list);
};

class B3LoopVerticalScrollRect : public B3LoopScrollRectAction {
 public:
  B3LoopVerticalScrollRect() : B3LoopScrollRectAction(Axis::Vertical) {}
};
extern template ClassInfo& ClassInfo::Of<B3LoopVerticalScrollRect>();

class B3LoopHorizontalScrollRect : public B3LoopScrollRectAction {
 public:
  B3LoopHorizontalScrollRect() : B3LoopScrollRectAction(Axis::Horizontal) {}
  static void Blank(Node& node) { BlankAcross(node); }
};
extern template ClassInfo& ClassInfo::Of<B3LoopHorizontalScrollRect>();
