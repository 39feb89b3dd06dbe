#pragma once
#include "engine/layout/Canvas.h"
#include "engine/templates/Ui.h"

// A card of a fan: in slot 0 it lies in front, its neighbours peep out beside it, and the others are unseen.
class ShipScrollItem : public Component {
 public:
  void ChangeIndex(int slot, bool immediate);
  int Index() const { return index; }

  void OnFrame() override;

 private:
  struct Pose {
    Vec2 place;
    float turn = 0, alpha = 0;
  };
  static Pose PoseOf(int slot);
  void Take(const Pose& pose);

  static constexpr float duration = 0.6f;
  Needs<CanvasGroup> group{this};
  int index = -1;
  float passed = duration;
  Pose from, now;
};
extern template ClassInfo& ClassInfo::Of<ShipScrollItem>();
