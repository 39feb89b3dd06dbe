/*
 * Lays marks of foam more than 0.05 seconds apart, and only once the node has moved or turned
 * since the last. Each frame the marks it holds grow and fade, and faded ones are let go.
 */
#include "render/ocean/Spindrift.h"

static Class<Spindrift> spindriftEntry{"Spindrift"};

void Spindrift::OnStart() {
  lastPosition = node.Position();
  lastRotation = node.Rotation();
}

bool Spindrift::HasMoved() const {
  return Distance(node.Position(), lastPosition) >= 1e-5f || Dot(node.Rotation(), lastRotation) <= 0.999999f;
}

void Spindrift::Emit() {
  lastUpdateTime = TheClock().time;
  lastPosition = node.Position();
  lastRotation = node.Rotation();
  auto* foam = SpindriftManager::Instance();
  if (!foam) return;
  SpindriftVertex& mark = *spindriftList.emplace_back(foam->GetSpindriftVertex());
  // Everything but VertexIndex starts anew, because that number ties the mark to its quad in the
  // mesh.
  mark = {mark.VertexIndex, lastPosition, node.LocalScale(), lastRotation, Color::white};
}

void Spindrift::OnFrame() {
  constexpr double pause = 0.05;
  if (TheClock().time - lastUpdateTime > pause && HasMoved()) Emit();
  const float delta = TheClock().delta;
  for (const auto& mark : spindriftList) {
    mark->scale *= 1 + 0.8f * delta;
    // From 1, the alpha drops below the 0.05 of HasFaded after about 0.95 seconds.
    mark->color.a -= delta;
  }
  std::erase_if(spindriftList, [](const auto& mark) { return mark->HasFaded(); });
}

// Nobody else would let them fade, and they would lie on the water for good.
void Spindrift::OnDisable() {
  for (const auto& mark : std::exchange(spindriftList, {})) mark->color.a = 0;
}
