#pragma once
#include "ui/scrolling/BannerPanel.h"

// A banner that slides one item out and the next in, by a timer or a swipe. A tap opens the one that is shown.
class ScrollPannelExEx : public BannerPanel {
 public:
  Setting<float> SmoothTime{this, "SmoothTime", 0.1f};

  void InitItems(Items shown);
  void MoveToIndex(int outIndex, int inIndex, bool moveRight);  // not while it moves
  int GetNextIndex() const { return Neighbour(1); }
  int GetLastIndex() const { return Neighbour(-1); }  // the one before

  void OnFrame() override;
  void OnDown(PointerEvent& event) override;
  void OnUp(PointerEvent& event) override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;

 private:
  void ShowOnly(int index);
  void Put(int index, float x);
  void Slide();

  int moveOutIndex = 0;
  float outGoal = 0, outAt = 0, inAt = 0, outSpeed = 0, inSpeed = 0;
  bool onDragging = false, isTap = false;
  float dragDst = 0;
};
extern template ClassInfo& ClassInfo::Of<ScrollPannelExEx>();
