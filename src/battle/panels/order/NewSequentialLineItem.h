#pragma once
#include "ui/pictures/TextureKit.h"

// One place in the order of turns: a unit, the end of the round, or nobody.
class NewSequentialLineItem : public Component {
 public:
  static constexpr int Acting = -1, Hidden = -2;

  void Join(float slotSize, float seconds) { internalSize = slotSize, animationDuration = seconds; }
  void SetData(const std::string& iconName);
  int Index() const { return _index; }
  void SetIndex(int newIndex);  // it grows, slides, shrinks away, or pops as its turn comes
  void SetIndexForce(int newIndex);

 private:
  Vec3 GetPosition(int index) const;
  void Fade(float scale, float alpha, float seconds);

  Maybe<TextureKit> icon{this, "icon"};
  Setting<float> offsetY{this, "offsetY"};
  float internalSize = 0, animationDuration = 0;
  int _index = Hidden;
};
