#pragma once
#include "ui/scrolling/BannerPanel.h"

// A banner whose items form a ring, which drags and a timer turn.
class ScrollPannelEx : public BannerPanel {
 public:
  void InitItems(Items shown);
  void MoveToIndex(int index);
  int GetNextIndex(bool forward) const { return Neighbour(forward ? 1 : -1); }

  // For items that take drags themselves.
  void OnBeginDragPannel(Vec2 delta);
  void OnDragPannel(Vec2 delta);
  void OnEndDragPannel(Vec2 delta);

  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;
  void OnEnable() override;
  void OnFrame() override;

 private:
  static constexpr float turnBackTime = 0.3f;
  float AllItemsSize() const { return itemSize * static_cast<float>(Count()); }
  int IndexAt(float at) const;
  float OffsetOf(int index) const;
  void TurnTo(float at);

  float itemSize = 0;
  float offset = 0, targetOffset = 0, moveSpeed = 0;  // of the ring: where its first item stands
  float dragDst = 0;
  int draggedFrom = 0;
  bool isDragging = false;
};
extern template ClassInfo& ClassInfo::Of<ScrollPannelEx>();
