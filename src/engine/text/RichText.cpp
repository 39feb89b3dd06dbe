#include "engine/text/RichText.h"

#include "base/Text.h"
#include "engine/input/Input.h"
#include "engine/layout/Canvas.h"
#include "engine/templates/Class.h"

static Class<RichText> richText{"RichText"};
static Class<WorldText> worldText{"WorldText"};

namespace {
// Hears clicks on a text that has links; a component of its own, since what hears clicks keeps them from those above.
// All but clicks on links goes on to them.
class LinkClicks : public Component {
 public:
  void OnDown(PointerEvent& event) override { Deliver(node.Parent(), Call::OnDown, event); }
  void OnUp(PointerEvent& event) override { Deliver(node.Parent(), Call::OnUp, event); }
  void OnClick(PointerEvent& event) override {
    const auto* text = node.Get<RichText>();
    const int link = text ? text->LinkAt(event.position, event.pressCamera) : -1;
    if (link >= 0) {
      node.Get<RichText>()->PressLink(link);
    } else {
      Deliver(node.Parent(), Call::OnClick, event);
    }
  }
};
}

static std::vector<WorldText*> worldTexts;

const std::vector<WorldText*>& WorldText::All() { return worldTexts; }

void WorldText::OnEnable() {
  RichText::OnEnable();
  worldTexts.push_back(this);
}

void WorldText::OnDisable() {
  RichText::OnDisable();
  std::erase(worldTexts, this);
}

void RichText::OnEnable() {
  Text::OnEnable();
  TextChanged();
}

void RichText::TextChanged() {
  const bool hasLinks = GetText().contains("<link");
  if (hasLinks) {
    node.GetOrAdd<LinkClicks>().SetEnabled(true);
  } else if (auto* clicks = node.Get<LinkClicks>()) {
    clicks->SetEnabled(false);
  }
}

std::vector<RichText::Link> RichText::Links() const {
  std::vector<Link> links;
  const MarkedText& marked = Marked();
  for (const auto& link : marked.links) {
    const auto shown = std::u32string_view(marked.characters).substr(link.first, link.end - link.first);
    links.push_back({link.id, text::FromCharacters(shown)});
  }
  return links;
}

int RichText::LinkAt(Vec2 point, Camera* camera) const {
  const auto local = ScreenToLocal(Rect(), point, camera);
  const int character = local ? CharacterAt(*local) : -1;
  if (character < 0) return -1;
  return Marked().StyleAt(character).link;
}

void RichText::PressLink(int index) {
  const auto links = Links();
  if (index < 0 || index >= std::ssize(links)) return;
  const Link& link = links[static_cast<size_t>(index)];
  onLink.Fire(link.id, link.text, index);
}

void RichText::SetSpriteAsset(std::shared_ptr<const SpriteSheet> value) {
  sprites = std::move(value);
  MarkVertices();
}

template ClassInfo& ClassInfo::Of<RichText>();
template ClassInfo& ClassInfo::Of<WorldText>();
