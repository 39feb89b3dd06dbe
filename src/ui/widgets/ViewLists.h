#pragma once
#include "ui/widgets/CopyCreated.h"

// One view for each datum: copies of `clone` below `parent`, which are kept in `views` for the next list.
// `show(datum, view)` fills one.
namespace CommonMethod {
template <class View>
View& ViewAt(std::vector<Handle<View>>& views, size_t index, const View& clone, Node& parent) {
  while (views.size() <= index) views.emplace_back(CopyCreated(clone, &parent));
  return *views[index];
}

// Views that are left over stay as they are.
template <class View>
std::vector<Handle<View>> GetViewListByData(const auto& datas, View& clone, Node& parent, auto show,
                                            std::vector<Handle<View>> oldList = {}) {
  size_t used = 0;
  for (const auto& data : datas) show(data, ViewAt(oldList, used++, clone, parent));
  clone.node.SetActive(false);
  return oldList;
}

// Views that are left over are hidden.
template <class View>
void RefreshListByData(const auto& datas, const View& clone, Node& parent, auto show,
                       std::vector<Handle<View>>& views) {
  size_t used = 0;
  for (const auto& data : datas) {
    View& view = ViewAt(views, used++, clone, parent);
    show(data, view);
    view.node.SetActive(true);
  }
  for (; used < views.size(); ++used) views[used]->node.SetActive(false);
}
}
