#pragma once
#include "features/social_zone/SocialZoneTools.h"
#include "ui/lists/B3LoopScrollRectAction.h"

// What a list that is loaded page by page shows, with a tail that may ask for more. `Id` tells the records apart: one
// that comes twice is shown once, as new ones push others to the next page.
//   SocialZoneRows<msg::Blog, &msg::Blog::blogId> moods{loopVerticalScrollRect};
template <class T, int64_t T::* Id>
class SocialZoneRows {
 public:
  using Row = SocialZoneListItem<T>;
  using Type = typename Row::Type;

  explicit SocialZoneRows(const Ui<B3LoopVerticalScrollRect>& list) : list(list) {}

  bool IsEmpty() const { return rows->empty(); }
  void Clear() {
    rows->clear();
    list->ClearCells();
  }

  void AddPage(const std::vector<msg::Ref<T>>& page, std::optional<Type> tail) {
    const bool isFirst = IsEmpty();
    if (!isFirst && !rows->back().data) rows->pop_back();
    for (const auto& record : page)
      if (IndexOf((*record).*Id) < 0) rows->push_back({.data = record});
    if (tail) rows->push_back({.type = *tail});
    if (isFirst) return Show();
    list->StopMovement();
    list->totalCount = static_cast<int>(rows->size());
    list->RefreshCells();
  }

  void Insert(int index, const msg::Ref<T>& record) {
    if (IndexOf((*record).*Id) >= 0) return;
    rows->insert(rows->begin() + std::min<std::ptrdiff_t>(index, std::ssize(*rows)), {.data = record});
    Show();
  }
  void Remove(int64_t id) {
    if (const int index = IndexOf(id); index >= 0) list->RemoveItemAt(index);
  }

  template <class Test>
  int IndexWhere(Test test) const {
    const auto found = std::ranges::find_if(*rows, [&](const Row& row) { return row.data && test(*row.data); });
    return found == rows->end() ? -1 : static_cast<int>(found - rows->begin());
  }
  int IndexOf(int64_t id) const {
    return IndexWhere([id](const T& record) { return record.*Id == id; });
  }
  msg::Ref<T> At(int index) const { return index < 0 ? nullptr : (*rows)[static_cast<size_t>(index)].data; }

 private:
  void Show() { list->RefreshItems(rows); }

  const Ui<B3LoopVerticalScrollRect>& list;
  const std::shared_ptr<std::vector<Row>> rows = std::make_shared<std::vector<Row>>();
};
