/*
 * Copies a tree in two passes: first all nodes and components are made and noted in twins, then
 * the declared fields are copied. A field may refer to any part of the tree, even a later one, so
 * each twin must exist before the second pass.
 */
#include "engine/nodes/Life.h"
#include "engine/templates/Field.h"
#include "engine/templates/Template.h"

// Builds the copy outside of every scene, where no life call is made, and puts it in its place when it is whole.
namespace {
struct Copier {
  Twins twins;
  std::vector<std::pair<const Component*, Component*>> components;

  Node& CopyTree(const Node& source, Node* parent) {
    Node& copy = *new Node(source.Name(), parent, nullptr);
    twins.Add(source, copy);
    copy.SetTag(source.Tag());
    copy.SetLayer(source.Layer());
    copy.SetActive(source.Active());
    copy.SetLocalPosition(source.LocalPosition());
    copy.SetLocalRotation(source.LocalRotation());
    copy.SetLocalScale(source.LocalScale());
    for (const Component* component : source.Components()) {
      Component& twin = copy.Add(const_cast<ClassInfo&>(component->Class()));
      twin.SetEnabled(component->Enabled());
      twins.Add(*component, twin);
      components.emplace_back(component, &twin);
    }
    for (const Node* child : source.Children()) CopyTree(*child, &copy);
    return copy;
  }

  void CopyFields() {
    for (const auto& [from, to] : components) {
      for (const auto& field : from->Class().fields) field->Copy(*to, *from, twins);
    }
  }
};
}

static Node& CopyNode(const Node& source, Node* parent, Keep keep, Copier& copier) {
  Node& copy = copier.CopyTree(source, nullptr);
  copy.SetName(source.Name() + "(Clone)");
  copier.CopyFields();
  // Without a parent, local and world values are the same. A source at (1,0,0) under a plain
  // parent at (5,0,0) puts the copy at (6,0,0) before SetParent keeps it there.
  if (keep == Keep::World) {
    copy.SetLocalPosition(source.Position());
    copy.SetLocalRotation(source.Rotation());
    copy.SetLocalScale(source.WorldScale());
  }
  copy.SetParent(parent, keep);
  return copy;
}

// The copy keeps the source's name and has no parent.
Node& CopyApart(const Node& source) {
  Copier copier;
  Node& copy = copier.CopyTree(source, nullptr);
  copier.CopyFields();
  return copy;
}

Node& Copy(const Node& source, Node* parent, Keep keep) {
  Copier copier;
  return CopyNode(source, parent, keep, copier);
}

Component& CopyComponent(const Component& source, Node* parent, Keep keep) {
  Copier copier;
  // The whole node is copied with its children; the copier lives on here because its twins tell
  // which new component belongs to the source.
  CopyNode(source.node, parent, keep, copier);
  return *copier.twins.Of(Handle<Component>(const_cast<Component&>(source)));
}
