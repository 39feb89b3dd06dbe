#pragma once
#include "engine/nodes/Component.h"

// What is seen of a unit in a union fight.
class UnionFightObjBehaviourBase : public Component {
 public:
  Handle<Node> actorRoot;
};

class UnionFightFortressBehaviour : public UnionFightObjBehaviourBase {};
