#pragma once
#include "engine/nodes/Component.h"

// What the short forms of all lists share: `list->Show(mails, [](MailRow& row, const auto& mail) { ... })`.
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

template <class F, class Item>
ClassInfo& RowClassOf() {
  return ClassInfo::Of<typename RowTaken<F, Item>::Type>();
}

// The function may take the row's index as well.
template <class F, class Item>
void FillRow(F& fill, Node& cell, const Item& item, int index) {
  auto& row = cell.GetOrAdd<typename RowTaken<F, Item>::Type>();
  if constexpr (std::invocable<F&, decltype(row), const Item&, int>) {
    fill(row, item, index);
  } else {
    fill(row, item);
  }
}
}

// Items together with the way to show them. They are kept, so they may come from a passing message.
struct RowFilling {
  int count;
  ClassInfo& rowClass;
  std::function<void(Node& cell, int index)> fill;

  template <std::ranges::input_range Items, class F>
  static RowFilling Of(Items&& items, F fill) {
    using Item = std::ranges::range_value_t<Items>;
    std::vector<Item> kept(std::ranges::begin(items), std::ranges::end(items));
    const int count = static_cast<int>(kept.size());
    return {count, detail::RowClassOf<F, Item>(),
            [kept = std::move(kept), fill = std::move(fill)](Node& cell, int index) mutable {
              detail::FillRow<F, Item>(fill, cell, kept[static_cast<size_t>(index)], index);
            }};
  }
};
