#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"

// A ship's skill at the edge of the screen: under a veil that shrinks while it cools down, and it flashes up once it is
// ready.
class KraSkillButton : public Component {
 public:
  int readyEffect = 0;
  Callback<void()> use;
  Callback<void(bool isHeld)> hold;

  void CoolDown(int milliseconds);
  void SetOutOfReach(bool isOut);

  void OnFrame() override;
  void OnDown(PointerEvent&) override { hold(true); }
  void OnUp(PointerEvent&) override { hold(false); }

 private:
  void OnCreate() override;
  void Show(double left);

  Needs<Button> press{this};
  Ui<Image> mask{this, "mask"};
  Ui<Text> maskText{this, "maskText"};
  Ui<Node> redMask{this, "redMask"}, effectAnchor{this, "effectAnchor"};
  double startTime = 0, coolingTime = 0;  // seconds
  bool isCooling = false, hasFlashed = false;
};
