#pragma once
#include "engine/widgets/Event.h"
#include "engine/widgets/Graphic.h"

// What a pointer can press and select.
class Selectable : public Component {
 public:
  bool Interactable() const { return interactable; }
  void SetInteractable(bool value) { interactable = value; }
  bool TakesInput() const;  // it is active, and it and every group above allow it

  // How the picture answers to the pointer.
  enum class Transition { None, Tint, Sprites, Animation };
  Setting<Transition> transition{this, "transition", Transition::Tint};
  Maybe<Graphic> target{this, "target"};

 private:
  Setting<bool> interactable{this, "interactable", true};
};
