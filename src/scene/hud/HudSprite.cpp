/*
 * Shows a picture from an atlas or a glyph, and disables itself where neither yields a sprite.
 */
#include "scene/hud/HudSprite.h"

#include "engine/templates/Class.h"
#include "ui/kit/Glyphs.h"

static Class<HudSprite> hudSpriteEntry{"HudSprite"};

void HudSprite::OnCreate() {
  SetTakesPointer(false);
  if (!Sprite()) SetGlyph(*glyph);
}

bool HudSprite::SetSpriteName(std::string_view name) {
  // The optional is set even when the result is null, so a missing atlas is searched for only
  // once.
  if (!atlas) atlas = atlasPath->empty() ? nullptr : FindAsset<UGUIAtlas>(*atlasPath);
  SetSprite(*atlas && !(*atlas)->isStandIn ? (*atlas)->GetSprite(name) : nullptr);
  SetEnabled(Sprite() != nullptr);
  return Enabled();
}

void HudSprite::SetGlyph(std::string_view word) {
  SetSprite(glyphs::OfWord(word, glyphs::Largest / 2));
  SetEnabled(Sprite() != nullptr);
}
