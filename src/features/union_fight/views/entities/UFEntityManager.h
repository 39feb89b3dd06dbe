#pragma once
#include "base/TypeName.h"
#include "common/Nodes.h"
#include "engine/nodes/Component.h"

// Makes the entities of a view, each on a node of its own.
struct UFEntityManager {
  template <class T>
  static T& CreateEntity(Node& parent) {
    Node& node = MakeNode(TypeName<T>());
    node.SetName(fmt::format("{}_{}", node.Name(), node.Serial()));
    CommonMethod::AttachToTransform(node, &parent);
    node.SetLayer(layers::Models);
    return node.Add<T>();
  }
};
