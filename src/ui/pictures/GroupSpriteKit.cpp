#include "ui/pictures/GroupSpriteKit.h"

#include "engine/bundles/FindAsset.h"
#include "engine/looks/SpriteRenderer.h"
#include "ui/kit/Glyphs.h"

static Class<GroupSpriteKit> groupSpriteKitEntry{"GroupSpriteKit"};

GroupSpriteKit::GroupSpriteKit() = default;

Image* GroupSpriteKit::Image() {
  if (!image) image = node.Get<::Image>();
  return image;
}
SpriteRenderer* GroupSpriteKit::SpriteR() {
  if (!spriteR) spriteR = node.Get<SpriteRenderer>();
  return spriteR;
}

// Of the frames and currencies that ship with the client, else a glyph.
static std::shared_ptr<const Sprite> SpriteInPlaceOf(std::string_view name) {
  if (auto shipped = BuiltIn<Sprite>(fmt::format("Frames/{}", name))) return shipped;
  return glyphs::OfPath(name);
}

void GroupSpriteKit::OnEnable() {
  if (Image() && !image->Sprite()) image->SetEnabled(false);  // else it would be a blank rectangle
}

void GroupSpriteKit::SetSpriteName(std::string_view spriteName) {
  const auto shows = [&](const auto& sprite) { return sprite && sprite->name == spriteName; };
  const auto found = [&] { return *atlas ? (*atlas)->GetSprite(spriteName) : nullptr; };
  if (Image()) {
    image->SetEnabled(true);
    if (spriteName.empty() || shows(image->Sprite())) return;
    const auto sprite = found();
    image->SetSprite(sprite ? sprite : SpriteInPlaceOf(spriteName));
  }
  if (SpriteR() && !shows(spriteR->Sprite())) spriteR->SetSprite(found());
}

template ClassInfo& ClassInfo::Of<GroupSpriteKit>();
