#pragma once
#include "engine/templates/Ui.h"

// A spark that flies in a bow from a material to the bar which it fills.
//   line.Connect(cell.node, bar.node);  line.StartMove({this, &Page::CountArrival});
class LevelUpEffectLine : public Component {
 public:
  void Connect(const Node& from, const Node& to);
  void StartMove(Callback<void()> arrived);
  void Reset();  // back at the start, and nobody is told

 private:
  Vec3 At(float way) const;
  Routine Fly(Callback<void()> arrived);

  Ui<Node> target{this, "target"};  // what flies
  Setting<float> speed{this, "speed", 1.f};
  Handle<const Node> start, end;
  Running flight;
};
