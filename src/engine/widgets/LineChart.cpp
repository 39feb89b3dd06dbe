#include "engine/widgets/LineChart.h"

#include "engine/templates/Class.h"

static Class<LineChart> lineChartEntry{"LineChart"};

int LineChart::AddLine(std::string name, const ::Color& color) {
  lines.push_back({std::move(name), Color32(color), {}});
  return static_cast<int>(lines.size()) - 1;
}

void LineChart::Plot(int line, float value) {
  if (line < 0 || line >= std::ssize(lines)) throw OutOfRange(fmt::format("the chart has no line {}", line));
  auto& values = lines[line].values;
  values.push_back(value);
  while (std::ssize(values) > std::max(*kept, 2)) values.pop_front();
  MarkVertices();
}

void LineChart::Fill(Quads& quads) {
  const Area area = Rect().Area();
  quads.Add(area.Min(), area.Max(), Color32(Color()));
  float highest = 1;
  for (const Line& line : lines) {
    for (const float value : line.values) highest = std::max(highest, value);
  }
  const float step = area.width / static_cast<float>(std::max(*kept, 2) - 1), half = 1;  // of a line's width
  for (const Line& line : lines) {
    const auto at = [&](size_t i) {
      const float height = std::clamp(line.values[i] / highest, 0.f, 1.f) * (area.height - 2 * half);
      return Vec2{area.Max().x - static_cast<float>(line.values.size() - 1 - i) * step, area.y + half + height};
    };
    for (size_t i = 1; i < line.values.size(); ++i) {
      const Vec2 a = at(i - 1), b = at(i), way = b - a;
      const Vec2 up = Vec2{-way.y, way.x} * (half / std::max(std::hypot(way.x, way.y), half));
      Quad& piece = quads.Add({}, {}, line.color);
      piece.corners[0].position = a + up;
      piece.corners[1].position = b + up;
      piece.corners[2].position = b - up;
      piece.corners[3].position = a - up;
    }
  }
}

template ClassInfo& ClassInfo::Of<LineChart>();
