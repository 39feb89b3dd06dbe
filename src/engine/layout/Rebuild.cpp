#include "engine/layout/Rebuild.h"

#include "base/Log.h"
#include "base/The.h"
#include "engine/layout/Groups.h"
#include "engine/nodes/Engine.h"

namespace {
void PlaceAll(Rect& rect);

struct Rebuilds {
  struct Element {
    Handle<Component> owner;
    RebuildElement* element;
  };
  std::vector<Handle<Rect>> roots;
  std::vector<Element> elements;
  bool running = false;
  size_t marks = 0;

  Rebuilds() {
    TheEngine().At(Step::Layout).Add([this] { Run(); });
  }

  void Run() {
    if (std::exchange(running, true)) return;
    const auto elements = std::exchange(this->elements, {});
    const auto call = [&](RebuildStage stage) {
      for (const auto& each : elements) {
        if (each.owner) Guarded(each.owner->Class().name, [&] { each.element->Rebuild(stage); });
      }
    };
    call(RebuildStage::BeforeLayout);
    // Placing one may mark another, which then is done in the same rebuild; what never settles waits for the next.
    for (int round = 0; round < 4 && !roots.empty(); ++round) {
      for (const auto& root : std::exchange(roots, {})) {
        if (root) PlaceAll(*root);
      }
    }
    call(RebuildStage::Layout);
    call(RebuildStage::AfterLayout);
    call(RebuildStage::Graphics);
    running = false;
  }
};

enum class LayoutRole { None, Fitter, Group };

// Known once for each class: asking every component in every pass would cost a quarter of all layout.
LayoutRole LayoutRoleOf(const Component& component) {
  static std::unordered_map<const ClassInfo*, LayoutRole> roles;
  const auto [known, isNew] = roles.try_emplace(&component.Class(), LayoutRole::None);
  if (isNew && dynamic_cast<const LayoutControl*>(&component)) {
    known->second = dynamic_cast<const SizeFitter*>(&component) ? LayoutRole::Fitter : LayoutRole::Group;
  }
  return known->second;
}

void PlaceBelow(Rect& rect, Axis axis) {
  // Fitters first: a group places its children in the size that its node will have.
  if (rect.controls > 0) {
    const auto components = rect.node.Components();
    for (const LayoutRole role : {LayoutRole::Fitter, LayoutRole::Group}) {
      for (Component* component : components) {
        if (!component->IsActive() || LayoutRoleOf(*component) != role) continue;
        Guarded(component->Class().name, [&] { dynamic_cast<LayoutControl&>(*component).Place(axis); });
      }
    }
  }
  for (Node* child : std::vector(rect.node.Children())) {
    if (child->rect && child->Active()) PlaceBelow(*child->rect, axis);
  }
}

bool IsPlacedWith(const Rect& rect, const Rect& top) {
  const Node* above = &rect.node;
  while (above && above->rect && above != &top.node) above = above->Parent();
  return above == &top.node && rect.node.ActiveInTree();
}

void PlaceAll(Rect& rect) {
  PlaceBelow(rect, Axis::Horizontal);
  PlaceBelow(rect, Axis::Vertical);
}
}

void MarkForLayout(Rect& rect) {
  Rect* root = rect.controls > 0 ? &rect : nullptr;
  for (const Node* above = rect.node.Parent(); above && above->rect && above->rect->controls > 0;
       above = above->Parent()) {
    root = above->rect;
  }
  if (!root) return;
  ++The<Rebuilds>().marks;
  auto& roots = The<Rebuilds>().roots;
  if (std::ranges::find(roots, Handle<Rect>(*root)) == roots.end()) roots.emplace_back(*root);
}

void detail::RegisterForRebuild(Component& owner, RebuildElement& element) {
  auto& elements = The<Rebuilds>().elements;
  if (std::ranges::find(elements, &element, &Rebuilds::Element::element) == elements.end()) {
    elements.push_back({owner, &element});
  }
}

void RebuildNow(Rect& rect) {
  // A fitter inside changes what its group has placed already.
  const size_t& marks = The<Rebuilds>().marks;
  for (int round = 0; round < 8; ++round) {
    const size_t before = marks;
    PlaceAll(rect);
    if (marks != before) continue;
    // It has settled, so the frame's layout step need not do it again.
    std::erase_if(The<Rebuilds>().roots, [&](const Handle<Rect>& root) { return !root || IsPlacedWith(*root, rect); });
    return;
  }
}

void UpdateCanvases() { The<Rebuilds>().Run(); }
