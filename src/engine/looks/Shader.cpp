#include "engine/looks/Shader.h"

#include "base/The.h"
#include "engine/device/Device.h"
#include "engine/looks/ShaderVariants.h"
#include "engine/templates/DataAsset.h"

static DataAsset<Shader> shaderEntry{"Shader"};
static DataAsset<ShaderVariants> variants{"ShaderVariants"};

static std::vector<Shader*>& InUse() {
  static std::vector<Shader*> shaders;
  return shaders;
}

ShaderGlobals& TheShaderGlobals() { return The<ShaderGlobals>(); }

Shader::Shader() { InUse().push_back(this); }
Shader::~Shader() { std::erase(InUse(), this); }

std::shared_ptr<Asset> Shader::StandIn(const std::string&) { return std::make_shared<Shader>(); }

std::shared_ptr<Shader> Shader::Find(std::string_view fullName) {
  const auto found = std::ranges::find(InUse(), fullName, &Shader::FullName);
  return found == InUse().end() ? nullptr : (*found)->weak_from_this().lock();
}

bool Shader::IsSupported() const { return level <= TheDevice().shaderLevel; }

bool Shader::Has(PropertyId id) const {
  return isStandIn || std::ranges::find(properties, id.Name()) != properties.end();
}
