/*
 * Builds nodes and their components from written ones, one top node at a time. Maker first makes
 * the whole tree, applies the node settings and queues each component with its written part; a
 * second pass over that queue sets the members. A setting that fails is logged with file and line,
 * and the work goes on with the next.
 */
#include "base/Log.h"
#include "engine/layout/Rect.h"
#include "engine/templates/Assign.h"
#include "engine/templates/Template.h"

namespace {
// Converts with an empty place, as node settings are read without a node to refer from. What
// Assign throws passes on to Try.
template <class T>
T Read(const form::Value& value) {
  T read{};
  form::Assign(read, value, {});
  return read;
}

Rect& RectOf(Node& node) { return node.rect ? *node.rect : node.Add<Rect>(); }

void SetRect(Node& node, const form::Value& value) {
  // Only the bare word fits: a quoted "stretch" is a string, which is another kind of value, and
  // is refused.
  if (value != form::Value{form::Word{"stretch"}}) throw form::Misfit("it is \"stretch\", or left out for a +Rect");
  RectOf(node).Stretch();
}

void SetPosition(Node& node, const form::Value& value) {
  auto position = Read<Vec3>(value);
  // Needs the Rect to be there already if the node is to have one, since the same numbers mean an
  // anchored position with it and a local position without it.
  if (node.rect) {
    node.rect->SetAnchored3D(position);
  } else {
    node.SetLocalPosition(position);
  }
}

void SetScale(Node& node, const form::Value& value) {
  // Several numbers scale each axis; a single one serves for all three, so 2 gives {2, 2, 2}.
  if (value.As<form::Numbers>()) return node.SetLocalScale(Read<Vec3>(value));
  auto scale = Read<float>(value);
  node.SetLocalScale({scale, scale, scale});
}

struct NodeSetting {
  std::string_view name;
  void (*set)(Node&, const form::Value&);
};
constexpr NodeSetting nodeSettings[] = {
    // in the order in which they act
    {"template", [](Node&, const form::Value&) {}},  // acts before there is a node
    {"active", [](Node& node, const form::Value& value) { node.SetActive(Read<bool>(value)); }},
    {"layer", [](Node& node, const form::Value& value) { node.SetLayer(Read<layers::Layer>(value)); }},
    {"tag", [](Node& node, const form::Value& value) { node.SetTag(Read<std::string>(value)); }},
    {"rect", SetRect},
    {"size", [](Node& node, const form::Value& value) { RectOf(node).SetSizeDelta(Read<Vec2>(value)); }},
    {"pos", SetPosition},
    {"euler", [](Node& node, const form::Value& value) { node.SetLocalEuler(Read<Vec3>(value)); }},
    {"scale", SetScale},
};

class Maker {
 public:
  explicit Maker(const std::string& file) : file(file) {}

  // The order counts: a child of a node with a Rect gets its own before its settings act, so that
  // `pos` is taken as anchored. Children come last and find their parent complete.
  Node& Make(const form::Node& written, Node* parent) {
    auto& node = MakeBare(written, parent);
    if (parent && parent->rect) RectOf(node);
    SetNode(node, written);
    for (auto& part : written.parts) MakePart(node, written, part);
    for (auto& child : written.children) Make(child, &node);
    return node;
  }

  // When all nodes are there, since members refer to each other.
  void SetMembers(Node& root) {
    // Taking the queue out leaves it empty for the next top node, so no component has its members
    // set twice.
    for (auto& [component, written, part] : std::exchange(made, {})) {
      for (auto& setting : part->settings) {
        Try(*written, part->name + "." + setting.name, [&] {
          auto& all = component->Class().fields;
          // Members are found by their declared name. An unknown one is logged as part and
          // setting, such as `Text.size`, and the others are still set.
          auto field = std::ranges::find(all, setting.name, [](auto& each) { return each->name; });
          if (field == all.end()) throw form::Misfit("there is no such member");
          (*field)->Read(*component, setting.value, {&component->node, &root});
        });
      }
    }
    if (root.rect) root.rect->Place(true);
  }

 private:
  struct Made {
    Component* component;
    const form::Node* written;
    const form::Part* part;
  };
  // Only a reference, so the caller's string must outlive the Maker. The queue below likewise
  // points into the written nodes, which must stay unmoved until SetMembers has run.
  const std::string& file;
  std::vector<Made> made;

  template <class F>
  void Try(const form::Node& written, std::string_view what, F&& action) {
    try {
      action();
    } catch (const std::exception& error) {
      Log::Error("{}:{}: {}: {}", file, written.line, what, error.what());
    }
  }

  // A node may begin as a copy of another template: `Top template=asset"Common/TopBar"`.
  Node& MakeBare(const form::Node& written, Node* parent) {
    // Stays null without a `template` setting, or if the copy could not be made. A plain node is
    // then made instead, so that settings, parts and children still have their place.
    Node* node = nullptr;
    auto inner = std::ranges::find(written.settings, "template", &form::Setting::name);
    if (inner != written.settings.end()) {
      Try(written, "template", [&] {
        std::shared_ptr<Template> source;
        form::Assign(source, inner->value, {});
        node = &CopyApart(source->Root());
        if (parent) node->SetParent(parent, Keep::Local);
        node->SetName(written.name);
      });
    }
    return node ? *node : *new Node(written.name, parent, nullptr);
  }

  void SetNode(Node& node, const form::Node& written) {
    // Goes through the table, not the written settings, so `size` acts before `pos` however they
    // are written. Of two settings with the same name the first counts.
    for (auto& [name, set] : nodeSettings) {
      auto setting = std::ranges::find(written.settings, name, &form::Setting::name);
      if (setting != written.settings.end()) Try(written, name, [&] { set(node, setting->value); });
    }
    // A second pass reports names that the table lacks. The `template` entry does nothing when
    // called, but keeps that setting from being reported here.
    for (auto& setting : written.settings) {
      if (std::ranges::find(nodeSettings, setting.name, &NodeSetting::name) != std::end(nodeSettings)) continue;
      Try(written, setting.name, [] { throw form::Misfit("nodes have no such setting"); });
    }
  }

  void MakePart(Node& node, const form::Node& written, const form::Part& part) {
    auto info = ClassInfo::Find(part.name);
    if (!info || !info->make) {
      Log::Error("{}:{}: no component class is called \"{}\"", file, written.line, part.name);
      return;
    }
    // The node may have a Rect already, from its parent's, a `size` or a copied template. That one
    // is used again instead of adding a second.
    auto& component = info == &ClassInfo::Of<Rect>() ? RectOf(node) : node.Add(*info);
    component.SetEnabled(part.enabled);
    made.push_back({&component, &written, &part});
  }
};
}

std::vector<Node*> MakeNodes(const std::vector<form::Node>& written, const std::string& file) {
  Maker maker(file);
  std::vector<Node*> roots;
  for (auto& root : written) {
    roots.push_back(&maker.Make(root, nullptr));
    maker.SetMembers(*roots.back());
  }
  return roots;
}
