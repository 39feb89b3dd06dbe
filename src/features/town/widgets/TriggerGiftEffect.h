#pragma once
#include "engine/templates/Ui.h"

// A gift that appears in the middle of the screen, flies to its button and turns into it. Made for one flight:
//   auto& flight = triggerGift.Copy();
//   flight.SetOpenObject(*giftIcon);
//   flight.FlayEffectPlay();
class TriggerGiftEffect : public Component {
 public:
  void SetOpenObject(Node& button);  // which stays hidden until the gift arrives
  void FlayEffectPlay();

 private:
  Routine SetEffectPlay();

  Ui<Node> flyEffect{this, "flyEffect"};
  Handle<Node> openIcon;
};
