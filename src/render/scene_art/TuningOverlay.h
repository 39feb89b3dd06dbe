#pragma once
#include "engine/layout/Canvas.h"

// A few plain widgets over everything, for who tunes a scene. They go when this does.
class TuningOverlay {
 public:
  TuningOverlay();
  TuningOverlay(const TuningOverlay&) = delete;
  ~TuningOverlay() { Destroy(canvas.Get()); }

  template <class Widget>
  Widget& Add(const std::string& name, const Area& pixels) {  // counted from the top left corner
    Node& part = MakeNode(name, canvas);
    if (const auto blank = ClassInfo::Of<Widget>().blank) blank(part);
    Place(part, pixels);
    return part.GetOrAdd<Widget>();
  }

 private:
  static void Place(Node& part, const Area& pixels);
  Handle<Node> canvas;
};
