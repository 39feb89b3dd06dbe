#pragma once
#include "engine/widgets/Graphic.h"

// Lines that show the latest values, the newest at the right, all on one scale that begins at 0.
class LineChart : public Graphic {
 public:
  int AddLine(std::string name, const ::Color& color);  // answers its number
  void Plot(int line, float value);

  struct Line {
    std::string name;
    Color32 color;
    std::deque<float> values;
  };
  const std::vector<Line>& Lines() const { return lines; }

  void Fill(Quads& quads) override;

 private:
  Setting<int> kept{this, "kept", 60};  // values of a line
  std::vector<Line> lines;
};
extern template ClassInfo& ClassInfo::Of<LineChart>();
