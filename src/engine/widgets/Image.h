#pragma once
#include "engine/layout/LayoutSource.h"
#include "engine/looks/Texture.h"
#include "engine/widgets/Graphic.h"

class Image : public Graphic, public LayoutSource {
 public:
  enum class Type { Simple, Sliced, Filled, Tiled };

  Image();

  const std::shared_ptr<const ::Sprite>& Sprite() const { return sprite; }
  void SetSprite(std::shared_ptr<const ::Sprite> value);
  void SetMain(std::shared_ptr<const ::Sprite> value) { SetSprite(std::move(value)); }
  Type GetType() const { return type; }
  void SetType(Type value);
  float Fill() const { return fill; }  // how much of a Filled image shows, 0 to 1
  void SetFill(float value);

  Wanted Wants(Axis axis) const override;  // as large as its sprite, or as the borders that nothing stretches
  void SetNativeSize() override;
  void Fill(Quads& quads) override;

 private:
  Setting<std::shared_ptr<const ::Sprite>> sprite{this, "sprite"};
  Setting<Type> type{this, "type", Type::Simple};
  Setting<float> fill{this, "fill", 1.f};
};
extern template ClassInfo& ClassInfo::Of<Image>();

// Its borders keep their size, the rest is stretched.
void FillSliced(const Sprite& sprite, const Area& area, const Color32& tint, Quads& quads);

class RawImage : public Graphic {
 public:
  const std::shared_ptr<const Surface>& Texture() const { return texture; }
  void SetTexture(std::shared_ptr<const Surface> value);
  void SetMain(std::shared_ptr<const Surface> value) { SetTexture(std::move(value)); }
  const Area& Uv() const { return uv; }
  void SetUv(const Area& value);

  void SetNativeSize() override;
  void Fill(Quads& quads) override;

 private:
  Setting<std::shared_ptr<const Surface>> texture{this, "texture"};
  Setting<Area> uv{this, "uv", Area{0, 0, 1, 1}};
};
extern template ClassInfo& ClassInfo::Of<RawImage>();

// What is below is drawn and hit only inside this node's rectangle.
class Mask : public Component {
 public:
  Mask() { node.GetOrAdd<Rect>().mask = this; }
  ~Mask() override {
    if (node.rect && node.rect->mask == this) node.rect->mask = nullptr;
  }
  bool ShowsGraphic() const { return showGraphic; }
  void SetShowsGraphic(bool value) { showGraphic = value; }

 private:
  Setting<bool> showGraphic{this, "showGraphic", true};
};
extern template ClassInfo& ClassInfo::Of<Mask>();
