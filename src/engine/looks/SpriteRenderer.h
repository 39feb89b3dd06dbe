#pragma once
#include "engine/looks/Renderer.h"
#include "engine/looks/Texture.h"

// A picture in the world; 100 of its pixels are one unit.
class SpriteRenderer : public Renderer {
 public:
  const std::shared_ptr<const ::Sprite>& Sprite() const { return sprite; }
  void SetSprite(std::shared_ptr<const ::Sprite> value) { sprite = std::move(value); }
  void SetMain(std::shared_ptr<const ::Sprite> value) { SetSprite(std::move(value)); }
  const ::Color& Color() const { return color; }
  void SetColor(const ::Color& value) { color = value; }
  Box LocalBounds() const override;
  void Fill(Sheet& sheet) const override;

 private:
  Setting<std::shared_ptr<const ::Sprite>> sprite{this, "sprite"};
  Setting<::Color> color{this, "color", ::Color::white};
};
