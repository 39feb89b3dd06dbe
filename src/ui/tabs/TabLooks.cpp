#include "ui/tabs/TabLooks.h"

#include "engine/text/Text.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "ui/kit/Dress.h"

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
  static constexpr theme::Paint paints[] = {theme::Paint::Tab, theme::Paint::ChosenTab, theme::Paint::LockedTab};
  Node& face = BlankPart(tab, std::move(name), BlankLook::Painted(paints[std::to_underlying(look)])).node;
  if (!labelName.empty()) {
    const auto letters = dress::Styled({"tab"}).letters;
    dress::Label(BlankLabel(face, ReadableName(tab.Name()), std::move(labelName)).node, letters);
  }
  face.SetActive(look == Look::Plain);
  return face;
}

void TabLooks::BlankDot(Node& parent, std::string name) {
  Rect& dot = BlankPart(parent, std::move(name), BlankLook::Painted(theme::Paint::Alert, {20, 20})).Rect();
  dot.SetAnchors(Vec2::one, Vec2::one);
  dot.SetAnchored({-5, -5});
  dot.node.SetActive(false);
}
