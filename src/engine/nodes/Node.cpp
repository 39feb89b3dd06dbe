/*
 * Holds the node tree: links between parents, children and scenes, the poses, and the searches and
 * calls by name that run over it. A node stands in exactly one list, its parent's `children` or
 * its scene's `roots`, or in none once detached. Setters change only local values and mark the
 * world pose stale downwards; reading a world pose brings it up to date from the top. Changes of
 * place or activity are handed to Life, which makes the calls on components. Where foreign code is
 * called, handles are gathered first, since such calls may change the tree.
 */
#include "engine/nodes/Node.h"

#include "base/Log.h"
#include "base/The.h"
#include "engine/layout/Rebuild.h"
#include "engine/nodes/Component.h"
#include "engine/nodes/Life.h"
#include "engine/nodes/Making.h"
#include "engine/nodes/Scene.h"

// `active` is declared after `scenes`, so the vector is already constructed when this puts the
// first scene into it.
OpenScenes::OpenScenes() : active(scenes.emplace_back(std::make_unique<::Scene>("empty")).get()) {}

// Groups above place their children anew.
static void Regroup(Node* parent) {
  if (parent && parent->rect) MarkForLayout(*parent->rect);
}

static int count = 0;

Node::Node(std::string name, Node* parent, ::Scene* scene) : name(std::move(name)), parent(parent), scene(scene) {
  ++count;
  if (parent) {
    parent->children.push_back(this);
    layer = parent->layer;
  } else if (scene) {
    scene->roots.push_back(this);
  }
  // With neither parent nor scene the node is in no list and starts as not active in the tree.
  activeInTree = parent ? parent->activeInTree : scene != nullptr;
}

// Unlinks nothing from the parent or scene; that is the work of Detach.
Node::~Node() { --count; }

int Node::Count() { return count; }

Node& MakeNode(std::string name, Node* parent) {
  Node& node = *new Node(std::move(name), parent, parent ? nullptr : The<OpenScenes>().active);
  if (parent && parent->rect) node.Add<Rect>();
  Regroup(parent);
  return node;
}

void Detach(Node& node) {
  // Must come before `parent` is cleared, as the old parent is the one whose layout changes.
  Regroup(node.parent);
  if (node.parent) {
    std::erase(node.parent->children, &node);
  } else if (node.scene) {
    std::erase(node.scene->roots, &node);
  }
  node.parent = nullptr;
  node.scene = nullptr;
}

void Node::SetLayerBelow(int value) {
  Walk([value](Node& node) {
    node.layer = value;
    return true;
  });
}

void Node::SetActive(bool value) {
  if (active == value || ending) return;
  active = value;
  Regroup(parent);
  Life::ActivityChanged(*this);
}

void Node::SetParent(Node* value, Keep keep) {
  // A detached node has no parent and no scene, so a null `value` still goes on and brings it into
  // the active scene. A top node that already has a scene stays where it is.
  if (value == parent && (value || scene)) return;
  if (value && value->IsBelow(*this)) throw InvalidOperation(name + " cannot be put below itself");
  // The world pose is read while the old parent is still linked; after Detach it could no longer
  // be worked out. Reading also clears `stale`, without which MarkMoved below would return at once
  // and leave the children with old poses.
  const Vec3 position = Position(), scale = WorldScale();
  const Quat rotation = Rotation();
  Detach(*this);
  parent = value;
  if (value) {
    value->children.push_back(this);
  } else {
    scene = The<OpenScenes>().active;
    scene->roots.push_back(this);
  }
  MarkMoved();
  if (rect) rect->Place(true);
  Regroup(parent);
  if (keep == Keep::World) {
    // The local scale is the world scale divided by the new parent's, per axis: 2 below a parent
    // of 4 becomes 0.5. An axis on which the parent is 0 gets 0 instead of a division by zero.
    const Vec3 outer = value ? value->WorldScale() : Vec3::one;
    const auto part = [](float a, float b) { return b == 0 ? 0.f : a / b; };
    SetLocalScale({part(scale.x, outer.x), part(scale.y, outer.y), part(scale.z, outer.z)});
    SetRotation(rotation);
    SetPosition(position);
  }
  Life::ActivityChanged(*this);
  ParentChanged();
}

void Node::ParentChanged() {
  std::vector<Handle<Component>> hearers;
  Walk([&](Node& node) {
    for (Component* component : node.components) {
      // Switched-off components hear it too, provided they were created.
      if (component->created && component->Class().Overrides(Call::OnParentChanged)) hearers.emplace_back(*component);
    }
    return true;
  });
  for (auto& hearer : hearers) {
    if (hearer) Guarded("OnParentChanged", [&] { hearer->OnParentChanged(); });
  }
}

int Node::Index() const {
  // A detached node has no siblings and answers 0, as a first child does.
  if (!parent && !scene) return 0;
  const auto& all = parent ? parent->children : scene->roots;
  return static_cast<int>(std::ranges::find(all, this) - all.begin());
}

void Node::SetIndex(int value) {
  if (!parent && !scene) return;
  auto& all = parent ? parent->children : scene->roots;
  const int last = static_cast<int>(all.size()) - 1;
  const int to = value < 0 ? last : std::min(value, last), from = Index();
  if (from == to) return;
  const auto begin = all.begin();
  // Rotating only the stretch between both places keeps the others in order. With A B C D, moving
  // A from 0 to 2 gives B C A D; moving D from 3 to 1 gives A D B C.
  if (from < to) {
    std::rotate(begin + from, begin + from + 1, begin + to + 1);
  } else {
    std::rotate(begin + to, begin + from, begin + from + 1);
  }
  Regroup(parent);
}

Node& Node::Top() {
  Node* node = this;
  while (node->parent) node = node->parent;
  return *node;
}

::Scene* Node::Scene() const { return const_cast<Node*>(this)->Top().scene; }

std::string Node::Path() const { return (parent ? parent->Path() : "") + "/" + name; }

bool Node::IsBelow(const Node& other) const {
  for (const Node* node = this; node; node = node->parent) {
    if (node == &other) return true;
  }
  return false;
}

void Node::Survive() {
  if (parent) throw InvalidOperation(name + " is no top node and cannot outlive its scene");
  auto& surviving = The<OpenScenes>().surviving;
  if (scene == &surviving) return;
  // Only the top node changes its scene. Those below find theirs through Top, so they follow
  // without being touched.
  std::erase(scene->roots, this);
  scene = &surviving;
  scene->roots.push_back(this);
}

void Node::Refresh() const {
  world.matrix = Mat4::Pose(localPosition, localRotation, localScale);
  world.rotation = localRotation;
  if (parent) {
    // World() refreshes the parent first if it is stale, and so on up to the top. The rotation is
    // multiplied separately and not taken out of the matrix, which also contains scale.
    const Pose& outer = parent->World();
    world.matrix = outer.matrix * world.matrix;
    world.rotation = outer.rotation * localRotation;
  }
  stale = false;
}

// Whatever is stale has only stale nodes below it: reading a pose refreshes all above.
void Node::MarkMoved() {
  if (stale) return;
  stale = true;
  // Since a stale node returns above, it is entered once and not again until its pose has been
  // read. Whoever follows `moves` must read the pose to hear of the next change.
  if (moves) moves->emplace_back(*this);
  for (Node* child : children) child->MarkMoved();
}

void Node::SetLocalPosition(const Vec3& value) {
  if (localPosition == value) return;
  localPosition = value;
  if (rect) rect->Moved();
  MarkMoved();
}

void Node::SetLocalRotation(const Quat& value) {
  if (localRotation == value) return;
  localRotation = value;
  MarkMoved();
}

void Node::SetLocalScale(const Vec3& value) {
  if (localScale == value) return;
  localScale = value;
  MarkMoved();
}

// Multiplies the scales axis by axis, so 3 below a parent of 2 gives 6; rotations between the two
// are not considered.
Vec3 Node::WorldScale() const { return parent ? parent->WorldScale() * localScale : localScale; }

void Node::SetPosition(const Vec3& value) { SetLocalPosition(parent ? parent->ToLocal(value) : value); }

void Node::SetRotation(const Quat& value) {
  SetLocalRotation(parent ? Normalize(parent->Rotation().Inverse() * value) : value);
}

void Node::LookAt(const Vec3& point, const Vec3& up) { SetRotation(LookRotation(point - Position(), up)); }

void Node::Turn(const Vec3& point, const Vec3& axis, float degrees) {
  const Quat turn = Quat::AngleAxis(degrees, axis);
  // Swings the offset from `point` around the axis: at (1, 0, 0), half a turn about the y axis
  // through zero leads to (-1, 0, 0). The node's own rotation turns by the same amount.
  const Vec3 position = point + turn * (Position() - point);
  SetRotation(turn * Rotation());
  SetPosition(position);
}

Vec3 Node::ToLocal(const Vec3& point) const { return World().matrix.Inverse().Point(point); }

Node* Node::Find(std::string_view path) const {
  const auto slash = path.find('/');
  const std::string_view first = path.substr(0, slash);
  for (Node* child : children) {
    if (child->name != first) continue;
    if (slash == path.npos) return child;
    // A dead end does not stop the search: for "A/B" with two children called A, the second is
    // tried if the first has no B.
    if (Node* found = child->Find(path.substr(slash + 1))) return found;
  }
  return nullptr;
}

Node* Node::FindDeep(std::string_view wanted) const {
  for (Node* child : children) {
    if (child->name == wanted) return child;
    if (Node* found = child->FindDeep(wanted)) return found;
  }
  return nullptr;
}

Component& Node::Add(ClassInfo& info) {
  if (!info.make) throw InvalidOperation(info.name + " cannot be added to a node");
  if (ending) throw InvalidOperation(name + " is being destroyed: no " + info.name + " can be added");
  Component* component;
  {
    // Lives just for the constructor, so `Making::Current()` names this node there and the outer
    // construction again afterwards, even if `make` throws. The component enters `components` only
    // then, before its life calls run.
    const Making making(info, *this);
    component = info.make();
    info.fieldsKnown = true;
  }
  components.push_back(component);
  Life::Added(*component);
  return *component;
}

Component* Node::Add(std::string_view className) {
  ClassInfo* info = ClassInfo::Find(className);
  if (info && info->make) return &Add(*info);
  Log::Error("no component class is called \"{}\"", className);
  return nullptr;
}

int Node::Send(std::string_view operation, const Any& argument) {
  int heard = 0;
  // Goes over a copy of handles, as an operation may add or destroy components. Those added
  // meanwhile are not called, and switched-off ones are not left out.
  for (const Handle<Component> component : std::vector<Handle<Component>>(components.begin(), components.end())) {
    if (!component) continue;
    const auto& operations = component->Class().operations;
    const auto found = operations.find(operation);
    if (found == operations.end()) continue;
    // Counted before the call, so one that throws has still been heard.
    ++heard;
    Guarded(operation, [&] { found->second(*component, std::span(&argument, 1)); });
  }
  return heard;
}

int Node::SendBelow(std::string_view operation, const Any& argument) {
  std::vector<Handle<Node>> all;
  Walk([&](Node& node) {
    all.emplace_back(node);
    return true;
  });
  int heard = 0;
  for (auto& node : all) heard += node ? node->Send(operation, argument) : 0;
  return heard;
}

std::vector<Node*> TopNodes() {
  auto& open = The<OpenScenes>();
  // The surviving nodes come first, so the searches below prefer them to equal ones in the open
  // scenes.
  std::vector<Node*> tops = open.surviving.Roots();
  for (const auto& scene : open.scenes) std::ranges::copy(scene->Roots(), std::back_inserter(tops));
  return tops;
}

namespace {
Node* FindActive(const std::vector<Node*>& nodes, std::string_view path) {
  const auto slash = path.find('/');
  for (Node* node : nodes) {
    // An inactive node is passed over with all that is below it.
    if (!node->ActiveInTree() || node->Name() != path.substr(0, slash)) continue;
    if (slash == path.npos) return node;
    if (Node* found = FindActive(node->Children(), path.substr(slash + 1))) return found;
  }
  return nullptr;
}

Node* FindAnywhere(const std::vector<Node*>& nodes, std::string_view path) {
  // Tries the whole path from this level before going deeper, so a match starting at a top node
  // wins over one that starts further down.
  if (Node* found = FindActive(nodes, path)) return found;
  for (Node* node : nodes) {
    if (!node->ActiveInTree()) continue;
    if (Node* found = FindAnywhere(node->Children(), path)) return found;
  }
  return nullptr;
}

Node* FindTagged(const std::vector<Node*>& nodes, std::string_view tag) {
  for (Node* node : nodes) {
    if (!node->ActiveInTree()) continue;
    if (node->Tag() == tag) return node;
    if (Node* found = FindTagged(node->Children(), tag)) return found;
  }
  return nullptr;
}
}

Node* Find(std::string_view path) {
  return path.starts_with('/') ? FindActive(TopNodes(), path.substr(1)) : FindAnywhere(TopNodes(), path);
}
Node* FindTag(std::string_view tag) { return FindTagged(TopNodes(), tag); }

int SendAll(std::string_view operation, const Any& argument) {
  int heard = 0;
  for (Node* top : TopNodes()) heard += top->SendBelow(operation, argument);
  return heard;
}
