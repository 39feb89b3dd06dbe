#include "engine/drawing/Display.h"
#include "engine/text/Text.h"
#include "engine/widgets/Image.h"
#include "ui/OnCanvas.h"
#include "ui/pictures/UGUICustomMesh.h"
#include "ui/texts/CustomGradientText.h"
#include "ui/texts/UGUIOutline.h"

struct MeshEffects : OnCanvas {};

TEST_F(MeshEffects, CopiesLieBehindTheWidgetAndFadeWithIt) {
  const struct {
    const char* effect;
    std::vector<Vec2> offsets;
  } cases[] = {
      {"UGUIShadow", {{1, -1}}},
      {"UGUIOutline", {{1, -1}, {1, 1}, {-1, -1}, {-1, 1}}},
      {"UGUIOutline diagonal=false", {{0, 1}, {0, -1}, {-1, 0}, {1, 0}}},
      {"UGUIOutline highQualityOutline=true", {{1, -1}, {1, 1}, {-1, -1}, {-1, 1}, {0, 1}, {0, -1}, {-1, 0}, {1, 0}}}};
  for (const auto& [effect, offsets] : cases) {
    SCOPED_TRACE(effect);
    const Quads& quads = Make(fmt::format("box +Image color=#FF000080 +{}", effect)).Get<Image>()->Shown();
    ASSERT_EQ(quads.Size(), offsets.size() + 1);
    const Vertex& own = quads[offsets.size()].corners[0];
    EXPECT_EQ(own.color, Color32(255, 0, 0, 128));
    for (size_t i = 0; i < offsets.size(); ++i) {
      EXPECT_EQ(quads[i].corners[0].position, own.position + offsets[i]);
      EXPECT_EQ(quads[i].corners[0].color, Color32(0, 0, 0, 64));
    }
  }
}

TEST_F(MeshEffects, BandsReachFromTheTopToTheLastKeyPoint) {
  auto& image = *Make("box +Image +CustomGradientText").Get<Image>();
  auto& bands = *image.node.Get<CustomGradientText>();
  bands.ResetPointColors(3);
  bands.AddPointColors(0.3f, Color::red);
  bands.AddPointColors(0.5f, Color::white);
  bands.AddPointColors(0.75f, Color::blue);
  const Quads& quads = image.Shown();
  ASSERT_EQ(quads.Size(), 2u);
  EXPECT_EQ(quads[0].corners[0].position, Vec2(-50, 50));
  EXPECT_EQ(quads[0].corners[1].color, Color32(Color::red));
  EXPECT_EQ(quads[1].corners[1].position, Vec2(50, 0));
  EXPECT_EQ(quads[1].corners[0].color, Color32(Color::white));
  EXPECT_EQ(quads[1].corners[3].position, Vec2(-50, -25));
  EXPECT_EQ(quads[1].corners[2].color, Color32(Color::blue));
}

TEST_F(MeshEffects, AreDrawnWithTextsThatFitAndMeshesThatAreWhole) {
  Make(R"(sheet rect=stretch +Image color=#6090B0FF
  a pos=(0,200,0) +Text text="A shadow" size=60 +TextAutoSize +UGUIShadow effectDistance=(3,-3)
  b pos=(0,120,0) +Text text="An outline" size=60 +TextAutoSize +UGUIOutline effectColor=#000000FF effectDistance=(2,2)
  c pos=(0,40,0) +Text text="A gradient" size=60 +TextAutoSize +UGUIGradient bottomColor=#FF8000FF
  d pos=(0,-40,0) +Text text="Three bands" size=60 +TextAutoSize +CustomGradientText keyPointColors=[{percent=0, color=#FF0000FF}, {percent=0.5, color=#FFFFFFFF}, {percent=1, color=#0000FFFF}]
  chart pos=(0,-200,0) +UGUICustomMesh
)");
  auto& chart = *Find("chart")->Get<UGUICustomMesh>();
  chart.RenderedPritimitive = {{{-80, 0, 0}, {0, 80, 0}, {80, 0, 0}, {0, -60, 0}},
                               {Color::red, Color::green, Color::blue, Color::white},
                               {0, 1, 2, 0, 3, 2}};
  ASSERT_TRUE(Display::Open(Display::Kind::Picture, ""));
  Frames(2);
  if (const char* file = getenv("PICTURE")) EXPECT_TRUE(SavePicture(file));
  EXPECT_EQ(Find("d")->Get<Text>()->Lines().size(), 1u);
  EXPECT_EQ(chart.Shown().Size(), 2u);

  chart.RenderedPritimitive.colorBuffer.pop_back();
  ExpectError("颜色缓存和定点缓存数量不一样");
  chart.MarkVertices();
  EXPECT_TRUE(chart.Shown().Empty());
}
