#include <benchmark/benchmark.h>

#include "engine/drawing/Painter.h"
#include "engine/text/Fonts.h"
#include "engine/text/TextBox.h"

namespace {
constexpr PixelArea screen{0, 0, 1280, 720};

// A page full of cells: each a rounded panel, a plain bar, a picture and a short text.
void PaintGraphics(benchmark::State& state) {
  auto panel = std::make_shared<Surface>(17, 17, Color32{230, 230, 240, 230});
  auto icon = std::make_shared<Surface>(24, 24, Color32{90, 40, 20, 128});
  Fonts fonts;
  Letters::Use(&fonts);
  std::vector<Quads> graphics(2000);
  for (size_t i = 0; i < graphics.size(); ++i) {
    const size_t cell = i / 4;
    const Vec2 at{static_cast<float>(cell % 20) * 64, static_cast<float>(cell / 20) * 28};
    switch (i % 4) {
      case 0:
        for (int part = 0; part < 9; ++part) {
          const Vec2 from{part % 3 == 0   ? 0.f
                          : part % 3 == 1 ? 8.f
                                          : 54.f,
                          part / 3 == 0   ? 0.f
                          : part / 3 == 1 ? 8.f
                                          : 18.f};
          const Vec2 size{part % 3 == 1 ? 46.f : 8.f, part / 3 == 1 ? 10.f : 8.f};
          const Vec2 uv{static_cast<float>(part % 3 == 0   ? 0
                                           : part % 3 == 1 ? 8
                                                           : 9) /
                            17,
                        static_cast<float>(part / 3 == 0   ? 0
                                           : part / 3 == 1 ? 8
                                                           : 9) /
                            17};
          const Vec2 uvSize{(part % 3 == 1 ? 1.f : 8.f) / 17, (part / 3 == 1 ? 1.f : 8.f) / 17};
          graphics[i].Add(at + from, at + from + size, {255, 255, 255}, panel, uv, uv + uvSize);
        }
        break;
      case 1:
        graphics[i].Add(at + Vec2{4, 2}, at + Vec2{58, 6}, {20, 90, 200});
        break;
      case 2:
        graphics[i].Add(at + Vec2{2, 2}, at + Vec2{26, 26}, {255, 255, 255}, icon);
        break;
      default: {
        const MarkedText text = WithoutTags(fmt::format("金币{}", i));
        const ShapedText shaped = fonts.Shape(text, 14);
        const TextLayout layout = LayOut(text, shaped.letters, {.size = 14});
        TextBox{text, shaped, layout, 14, {at.x, at.y, 62, 28}}.Fill({0, 0, 0}, graphics[i]);
      }
    }
  }
  Painter painter;
  for (auto _ : state) {
    painter.Begin(1280, 720, {255, 255, 255});
    for (const Quads& quads : graphics) painter.Add(quads, {{0, 720}}, screen);
    benchmark::DoNotOptimize(painter.Finish());
  }
  Letters::Use(nullptr);
}
BENCHMARK(PaintGraphics)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();

// Ten pages over each other, the foremost half transparent.
void PaintFullScreens(benchmark::State& state) {
  Quads page;
  for (int i = 0; i < 10; ++i) page.Add({0, 0}, {1280, 720}, {100, 100, 100, 128});
  auto picture = std::make_shared<Surface>(640, 360, Color32{90, 40, 20, 128});
  page.Add({0, 0}, {1280, 720}, {255, 255, 255}, picture);
  Painter painter;
  for (auto _ : state) {
    painter.Begin(1280, 720, {255, 255, 255});
    painter.Add(page, {{0, 720}}, screen);
    benchmark::DoNotOptimize(painter.Finish());
  }
}
BENCHMARK(PaintFullScreens)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();

template <class L>
void LayOutText(benchmark::State& state) {
  std::string raw;
  while (raw.size() < 700) raw += "Sail on, captain! 海上冒险，获得100金币。";
  const MarkedText sample = ReadTags(raw);
  raw = raw.substr(0, raw.size() * 1000 / static_cast<size_t>(sample.Size()));
  L letters;
  for (auto _ : state) {
    const MarkedText text = ReadTags(raw);
    const ShapedText shaped = letters.Shape(text, 20);
    benchmark::DoNotOptimize(LayOut(text, shaped.letters, {.size = 20, .width = 400}));
  }
  state.counters["characters"] = ReadTags(raw).Size();
}
BENCHMARK(LayOutText<PlainLetters>)->Unit(benchmark::kMicrosecond);
BENCHMARK(LayOutText<Fonts>)->Unit(benchmark::kMicrosecond);
}
