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

void PlaceBelow(Rect& rect, Axis axis) {
  // Fitters first: a group places its children in the size that its node will have.
  for (const bool fits : {true, false}) {
    if (rect.controls == 0) break;
    for (Component* component : std::vector(rect.node.Components())) {
      auto* control = component->IsActive() ? dynamic_cast<LayoutControl*>(component) : nullptr;
      if (!control || (dynamic_cast<SizeFitter*>(component) != nullptr) != fits) continue;
      Guarded(component->Class().name, [&] { control->Place(axis); });
    }
  }
  for (Node* child : std::vector(rect.node.Children())) {
    if (child->rect && child->Active()) PlaceBelow(*child->rect, axis);
  }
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

bool IsRebuilding() { return The<Rebuilds>().running; }

void RebuildNow(Rect& rect) {
  // A fitter inside changes what its group has placed already.
  const size_t& marks = The<Rebuilds>().marks;
  for (size_t round = 0, before = marks - 1; round < 8 && marks != before; ++round) {
    before = marks;
    PlaceAll(rect);
  }
}

void UpdateCanvases() { The<Rebuilds>().Run(); }
