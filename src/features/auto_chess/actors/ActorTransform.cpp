/*
 * Builds the node of an actor with three named points below it, and looks points up by those
 * names.
 */
#include "features/auto_chess/actors/ActorTransform.h"

#include "base/EnumText.h"

using enum DummyPoint;

std::string_view ActorTransform::GetDummyPointName(DummyPoint point) {
  switch (point) {
    case DM_S_ROOT: return "Actor_Root";
    case DM_S_BREAST: return "Actor_BREAST";
    case DM_S_HEAD: return "Actor_HEAD";
    default: return text::NameOf(point);
  }
}

Node* ActorTransform::GetDummyPoint(DummyPoint point) const {
  // Relies on the order of the enum: DM_S_NONE and what follows it are no points, so a new one
  // belongs before them.
  return ActorGO && point < DM_S_NONE ? ActorGO->FindDeep(GetDummyPointName(point)) : nullptr;
}

void ActorTransform::Awake() {
  ActorGO = MakeNode(OwnActor().GetGameObjectName());
  for (const auto point : {DM_S_ROOT, DM_S_BREAST, DM_S_HEAD}) MakeNode(std::string(GetDummyPointName(point)), ActorGO);
}
