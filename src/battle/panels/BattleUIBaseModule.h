#pragma once
#include "engine/templates/Ui.h"

class TweenerCtrl;

// A piece of the battle's panel that comes and goes with the tweens of its node. While it is away it is parked beside
// the screen and stays active, so that it keeps its layout and its pictures.
class BattleUIBaseModule : public Component {
 public:
  virtual void Show();
  void Hide();
  virtual void Reset();  // away at once
  void SetShown(bool value) {
    if (value) return Show();
    Hide();
  }
  bool IsShow() const { return _isShow && node.Active(); }

 protected:
  TweenerCtrl* tweenerCtrl() const;

 private:
  void Park();

  bool _isShow = true;
  std::optional<Vec2> defaultPosition;
};
