#pragma once
#include "engine/layout/Rect.h"

// One advert of a banner, which moves it about.
class AdsDragableItem : public Component {
 public:
  Rect& RectTransform() { return node.GetOrAdd<Rect>(); }

  using Component::OnClick;
  virtual void OnClick() {}  // the banner was tapped while it showed this one
};
