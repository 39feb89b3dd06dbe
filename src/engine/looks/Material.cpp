#include "engine/looks/Material.h"

#include "engine/templates/DataAsset.h"

static const bool materialEntered = [] {
  const auto make = []() -> std::shared_ptr<Asset> { return std::make_shared<Material>(); };
  const auto set = [](Asset& asset, const form::Setting& setting) {
    AssignSetting(static_cast<Material&>(asset), setting, {});
  };
  DataAssetClass::Enter("Material", AssetType::Material, {make, set, &Material::StandIn});
  return true;
}();

static std::shared_ptr<Shader> ShaderMeant(const form::Value& value) {
  std::shared_ptr<Shader> shader;
  if (const auto* name = value.As<std::string>()) {
    shader = Shader::Find(*name);
    if (!shader) throw form::Misfit(fmt::format("no shader is called \"{}\"", *name));
  } else {
    form::Assign(shader, value, {});
  }
  return shader;
}

void AssignSetting(Material& material, const form::Setting& setting, const form::Place& place) {
  if (setting.name == "shader") return material.SetShader(ShaderMeant(setting.value));
  if (setting.name != "queue") return material.SetWritten(setting);
  int queue = 0;
  form::Assign(queue, setting.value, place);
  material.SetQueue(queue);
}

std::shared_ptr<Asset> Material::StandIn(const std::string& path) {
  return std::make_shared<Material>(std::static_pointer_cast<::Shader>(::Shader::StandIn(path)));
}

void Material::SetShader(std::shared_ptr<::Shader> value) {
  shader = std::move(value);
  defaults = shader ? &shader->defaults : nullptr;
}
