/*
 * Plots two lines on a chart from a built-in template and measures the last quad, which is the
 * newest stretch of the line added last.
 */
#include "engine/widgets/LineChart.h"

#include "engine/bundles/FindAsset.h"
#include "engine/layout/Canvas.h"
#include "engine/templates/Template.h"
#include "kit/Play.h"

struct LineChartTest : Play {};

TEST_F(LineChartTest, TheNewestValueStandsAtTheRightAndTheHighestAtTheTop) {
  Node& canvas = MakeNode("canvas");
  canvas.Add<Canvas>();
  const auto monitor = BuiltIn<Template>("Prefabs/FPSMonitor");
  ASSERT_TRUE(monitor);
  auto& chart = *Copy(*monitor, &canvas).Get<LineChart>();
  const int rate = chart.AddLine("FPS Value", Color(0, 1, 0, 1)),
            average = chart.AddLine("FPS Average", Color(1, 1, 0, 1));
  for (int i = 0; i < 100; ++i) chart.Plot(rate, 30 + 20 * std::sin(static_cast<float>(i) / 5));
  chart.Plot(average, 60);
  chart.Plot(average, 30);
  Frames(1);
  EXPECT_EQ(chart.Lines()[0].values.size(), 60u);
  const Quads& shown = chart.Shown();
  const Quad& last = shown[shown.Size() - 1];
  const auto middle = [&](int a, int b) { return (last.corners[a].position + last.corners[b].position) / 2; };
  const Area area = chart.Rect().Area();
  // Corners 0 and 3 are the left end, 1 and 2 the right. The highest value, 60, lies one unit
  // under the top; 30 is half of it and lies at mid-height, so the scale starts at zero.
  EXPECT_NEAR(middle(0, 3).y, area.Max().y - 1, 1e-3f);
  EXPECT_NEAR(middle(1, 2).y, area.Center().y, 1e-3f);
  EXPECT_NEAR(middle(1, 2).x, area.Max().x, 1e-3f);
  EXPECT_THROW(chart.Plot(2, 1), OutOfRange);
}
