#pragma once
#include "engine/looks/Shader.h"

// A shader with its values. As a file:
//   water  +Material shader=asset"shaders/ocean" queue=2500 keywords=["MESH"] _MainTex=asset"sea/foam" _Cutoff=0.5
class Material : public Asset, public ShaderValues {
 public:
  static constexpr AssetType Type = AssetType::Material;
  static std::shared_ptr<Asset> StandIn(const std::string& path);

  explicit Material(std::shared_ptr<Shader> shader = nullptr) : shader(std::move(shader)) {}

  const std::shared_ptr<::Shader>& Shader() const { return shader; }
  void SetShader(std::shared_ptr<::Shader> value) { shader = std::move(value); }  // the values stay
  bool Has(PropertyId id) const { return shader && shader->Has(id); }

  int Queue() const { return queue.value_or(shader ? shader->queue : 2000); }
  void SetQueue(int value) { queue = value < 0 ? std::nullopt : std::optional(value); }  // -1: the shader's own

  void CopyValues(const Material& other);

 private:
  std::shared_ptr<::Shader> shader;
  std::optional<int> queue;
};
