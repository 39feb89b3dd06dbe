#pragma once
#include "engine/templates/Ui.h"
#include "ui/tweens/UGUITweens.h"

// A carousel of five slots on a ring, which is turned by dragging. The slots show the items `start` to `end`.
class NEWRoll : public Component {
 public:
  static constexpr int slots = 5, middle = 2;

  Setting<int> maxCount{this, "maxCount"}, start{this, "start"}, end{this, "end", slots};
  Callback<void(int index)> selectionAction;  // that item has reached the middle
  Callback<void(Node& item, int index)> updateItemCallback;

  void Reset();              // makes the slots, once
  void InitFixedItemPos();   // the ring's places: on its right half,
  void InitFixedItemPos1();  // or on its lower one
  void UpdateItem(Node& item, int index);
  void TweenRight();  // to the items before
  void TweenLeft();

  void OnDrag(PointerEvent& event) override;

 private:
  void Turn(bool toLeft);
  void ResetNextItemsPos(bool toleft);
  void MoveItemTween(bool isleft);

  Ui<Node> mTrans{this, "mTrans"};  // its first child is the template
  std::vector<Handle<Node>> fixedItem;
  std::vector<float> fixedPos;  // degrees
  bool isTweening = false;
};
extern template ClassInfo& ClassInfo::Of<NEWRoll>();
