#pragma once
#include "engine/nodes/Node.h"
#include "features/auto_chess/actors/ActorCmpt.h"

enum class DummyPoint { DM_S_ROOT, DM_S_BREAST, DM_S_HEAD, DM_S_NONE, DM_S_MAX };

// Where an actor is, with the points of its body that effects and labels hold on to.
class ActorTransform : public ActorCmpt {
 public:
  Handle<Node> ActorGO;

  static std::string_view GetDummyPointName(DummyPoint point);
  Node* GetDummyPoint(DummyPoint point) const;  // also one that a model brings; none where there is no such point

  void Awake() override;
  void OnDesstroy() override { Destroy(ActorGO.Get()); }
};
