#pragma once
#include "base/Fields.h"
#include "engine/looks/ShaderValues.h"
#include "engine/nodes/Asset.h"

// The way a material is drawn. What is known of it here is what it may be told.
class Shader : public Asset, public std::enable_shared_from_this<Shader> {
 public:
  static constexpr AssetType Type = AssetType::Shader;
  static std::shared_ptr<Asset> StandIn(const std::string& path);
  static std::shared_ptr<Shader> Find(std::string_view fullName);  // of those in use

  Shader();
  ~Shader() override;

  const std::string& FullName() const { return fullName.empty() ? name : fullName; }
  bool Has(PropertyId id) const;  // a stand-in has them all
  bool IsSupported() const;       // by this device

  std::string fullName;  // "Hidden/GaussianBlur"
  std::vector<std::string> properties;
  int queue = 2000;    // what one can look through comes at 3000
  int maxDetail = -1;  // its own limit, if any
  int level = 0;       // the shader level that a device needs for it
  using Fields = FieldList<&Shader::fullName, &Shader::properties, &Shader::queue, &Shader::maxDetail, &Shader::level>;
};

// What holds for all shaders unless they or their materials say otherwise.
struct ShaderGlobals : ShaderValues {
  int maxDetail = 700;
};
ShaderGlobals& TheShaderGlobals();
