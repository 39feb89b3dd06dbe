#pragma once
#include "engine/nodes/Component.h"

class ASortingOrderManager;

// Draws the canvas or renderer of its node, such as particles, at the node's place among the widgets around it.
class UGUISortingOrder : public Component {
 public:
  int LayerIndex() const { return layerIndex; }
  void SetCanvasLayer(int value);
  // The place among its siblings of each node from the manager down to this one; empty when it is not below it.
  const std::vector<int>& SortingId() const { return sortingId; }
  void UpdataSortingId();
  static int CompareSortingId(const std::vector<int>& first, const std::vector<int>& second) {  // 1: first lies behind
    return (first < second) - (second < first);
  }

  void OnEnable() override;
  void OnDisable() override { UnRegistParNode(); }
  void OnFrame() override;
  void OnParentChanged() override { HierarchyChanged(); }

 private:
  void RegistParNode();
  void UnRegistParNode();
  void HierarchyChanged();

  int layerIndex = 0, siblingIndex = 0;
  std::vector<int> sortingId;
  Handle<ASortingOrderManager> manager;  // where it is registered
};
extern template ClassInfo& ClassInfo::Of<UGUISortingOrder>();
