#include "engine/widgets/BlankLook.h"

#include "engine/text/Text.h"
#include "engine/widgets/Image.h"

Image& BlankPanel(Node& node, const BlankLook::Panel& panel) {
  Image& image = node.GetOrAdd<Image>();
  image.SetColor(panel.color);
  if (panel.width > 0) {
    image.Rect().SetSizeDelta({panel.width, panel.height});
  } else {
    image.Rect().Stretch();
  }
  return image;
}

Text& BlankLabel(Node& parent, std::string text, std::string name) {
  Node& node = MakeNode(std::move(name), &parent);
  node.rect->Stretch();
  node.rect->SetSizeDelta({-16, 0});
  Text& label = node.Add<Text>();
  label.SetTakesPointer(false);
  label.SetAlignment(Alignment::MiddleCenter);
  const Graphic* panel = parent.rect->graphic;
  label.SetColor(panel && panel->Color() == BlankLook::Accent.color ? BlankLook::InkOnAccent : BlankLook::Ink);
  label.SetText(std::move(text));
  return label;
}

void BlankMark(Node& parent, std::string name) {
  Node& node = MakeNode(std::move(name), &parent);
  BlankPanel(node, BlankLook::Accent);
  node.rect->SetAnchors({0, 0.5f}, {0, 0.5f});
  node.rect->SetSizeDelta({24, 24});
  node.rect->SetAnchored({24, 0});
}

void BlankBar(Node& parent, std::string name, const BlankLook::Panel& panel, float width) {
  Node& node = MakeNode(std::move(name), &parent);
  BlankPanel(node, panel).SetTakesPointer(false);
  node.rect->Stretch();
  node.rect->SetSizeDelta({width, 0});
}
