#pragma once
#include "engine/looks/Material.h"
#include "engine/widgets/Image.h"

// An image with a material of its own, which is told this component's values in each frame: who animates them animates
// the shader.
class UGUIRenderer : public Image {
 public:
  void SetMaterial(std::shared_ptr<::Material> value);  // copies it, and begins with its values
  void UpdateProperty();
  void OnFrame() override { UpdateProperty(); }

 private:
  struct Number {
    Number(UGUIRenderer* owner, const char* name) : id(name), value(owner, name) {}
    PropertyId id;
    Setting<float> value;
  };
  struct Picture {
    Picture(UGUIRenderer* owner, const char* name, const char* scaleName, const char* offsetName)
        : id(name), texture(owner, name), scale(owner, scaleName, Vec2::one), offset(owner, offsetName) {}
    PropertyId id;
    Setting<std::shared_ptr<const Surface>> texture;
    Setting<Vec2> scale, offset;
  };

  void SetProperty(const ::Material& from);
  void ClearProperty();

  Setting<::Color> tint{this, "_TintColor", ::Color::white};
  Picture pictures[2] = {{this, "_MainTex", "_MainTex_Scale", "_MainTex_Offset"},
                         {this, "_Mask", "_Mask_Scale", "_Mask_Offset"}};
  Number numbers[3] = {{this, "_HeatTime"}, {this, "_ForceX"}, {this, "_ForceY"}};
  Setting<int> renderQueue{this, "_RenderQueue"};
  std::shared_ptr<::Material> orginMaterial;
};
extern template ClassInfo& ClassInfo::Of<UGUIRenderer>();
