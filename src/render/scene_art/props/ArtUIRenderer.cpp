/*
 * Lets animated fields drive a UI material. `ArtUIRenderer` works on its own copy of a base
 * material: changing the base reloads the fields from it, and each frame writes the fields into
 * the copy. `RawImageMaterialAnimation` is the simpler way, writing one vector into the material
 * of the image beside it.
 */
#include "render/scene_art/props/ArtUIRenderer.h"

#include "engine/looks/Texture.h"

namespace {
Class<ArtUIRenderer> artUiRendererEntry{"ArtUIRenderer"};
Class<RawImageMaterialAnimation> rawImageAnimationEntry{"RawImageMaterialAnimation"};

using Driven = ArtUIRenderer;

const PropertyId drivenTint = "_TintColor";
// Pairs each shader property with its field, so reading, clearing and writing all cover the same
// set. A new property needs only a row here and its field.
const struct {
  PropertyId id;
  Setting<float> Driven::* number;
} drivenNumbers[] = {{"_HeatTime", &Driven::_HeatTime}, {"_ForceX", &Driven::_ForceX}, {"_ForceY", &Driven::_ForceY}};
const struct {
  PropertyId id;
  Setting<std::shared_ptr<const Surface>> Driven::* texture;
  Setting<Vec2> Driven::*scale, Driven::*offset;
} drivenTextures[] = {{"_MainTex", &Driven::_MainTex, &Driven::_MainTex_Scale, &Driven::_MainTex_Offset},
                      {"_Mask", &Driven::_Mask, &Driven::_Mask_Scale, &Driven::_Mask_Offset}};
}

const ArtUIRenderer::MaterialPtr& ArtUIRenderer::material() {
  // Copied on first use, so the fields never alter the base. The fields are not read from the base
  // here, so values already set on the component win. Without a base the result is null.
  if (!sharedMaterial && *baseMaterial) SetMaterial(sharedMaterial = std::make_shared<::Material>(**baseMaterial));
  return sharedMaterial;
}

void ArtUIRenderer::SetBaseMaterial(MaterialPtr value) {
  // Setting the same base again keeps the present values of the fields.
  if (value == *baseMaterial) return;
  // The old copy must go first, or `material()` below would return it instead of copying the new
  // base.
  SetMaterial(sharedMaterial = nullptr);
  // Clearing before the reload keeps values of the old base out of properties that the new one
  // lacks.
  ClearProperty();
  baseMaterial = std::move(value);
  if (material()) SetProperty();
}

void ArtUIRenderer::SetProperty() {
  const ::Material* base = baseMaterial->get();
  if (!base) return;
  if (base->Has(drivenTint)) _TintColor = base->Color(drivenTint);
  for (const auto& [id, number] : drivenNumbers) {
    // A property the base lacks leaves its field as it was.
    if (base->Has(id)) this->*number = base->Number(id);
  }
  for (const auto& [id, texture, scale, offset] : drivenTextures) {
    if (!base->Has(id)) continue;
    this->*texture = base->Texture(id);
    this->*scale = base->TextureScale(id);
    this->*offset = base->TextureOffset(id);
  }
  _RenderQueue = base->Queue();
}

void ArtUIRenderer::ClearProperty() {
  _TintColor = ::Color::white;
  for (const auto& [id, number] : drivenNumbers) this->*number = 0;
  for (const auto& [id, texture, scale, offset] : drivenTextures) {
    this->*texture = nullptr;
    // The neutral placing: the texture once, unshifted.
    this->*scale = Vec2::one;
    this->*offset = Vec2::zero;
  }
  _RenderQueue = 0;
}

// Writes all fields every frame without looking for changes, so a value set on the copy by other
// means is overwritten. Properties the shader lacks are skipped.
void ArtUIRenderer::UpdateProperty() {
  if (!sharedMaterial) return;
  ::Material& copy = *sharedMaterial;
  if (copy.Has(drivenTint)) copy.SetColor(drivenTint, _TintColor);
  for (const auto& [id, number] : drivenNumbers) {
    if (copy.Has(id)) copy.SetNumber(id, this->*number);
  }
  for (const auto& [id, texture, scale, offset] : drivenTextures) {
    if (!copy.Has(id)) continue;
    copy.SetTexture(id, this->*texture);
    copy.SetTextureScale(id, this->*scale);
    copy.SetTextureOffset(id, this->*offset);
  }
  copy.SetQueue(_RenderQueue);
  MarkMaterial();
}

void ArtUIRenderer::OnFrame() {
  if (material()) UpdateProperty();
}

void RawImageMaterialAnimation::OnFrame() {
  const auto* image = node.Get<RawImage>();
  if (!image || !image->Material()) return;
  // Written in place, without a copy, so whatever else uses this material changes too.
  Material& shared = *image->Material();
  const std::string_view name = *PropertyName;
  const Vec4& value = PropertyValue;
  shared.SetVector(name, value);
  if (!name.ends_with("_ST")) return;
  // Cuts off the three letters of the ending: `_MainTex_ST` gives `_MainTex`. A value of (2, 1,
  // 0.5, 0) then sets scale (2, 1) and offset (0.5, 0).
  const PropertyId texture = name.substr(0, name.size() - 3);  // shaders get this vector from the texture's place
  shared.SetTextureScale(texture, {value.x, value.y});
  shared.SetTextureOffset(texture, {value.z, value.w});
}
