#include "ui/pictures/UGUIRenderer.h"

static Class<UGUIRenderer> uGUIRendererEntry{"UGUIRenderer"};
static const PropertyId tintColor{"_TintColor"};

void UGUIRenderer::SetMaterial(std::shared_ptr<::Material> value) {
  if (value == orginMaterial) return;
  orginMaterial = std::move(value);
  ClearProperty();
  if (orginMaterial) SetProperty(*orginMaterial);
  Image::SetMaterial(orginMaterial ? std::make_shared<::Material>(*orginMaterial) : nullptr);
}

void UGUIRenderer::SetProperty(const ::Material& from) {
  if (from.Has(tintColor)) tint = from.Color(tintColor);
  for (auto& [id, texture, scale, offset] : pictures) {
    if (!from.Has(id)) continue;
    texture = from.Texture(id);
    scale = from.TextureScale(id);
    offset = from.TextureOffset(id);
  }
  for (auto& [id, value] : numbers) {
    if (from.Has(id)) value = from.Number(id);
  }
  renderQueue = from.Queue();
}

void UGUIRenderer::ClearProperty() {
  tint = ::Color::white;
  for (auto& picture : pictures) {
    picture.texture = nullptr;
    picture.scale = Vec2::one;
    picture.offset = Vec2();
  }
  for (auto& number : numbers) number.value = 0;
  renderQueue = 0;
}

void UGUIRenderer::UpdateProperty() {
  const auto& own = Material();
  if (!own) return;
  if (own->Has(tintColor)) own->SetColor(tintColor, tint);
  for (const auto& [id, texture, scale, offset] : pictures) {
    if (!own->Has(id)) continue;
    own->SetTexture(id, texture);
    own->SetTextureScale(id, scale);
    own->SetTextureOffset(id, offset);
  }
  for (const auto& [id, value] : numbers) {
    if (own->Has(id)) own->SetNumber(id, value);
  }
  own->SetQueue(renderQueue);
  MarkMaterial();
}

template ClassInfo& ClassInfo::Of<UGUIRenderer>();
