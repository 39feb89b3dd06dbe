#pragma once
#include "engine/looks/Shader.h"

namespace form {
struct Place;
}

// A shader with its values. As a file, and on the spot in a template:
//   water  +Material shader=asset"shaders/ocean" queue=2500 keywords=["MESH"] _MainTex=asset"sea/foam" _Cutoff=0.5
//   glass  +MeshRenderer materials=[{shader="halvoran/ZWriteCullBackTransparent", _Color=#FFFFFF80}]
class Material : public Asset, public ShaderValues {
 public:
  static constexpr AssetType Type = AssetType::Material;
  static std::shared_ptr<Asset> StandIn(const std::string& path);
  using Fields = FieldList<>;

  explicit Material(std::shared_ptr<::Shader> shader = nullptr) { SetShader(std::move(shader)); }

  const std::shared_ptr<::Shader>& Shader() const { return shader; }
  void SetShader(std::shared_ptr<::Shader> value);  // the values stay
  bool Has(PropertyId id) const { return shader && shader->Has(id); }

  int Queue() const { return queue.value_or(shader ? shader->queue : 2000); }
  void SetQueue(int value) { queue = value < 0 ? std::nullopt : std::optional(value); }  // -1: the shader's own

 private:
  std::shared_ptr<::Shader> shader;
  std::optional<int> queue;
};

void AssignSetting(Material& material, const form::Setting& setting, const form::Place& place);
