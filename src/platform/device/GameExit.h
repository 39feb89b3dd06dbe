#pragma once
#include "engine/nodes/Component.h"

// Answers the device's "back" key: it closes the topmost page, and where none is open, asks whether the player wants to
// leave the game.
class GameExit : public Component {
 public:
  void OnFrame() override;

 private:
  void Ask();
  static void Leave();

  Handle<Node> boxObj;
};
