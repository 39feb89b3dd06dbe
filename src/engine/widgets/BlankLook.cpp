#include "engine/widgets/BlankLook.h"

#include "base/Text.h"
#include "engine/drawing/Blend.h"
#include "engine/drawing/Shapes.h"
#include "engine/text/Text.h"
#include "engine/widgets/BlankLayout.h"
#include "engine/widgets/Plate.h"

namespace {
constexpr int radius = 8;

std::shared_ptr<const Sprite> Stretching(Surface surface) {
  const auto edge = static_cast<float>(surface.width / 2);
  const Vec4 border{edge, edge, edge, edge};
  return std::make_shared<Sprite>(Sprite{"", std::make_shared<Surface>(std::move(surface)), {}, border});
}
std::shared_ptr<const Sprite> Fixed(Surface surface) {
  return std::make_shared<Sprite>(Sprite{"", std::make_shared<Surface>(std::move(surface)), {}, {}});
}

Surface Pale(Surface surface) {
  for (Color32& pixel : surface.pixels) pixel = blend::Tinted(pixel, Color32(BlankLook::LineColor));
  return surface;
}

}

const std::shared_ptr<const Sprite>& BlankSprite(BlankLook::Shape shape) {
  static const std::array pictures{Stretching(shapes::RoundBox(radius)),
                                   Stretching(shapes::RoundBox(radius, 0.78f)),
                                   Fixed(shapes::Circle(26, 0.7f)),
                                   Fixed(shapes::Tick(26)),
                                   Fixed(shapes::Arrow(26)),
                                   Stretching(Pale(shapes::RoundBox(radius))),
                                   Stretching(shapes::Shadow(2 * radius))};
  return pictures[static_cast<size_t>(shape)];
}

// On a blank page it is a pale field until it is given a sprite.
Image::Image() {
  if (!BlankLayout::Places(node)) return;
  SetSprite(BlankSprite(BlankLook::Shape::Empty));
  SetType(Type::Sliced);
}

Image& BlankPanel(Node& node, const BlankLook::Panel& panel) {
  using enum BlankLook::Shape;
  Plate& image = node.GetOrAdd<Plate>();
  image.SetColor(panel.color);
  image.SetPaint(panel.paint);
  image.SetRound(panel.shape == Knob);
  image.SetSprite(panel.shape == Tick || panel.shape == Arrow ? BlankSprite(panel.shape) : nullptr);
  image.SetType(Image::Type::Simple);
  if (panel.size == Vec2::zero) {
    image.Rect().Stretch();
  } else {
    image.Rect().SetSizeDelta(panel.size);
  }
  return image;
}

Image& BlankPart(Node& parent, std::string name, const BlankLook::Panel& panel) {
  Image& image = BlankPanel(MakeNode(std::move(name), &parent), panel);
  image.SetTakesPointer(false);
  return image;
}

Text& BlankLabel(Node& parent, std::string text, std::string name, Alignment alignment) {
  Node& node = MakeNode(std::move(name), &parent);
  node.rect->Stretch();
  node.rect->SetSizeDelta({-20, -4});
  Text& label = node.Add<Text>();
  label.SetTakesPointer(false);
  label.SetAlignment(alignment);
  label.SetSize(BlankLook::TextSize);
  label.SetBestFit(true);
  const Plate* panel = parent.Get<Plate>();
  const bool onDark = panel && (panel->Color() == BlankLook::AccentColor ||
                                theme::CoatOf(panel->Paint()).ground == theme::Coat::Ground::Dark);
  label.SetColor(onDark ? BlankLook::InkOnAccent : BlankLook::Ink);
  if (onDark) label.SetFont(std::string(Text::BoldFont));
  label.SetText(std::move(text));
  return label;
}

std::string ReadableName(std::string_view name) {
  static constexpr std::string_view kinds[] = {"button", "toggle", "label", "input", "slider", "btn",
                                               "txt",    "text",   "tog",   "lbl",   "img"};
  // Words begin at capitals and behind marks.
  std::vector<std::string> words;
  bool wasLower = false, wasMark = true;
  for (const char c : name) {
    const bool isMark = c == '_' || c == ' ' || c == '-', isUpper = c >= 'A' && c <= 'Z';
    if (!isMark && (wasMark || (isUpper && wasLower))) words.emplace_back();
    if (!isMark) words.back() += c;
    wasMark = isMark;
    wasLower = !isUpper;
  }
  std::string readable;
  for (const std::string& word : words) {
    if (words.size() > 1 && std::ranges::find(kinds, text::Lower(word)) != std::end(kinds)) continue;
    if (!readable.empty()) readable += ' ';
    readable += word;
  }
  if (readable.empty()) readable = name;
  if (readable[0] >= 'a' && readable[0] <= 'z') readable[0] = static_cast<char>(readable[0] - 'a' + 'A');
  return readable;
}
