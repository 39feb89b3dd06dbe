/*
 * Each enabling cancels the pending call before it hides everything and starts a new wait, so an
 * earlier wait cannot show the children too soon.
 */
#include "render/scene_art/timing/Delay.h"

#include "engine/animation/Animator.h"

static Class<Delay> delayEntry{"Delay"};

void Delay::OnEnable() {
  CancelCalls();
  Switch(false);
  CallLater(delayTime, {this, &Delay::Show});
}

void Delay::Switch(bool on) const {
  for (Node* child : std::vector(node.Children())) child->SetActive(on);
  if (auto* animator = node.Get<Animator>()) animator->SetEnabled(on);
}
