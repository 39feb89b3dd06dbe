/*
 * Keeps one list of declared members for each component class, filled by its first object, and
 * finds or makes the nodes that members stand for.
 */
#include "engine/templates/Field.h"

#include "engine/nodes/Making.h"
#include "engine/templates/Assign.h"
#include "engine/templates/Outline.h"
#include "engine/widgets/BlankLayout.h"

void DeclareField(Component* owner, void* place, const char* name, std::unique_ptr<Field> (*make)(const void*),
                  const void* details) {
  Making& making = Making::Current();
  if (making.info.fieldsKnown) return;
  if (owner != making.owner) throw InvalidOperation(std::string(name) + " is declared for another component");
  auto field = make(details);
  field->name = name;
  // The distance in bytes, from which In reaches the same member in other objects of the class.
  field->offset = static_cast<char*>(place) - reinterpret_cast<char*>(owner);
  making.info.fields.push_back(std::move(field));
}

void Field::Read(Component&, const form::Value&, const form::Place&) const {
  throw form::Misfit("no template can set it");
}

void BindFields(Component& component) {
  // Marked before binding, so a call made while the fields bind returns at once.
  if (std::exchange(component.bound, true) || component.IsGone()) return;
  for (const auto& field : component.Class().fields) field->Bind(component);
}

Node* FindPart(const Node& from, std::string_view name) {
  if (name.empty()) return const_cast<Node*>(&from);
  if (from.GetExact<OutlinedOwner>()) return nullptr;
  if (Node* found = from.Find(name)) return found;
  // "Text" may lie at any depth, but "Title/Text" must match as a path from here.
  return name.contains('/') ? nullptr : from.FindDeep(name);
}

Node& MakePart(Node& from, std::string_view name) {
  const auto slash = name.find('/');
  const std::string_view first = name.substr(0, slash);
  Node* node = from.Find(first);
  if (!node) {
    BlankLayout::Adopt(from);
    node = &MakeNode(std::string(first), &from);
  }
  // For "Title/Text", Title is found or made first, then Text below it.
  return slash == name.npos ? *node : MakePart(*node, name.substr(slash + 1));
}
