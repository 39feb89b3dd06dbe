#include "engine/widgets/Selectable.h"

#include "engine/layout/Canvas.h"

bool Selectable::TakesInput() const {
  if (!interactable || !IsActive()) return false;
  for (const Node* above = &node; above; above = above->Parent()) {
    const auto* group = above->Get<CanvasGroup>();
    if (group && group->Enabled() && !group->Interactable()) return false;
  }
  return true;
}

void Selectable::SetInteractable(bool value) {
  interactable = value;
  Press(pressed && value);
}

float Selectable::Shade() const {
  if (transition != Transition::Tint) return 1;
  return !interactable ? 0.6f : pressed ? 0.8f : 1;
}

void Selectable::Press(bool value) {
  pressed = value;
  Graphic* picture = target ? target.Get() : node.rect ? node.rect->graphic : nullptr;
  if (picture) picture->SetShade(Shade());
}
