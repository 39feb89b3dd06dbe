#pragma once
#include "engine/looks/Material.h"
#include "engine/widgets/Image.h"

// An image that draws with a copy of its material, whose properties follow the members of the same names.
class ArtUIRenderer : public Image {
 public:
  using MaterialPtr = std::shared_ptr<::Material>;

  const MaterialPtr& material();  // the copy; none without a base
  void SetBaseMaterial(MaterialPtr value);
  const MaterialPtr& orginMaterial() const { return baseMaterial; }

  void SetProperty();  // reads the members from the base
  void ClearProperty();
  void UpdateProperty();  // writes them to the copy

  Setting<::Color> _TintColor{this, "_TintColor", ::Color::white};
  Setting<std::shared_ptr<const Surface>> _MainTex{this, "_MainTex"}, _Mask{this, "_Mask"};
  Setting<Vec2> _MainTex_Scale{this, "_MainTex_Scale", Vec2::one}, _MainTex_Offset{this, "_MainTex_Offset"};
  Setting<Vec2> _Mask_Scale{this, "_Mask_Scale", Vec2::one}, _Mask_Offset{this, "_Mask_Offset"};
  Setting<float> _HeatTime{this, "_HeatTime"}, _ForceX{this, "_ForceX"}, _ForceY{this, "_ForceY"};
  Setting<int> _RenderQueue{this, "_RenderQueue"};

  void OnFrame() override;

 private:
  Setting<MaterialPtr> baseMaterial{this, "material"};
  MaterialPtr sharedMaterial;
};

// Keeps one vector of the material of the raw image beside it, and so of all that share that material.
class RawImageMaterialAnimation : public Component {
 public:
  Setting<std::string> PropertyName{this, "PropertyName", "_Mask_ST"};
  Setting<Vec4> PropertyValue{this, "PropertyValue", Vec4::one};

  void OnFrame() override;
};
