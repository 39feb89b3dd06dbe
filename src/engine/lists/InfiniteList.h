#pragma once
#include "engine/lists/InfinityScrollView.h"

namespace detail {
// The class of rows is what the given function takes first.
template <class R, class F, class Row, class... A>
Row RowOf(R (F::*)(Row&, A...) const);
template <class R, class F, class Row, class... A>
Row RowOf(R (F::*)(Row&, A...));

template <class F, class Item>
struct RowTaken {
  using Type = decltype(RowOf(&F::template operator()<Item>));
};
template <class F, class Item>
  requires requires { &F::operator(); }
struct RowTaken<F, Item> {
  using Type = decltype(RowOf(&F::operator()));
};
}

// Rows from a list of anything:
//   Ui<InfiniteList> rows{this, "scroll"};
//   rows.Show(info.entries, [](AchievementRow& row, const auto& entry) { row.Set(*entry); });
// The function may take the row's index as well. The items are kept, so they may come from a passing message.
class InfiniteList : public InfinityScrollView {
 public:
  template <std::ranges::input_range Items, class F>
  void Show(Items&& items, F fill) {
    using Item = std::ranges::range_value_t<Items>;
    using Row = typename detail::RowTaken<F, Item>::Type;
    std::vector<Item> kept(std::ranges::begin(items), std::ranges::end(items));
    const int size = static_cast<int>(kept.size());
    Show(size, ClassInfo::Of<Row>(), [kept = std::move(kept), fill = std::move(fill)](Node& cell, int index) mutable {
      Row& row = cell.GetOrAdd<Row>();
      const Item& item = kept[static_cast<size_t>(index)];
      if constexpr (std::invocable<F, Row&, const Item&, int>) {
        fill(row, item, index);
      } else {
        fill(row, item);
      }
    });
  }
  void Refresh() { RefreshCurrentPanel(); }

 protected:
  void Fill(Node& cell, int index) override;

 private:
  using Filler = std::function<void(Node&, int)>;
  void Show(int count, ClassInfo& row, Filler filler);

  std::shared_ptr<Filler> filler;
};

// The declared member itself has the operations, with a dot.
template <>
struct detail::Reference<InfiniteList> {
  Handle<InfiniteList> target;

  template <std::ranges::input_range Items, class F>
  void Show(Items&& items, F fill) const {
    target->Show(std::forward<Items>(items), std::move(fill));
  }
  void Refresh() const { target->Refresh(); }
  void ScrollTo(int index) const { target->ScrollTo(index); }

  InfiniteList* Get() const { return target.Get(); }
  InfiniteList& operator*() const { return *target; }
  InfiniteList* operator->() const { return &*target; }
  operator InfiniteList*() const { return target.Get(); }
  operator Handle<InfiniteList>() const { return target; }
  explicit operator bool() const { return target.Get(); }
};
