#pragma once
#include "engine/layout/Rect.h"

// The moments of one rebuild. Graphics come last, when every rectangle has its place.
enum class RebuildStage { BeforeLayout, Layout, AfterLayout, Graphics };

// A component that wants to be called in the next rebuild, once in each stage.
class RebuildElement {
 public:
  virtual ~RebuildElement() = default;
  virtual void Rebuild(RebuildStage stage) = 0;
};

void MarkForLayout(Rect& rect);  // its contents, or its place in a group, are to be worked out anew
template <class T>
  requires std::derived_from<T, Component> && std::derived_from<T, RebuildElement>
void RegisterForRebuild(T& element);

void RebuildNow(Rect& rect);  // for those who read sizes before the frame's layout step
void UpdateCanvases();        // all that is marked

namespace detail {
void RegisterForRebuild(Component& owner, RebuildElement& element);
}
template <class T>
  requires std::derived_from<T, Component> && std::derived_from<T, RebuildElement>
void RegisterForRebuild(T& element) {
  detail::RegisterForRebuild(element, element);
}
