#include "ui/sorting/UGUISortingOrder.h"

#include "engine/layout/Canvas.h"
#include "engine/looks/Renderer.h"
#include "ui/sorting/ASortingOrderManager.h"

static Class<UGUISortingOrder> uGUISortingOrderEntry{"UGUISortingOrder"};

void UGUISortingOrder::SetCanvasLayer(int value) {
  layerIndex = value;
  if (auto* canvas = node.Get<Canvas>()) {
    canvas->SetOwnOrder(true);
    canvas->SetSortingLayer("Default");
    canvas->SetSortOrder(value);
  }
  if (auto* renderer = node.Get<Renderer>()) {
    renderer->SetSortingLayer("Default");
    renderer->SetOrder(value);
  }
}

void UGUISortingOrder::UpdataSortingId() {
  sortingId.clear();
  const auto* top = ASortingOrderManager::Instance();
  if (!top || !node.IsBelow(top->Anthor())) return;
  for (const Node* each = &node; each != &top->Anthor(); each = each->Parent()) sortingId.push_back(each->Index());
  std::ranges::reverse(sortingId);
}

void UGUISortingOrder::OnEnable() {
  siblingIndex = node.Index();
  RegistParNode();
}

void UGUISortingOrder::OnFrame() {
  if (!manager) return RegistParNode();
  if (node.Index() == siblingIndex) return;
  siblingIndex = node.Index();
  HierarchyChanged();
}

void UGUISortingOrder::RegistParNode() {
  UnRegistParNode();
  UpdataSortingId();
  if (sortingId.empty()) return;
  manager = ASortingOrderManager::Instance();
  manager->RegistChildNode(*this);
}

void UGUISortingOrder::UnRegistParNode() {
  if (manager) manager->UnRegistChildNode(*this);
  manager = nullptr;
}

void UGUISortingOrder::HierarchyChanged() {
  for (auto* each : node.GetAllBelow<UGUISortingOrder>()) {
    each->UpdataSortingId();
    if (!each->manager) continue;
    if (each->sortingId.empty() || each->manager->IsChildRelativePathChanged(*each)) each->RegistParNode();
  }
}

template ClassInfo& ClassInfo::Of<UGUISortingOrder>();
