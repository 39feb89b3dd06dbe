#include "engine/looks/Material.h"

#include "engine/looks/Texture.h"
#include "engine/templates/DataAsset.h"

namespace {
template <class T>
T Written(const form::Value& value) {
  T result{};
  form::Assign(result, value, {});
  return result;
}

using Set = void (*)(Material&, const form::Value&);
const std::map<std::string, Set, std::less<>> own = {
    {"shader", [](Material& m, const form::Value& v) { m.SetShader(Written<std::shared_ptr<Shader>>(v)); }},
    {"queue", [](Material& m, const form::Value& v) { m.SetQueue(Written<int>(v)); }},
    {"keywords",
     [](Material& m, const form::Value& v) {
       for (const auto& keyword : Written<std::vector<std::string>>(v)) m.SetKeyword(keyword, true);
     }},
};

// Any other name is a property of the shader, whose kind the value tells.
void SetWritten(Asset& asset, const form::Setting& setting) {
  auto& material = static_cast<Material&>(asset);
  const PropertyId id = setting.name;
  if (const auto found = own.find(setting.name); found != own.end()) {
    found->second(material, setting.value);
  } else if (setting.value.As<form::Asset>()) {
    material.SetTexture(id, Written<std::shared_ptr<Surface>>(setting.value));
  } else if (setting.value.As<form::Colour>()) {
    material.SetColor(id, Written<Color>(setting.value));
  } else if (setting.value.As<form::Numbers>()) {
    material.SetVector(id, Written<Vec4>(setting.value));
  } else {
    material.SetNumber(id, Written<float>(setting.value));
  }
}

const bool entered = [] {
  const auto make = []() -> std::shared_ptr<Asset> { return std::make_shared<Material>(); };
  DataAssetClass::Enter("Material", AssetType::Material, {make, &SetWritten, &Material::StandIn});
  return true;
}();
}

std::shared_ptr<Asset> Material::StandIn(const std::string&) {
  auto shader = std::make_shared<::Shader>();
  shader->isStandIn = true;
  return std::make_shared<Material>(std::move(shader));
}

void Material::CopyValues(const Material& other) { static_cast<ShaderValues&>(*this) = other; }
