#include "ui/tabs/TabLooks.h"

#include "engine/text/Text.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"

void TabLooks::SetCaption(std::initializer_list<Text*> labels, std::string_view caption) {
  for (Text* label : labels) {
    if (label) label->SetText(std::string(caption));
  }
}

Button& TabLooks::BlankButton(Node& tab) {
  BlankPanel(tab, BlankLook::Choice);
  return tab.GetOrAdd<Button>();
}

Node& TabLooks::BlankFace(Node& tab, Look look, std::string name, std::string labelName) {
  static constexpr BlankLook::Panel panels[] = {
      {Color::white, {}, BlankLook::Shape::Field}, {BlankLook::AccentColor, {}}, {BlankLook::LineColor, {}}};
  Node& face = BlankPart(tab, std::move(name), panels[std::to_underlying(look)]).node;
  if (!labelName.empty()) {
    Text& label = BlankLabel(face, ReadableName(tab.Name()), std::move(labelName));
    if (look == Look::Locked) label.SetColor(BlankLook::PaleInk);
  }
  face.SetActive(look == Look::Plain);
  return face;
}

void TabLooks::BlankDot(Node& parent, std::string name) {
  Rect& dot = BlankPart(parent, std::move(name), {{0.9f, 0.2f, 0.2f}, {16, 16}}).Rect();
  dot.SetAnchors(Vec2::one, Vec2::one);
  dot.SetAnchored({-5, -5});
  dot.node.SetActive(false);
}
