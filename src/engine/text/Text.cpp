#include "engine/text/Text.h"

#include "base/Text.h"
#include "engine/layout/Rebuild.h"
#include "engine/templates/Class.h"
#include "engine/text/TextBox.h"
#include "engine/widgets/BlankLayout.h"
#include "engine/widgets/BlankLook.h"

static Class<Text> textEntry{"Text", {{"SetText", &Text::SetText}}};

static constexpr float smallestFit = 8;

void Text::SetText(std::string value) {
  if (*text == value) return;
  text = std::move(value);
  MarkText();
  TextChanged();
}

void Text::MarkText() {
  work.measured = work.laidOut = false;
  MarkVertices();
  if (node.rect) MarkForLayout(*node.rect);
}

const Text::Work& Text::Measured() const {
  if (work.measured && work.letters == Letters::Changes()) return work;
  work.marked = tags ? ReadTags(*text) : WithoutTags(*text);
  if (*font == BoldFont) {
    for (auto& stretch : work.marked.stretches) stretch.style.bold = true;
  }
  work.shaped = Letters::Current().Shape(work.marked, size);
  work.size = size;
  const TextLayout unwrapped = LayOut(work.marked, work.shaped.letters, {.size = size, .lineSpacing = lineSpacing});
  work.preferredWidth = unwrapped.width;
  work.unwrappedHeight = unwrapped.height;
  work.measured = true;
  work.laidOut = false;
  work.letters = Letters::Changes();
  return work;
}

const Text::Work& Text::LaidOut() const {
  Measured();
  const Vec2 box = Rect().Size();
  if (work.laidOut && work.box == box) return work;
  work.box = box;
  work.laidOut = true;
  LayOutAt(size);
  if (!bestFit) return work;
  const auto fits = [&] { return work.layout.height <= box.y && work.layout.width <= box.x; };
  if (fits()) return work;
  float fitting = std::min(smallestFit, *size), tooLarge = size;
  while (tooLarge - fitting > 1) {
    const float middle = std::floor((fitting + tooLarge) / 2);
    LayOutAt(middle);
    (fits() ? fitting : tooLarge) = middle;
  }
  LayOutAt(fitting);
  return work;
}

void Text::LayOutAt(float letterSize) const {
  if (work.size != letterSize) work.shaped = Letters::Current().Shape(work.marked, letterSize);
  work.size = letterSize;
  TextForm form{.size = letterSize, .lineSpacing = lineSpacing};
  if (wrap) form.width = work.box.x;
  work.layout = LayOut(work.marked, work.shaped.letters, form);
}

float Text::PreferredHeight() const {
  if (!wrap) return Measured().unwrappedHeight;
  if (!bestFit) return LaidOut().layout.height;
  const Work& known = Measured();
  const ShapedText shaped = Letters::Current().Shape(known.marked, size);
  return LayOut(known.marked, shaped.letters, {.size = size, .lineSpacing = lineSpacing, .width = Rect().Size().x})
      .height;
}

Text::Text() {
  if (!BlankLayout::Places(node)) return;
  const bool isTitle = text::Lower(node.Name()).contains("title");
  SetSize(isTitle ? BlankLook::TitleSize : BlankLook::TextSize);
  SetColor(BlankLook::Ink);
  SetBestFit(true);
}

void Text::SetNativeSize() {
  Rect().SetSize({PreferredWidth(), Rect().Size().y});
  Rect().SetSize({PreferredWidth(), PreferredHeight()});
}

TextBox Text::Box() const {
  const Work& known = LaidOut();
  return {known.marked, known.shaped, known.layout, known.size, Rect().Area(), {AcrossOf(alignment), UpOf(alignment)},
          overflow,     Sprites()};
}

void Text::Fill(Quads& quads) { Box().Fill(Color32(Color()), quads); }

int Text::CharacterAt(Vec2 point) const { return Box().CharacterAt(point); }
Vec2 Text::PlaceOf(int character) const { return Box().PlaceOf(character); }

template ClassInfo& ClassInfo::Of<Text>();
