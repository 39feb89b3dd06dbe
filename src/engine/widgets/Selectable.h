#pragma once
#include "engine/widgets/Event.h"
#include "engine/widgets/Graphic.h"

// What a pointer can press and select.
class Selectable : public Component {
 public:
  bool Interactable() const { return interactable; }
  void SetInteractable(bool value);
  bool TakesInput() const;  // it is active, and it and every group above allow it

  void OnDown(PointerEvent&) override { Press(true); }
  void OnUp(PointerEvent&) override { Press(false); }
  void OnEnable() override { Press(false); }  // a copy looks as its original
  void OnDisable() override { Press(false); }

  // How the picture answers to the pointer.
  enum class Transition { None, Tint, Sprites, Animation };
  Setting<Transition> transition{this, "transition", Transition::Tint};
  Maybe<Graphic> target{this, "target"};  // else the graphic of its own node
  float Shade() const;                    // what the target's colour is multiplied with when it is drawn

 private:
  void Press(bool value);

  bool pressed = false;
  Setting<bool> interactable{this, "interactable", true};
};
