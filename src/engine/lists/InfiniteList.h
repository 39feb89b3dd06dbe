#pragma once
#include "engine/lists/InfinityScrollView.h"
#include "engine/lists/RowFilling.h"

// Rows from a list of anything:
//   Ui<InfiniteList> rows{this, "scroll"};
//   rows.Show(info.entries, [](AchievementRow& row, const auto& entry) { row.Set(*entry); });
// The function may take the row's index as well. The items are kept, so they may come from a passing message.
class InfiniteList : public InfinityScrollView {
 public:
  template <std::ranges::input_range Items, class F>
  void Show(Items&& items, F fill) {
    Show(RowFilling::Of(items, std::move(fill)));
  }
  void Refresh() { RefreshCurrentPanel(); }

 protected:
  void Fill(Node& cell, int index) override;

 private:
  using Filler = std::function<void(Node&, int)>;
  void Show(RowFilling rows);

  std::shared_ptr<Filler> filler;
};
extern template ClassInfo& ClassInfo::Of<InfiniteList>();

// The declared member itself has the operations, with a dot.
template <>
struct detail::Reference<InfiniteList> : PartHandle<InfiniteList> {
  using PartHandle::PartHandle;

  template <std::ranges::input_range Items, class F>
  void Show(Items&& items, F fill) const {
    (*this)->Show(std::forward<Items>(items), std::move(fill));
  }
  void Refresh() const { (*this)->Refresh(); }
  void ScrollTo(int index) const { (*this)->ScrollTo(index); }
};
