/*
 * Shows a window of a longer list on a ring of five slots, turned one step per drag. Reset copies
 * the slots from the first child and fills them. A turn shifts start and end, rotates fixedItem so
 * that its order matches the places again, and moves each slot to its angle. Place i therefore
 * shows item start + i.
 */
#include "features/copies/chapters/NEWRoll.h"

#include "engine/input/PointerEvent.h"

static Class<NEWRoll> newRollEntry{"NEWRoll"};

static Vec3 Angle(float degrees) { return {0, 0, degrees}; }

void NEWRoll::InitFixedItemPos() {
  // Fills only an empty list, so the first of the two Init methods to run decides; called before
  // Reset, this one keeps its angles.
  if (fixedPos.empty()) fixedPos = {0, -33.57f, -67.31f, -101.6f, -134.7f};
}

void NEWRoll::InitFixedItemPos1() {
  if (fixedPos.empty()) fixedPos = {245.88f, 213, 180, 147.2f, 114.6f};
}

void NEWRoll::Reset() {
  constexpr Vec3 radius{0, 18, 0};
  InitFixedItemPos1();
  const size_t made = mTrans->Children().size();
  // Without a child there is no template, and with five the slots have been made already.
  if (made == 0 || made >= slots) return;
  while (mTrans->Children().size() < slots) Copy(*mTrans->Children().front(), mTrans).SetLocalPosition(radius);
  for (int i = 0; i < slots; ++i) {
    Node& slot = *fixedItem.emplace_back(mTrans->Children()[i]);
    slot.SetActive(true);
    slot.SetLocalEuler(Angle(fixedPos[i]));
    if (i == middle) selectionAction(start + i);
    UpdateItem(slot, start + i);
  }
}

void NEWRoll::UpdateItem(Node& item, int index) {
  item.SetName(std::to_string(index));
  // With start 3 and maxCount 6, places 0 to 2 show items 3 to 5, and the last two slots are
  // hidden.
  const bool isThere = index >= 0 && index < maxCount;
  item.SetActive(isThere);
  if (isThere) updateItemCallback(item, index);
}

void NEWRoll::OnDrag(PointerEvent& event) {
  if (isTweening) return;
  if (event.delta.x < 0) return TweenLeft();
  TweenRight();
}

void NEWRoll::TweenRight() {
  if (start > 0) Turn(false);
}

void NEWRoll::TweenLeft() {
  if (end + 1 < maxCount) Turn(true);
}

void NEWRoll::Turn(bool toLeft) {
  if (fixedItem.empty()) return;
  start = start + (toLeft ? 1 : -1);
  end = end + (toLeft ? 1 : -1);
  ResetNextItemsPos(toLeft);
  MoveItemTween(toLeft);
}

// The slot that leaves the ring on one side comes in again on the other.
void NEWRoll::ResetNextItemsPos(bool toleft) {
  // Slots A B C D E become B C D E A to the left, or E A B C D to the right.
  std::rotate(fixedItem.begin(), toleft ? fixedItem.begin() + 1 : fixedItem.end() - 1, fixedItem.end());
}

void NEWRoll::MoveItemTween(bool isleft) {
  constexpr float seconds = 0.4f;
  const int wrapped = isleft ? slots - 1 : 0;
  isTweening = true;
  for (int i = 0; i < slots; ++i) {
    Node& slot = *fixedItem[i];
    if (i == wrapped) {
      // Set at once, since a tween would draw this slot across the whole ring.
      slot.SetLocalEuler(Angle(fixedPos[i]));
    } else {
      auto& turn = UGUITweenRotation::Begin(slot, seconds, Angle(fixedPos[i]));
      turn.quaternionLerp = true;
      turn.SetOnFinished([this] { isTweening = false; });
    }
    UpdateItem(slot, start + i);
    if (i == middle) selectionAction(start + i);
  }
}

template ClassInfo& ClassInfo::Of<NEWRoll>();
