/*
 * Moves, scales and fades one item of the turn strip by tweens. Join has to come first, since
 * SetIndex and GetPosition use the slot size and duration that it stores.
 */
#include "battle/panels/order/NewSequentialLineItem.h"

#include "ui/pictures/ShowPicture.h"
#include "ui/tweens/UGUITweens.h"

void NewSequentialLineItem::SetData(const std::string& iconName) {
  if (!icon) return;
  ShowFace(*icon, iconName);
}

Vec3 NewSequentialLineItem::GetPosition(int index) const {
  return index < 0 ? Vec3::zero : Vec3{internalSize * static_cast<float>(index), offsetY, 0};
}

void NewSequentialLineItem::Fade(float scale, float alpha, float seconds) {
  UGUITweenScale::Begin(node, seconds, Vec3::one * scale);
  UGUITweenAlpha::Begin(node, seconds, alpha);
}

void NewSequentialLineItem::SetIndexForce(int newIndex) {
  _index = newIndex;
  UGUITweenPosition::Begin(node, 0, GetPosition(newIndex));
  if (newIndex < 0) {
    Fade(0, 0, 0);
  } else {
    Fade(1, 1, 0);
  }
}

void NewSequentialLineItem::SetIndex(int newIndex) {
  const int before = std::exchange(_index, newIndex);
  if (before == newIndex) return;
  if (newIndex >= 0) {
    // Coming from a negative index, it jumps to its slot and grows there; from another slot it
    // slides.
    UGUITweenPosition::Begin(node, before < 0 ? 0 : animationDuration, GetPosition(newIndex));
    if (before < 0) Fade(1, 1, animationDuration);
  } else if (before >= 0 && newIndex >= Hidden) {
    // Acting swells to double size while it fades, Hidden shrinks to nothing, and both stay where
    // they were.
    Fade(newIndex == Acting ? 2 : 0, 0, animationDuration);
  } else {
    UGUITweenAlpha::Begin(node, 0, 0);
  }
}
