#include "ui/sorting/ASortingOrderManager.h"

#include "ui/sorting/UGUISortingOrder.h"

static Class<ASortingOrderManager> aSortingOrderManagerEntry{"ASortingOrderManager"};
static Handle<ASortingOrderManager> instance;

ASortingOrderManager* ASortingOrderManager::Instance() { return instance.Get(); }

void ASortingOrderManager::OnCreate() { instance = this; }

void ASortingOrderManager::RegistChildNode(UGUISortingOrder& child) {
  const auto next = std::ranges::find_if(children, [&](UGUISortingOrder* other) {
    other->UpdataSortingId();
    return UGUISortingOrder::CompareSortingId(child.SortingId(), other->SortingId()) > 0;
  });
  const int before = next == children.begin() ? *minLayerNum : (*std::prev(next))->LayerIndex();
  const int after = next == children.end() ? *maxLayerNum : (*next)->LayerIndex();
  const int middle = std::midpoint(before, after);
  if (middle != before) {
    child.SetCanvasLayer(middle);
    children.insert(next, &child);
  } else if (int64_t{maxLayerNum} - minLayerNum >= std::ssize(children)) {
    children.insert(next, &child);
    int order = minLayerNum;
    for (auto* each : children) each->SetCanvasLayer(order++);
  }
}

void ASortingOrderManager::UnRegistChildNode(UGUISortingOrder& child) { std::erase(children, &child); }

bool ASortingOrderManager::IsChildRelativePathChanged(const UGUISortingOrder& child) const {
  const auto place = std::ranges::find(children, &child);
  if (place == children.end()) return false;
  return (place != children.begin() && child.SortingId() < (*std::prev(place))->SortingId()) ||
         (place + 1 != children.end() && (*std::next(place))->SortingId() < child.SortingId());
}

template ClassInfo& ClassInfo::Of<ASortingOrderManager>();
