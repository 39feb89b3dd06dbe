#include "ui/pictures/GroupSpriteKit.h"

static Class<GroupSpriteKit> groupSpriteKitEntry{"GroupSpriteKit"};

Image* GroupSpriteKit::Image() {
  if (!image) image = node.Get<::Image>();
  return image;
}
SpriteRenderer* GroupSpriteKit::SpriteR() {
  if (!spriteR) spriteR = node.Get<SpriteRenderer>();
  return spriteR;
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
    image->SetSprite(found());
  }
  if (SpriteR() && !shows(spriteR->Sprite())) spriteR->SetSprite(found());
}

template ClassInfo& ClassInfo::Of<GroupSpriteKit>();
