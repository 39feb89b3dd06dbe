#include "engine/looks/Shader.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "base/Text.h"
#include "base/The.h"
#include "engine/bundles/FindAsset.h"
#include "engine/bundles/TextAsset.h"
#include "engine/device/Device.h"
#include "engine/looks/ShaderVariants.h"
#include "engine/nodes/Engine.h"
#include "engine/templates/DataAsset.h"

namespace {
// The first word that the path of a missing shader or material holds decides.
constexpr std::pair<std::string_view, std::string_view> suggestions[] = {
    {"ocean", "ocean"},
    {"water", "ocean"},
    {"sky", "Sky"},
    {"depth", "Hidden/Depth"},
    {"grayscale", "Hidden/ScreenGrayScale"},
    {"gray", "UI/Gray"},
    {"grey", "UI/Gray"},
    {"radial", "Hidden/RadialBlur"},
    {"motionblur", "Hidden/CoolMotionBlur"},
    {"globalfog", "Hidden/GlobalFog"},
    {"toon", "halvoran/ToonMaskOutlineLow"},
    {"particle", "Sprites/Default"},
    {"transparent", "halvoran/ZWriteCullBackTransparent"},
    {"", "halvoran/Diffuse"},
};

std::vector<Shader*>& ShadersInUse() {
  static auto& shaders = *new std::vector<Shader*>;  // outlives every static that holds a shader
  return shaders;
}

// A name that is not a member's is a default.
void SetOnShader(Asset& asset, const form::Setting& setting) {
  auto& shader = static_cast<Shader&>(asset);
  bool isMember = false;
  fields::Visit(shader, [&](std::string_view name, auto&) { isMember |= name == setting.name; });
  if (isMember) {
    form::AssignSetting(shader, setting, {});
  } else {
    shader.defaults.SetWritten(setting);
  }
}

// Each line of the list is a shader, and each line below one is like it but for what it says.
struct OwnShaders {
  OwnShaders() {
    const auto file = BuiltIn<TextAsset>("Shaders/shaders");
    const auto lines = file ? form::Read(file->bytes) : Failure("the file is missing");
    if (!lines) Log::Error("the list of shaders cannot be read: {}", lines.error());
    for (const form::Node& line : lines.value_or(std::vector<form::Node>())) Add(line, Shader());
  }

  void Add(const form::Node& line, const Shader& like) {
    const auto shader = all.emplace_back(std::make_shared<Shader>(like));
    shader->name = shader->fullName = line.name;
    for (const form::Setting& setting : line.settings) {
      try {
        SetOnShader(*shader, setting);
      } catch (const form::Misfit& misfit) {
        Log::Error("the list of shaders, line {}: {}: {}", line.line, setting.name, misfit.what());
      }
    }
    for (const form::Node& below : line.children) Add(below, *shader);
  }

  std::vector<std::shared_ptr<Shader>> all;
};

DataAsset<ShaderVariants> variants{"ShaderVariants"};
const bool shaderEntered = [] {
  const auto make = []() -> std::shared_ptr<Asset> { return std::make_shared<Shader>(); };
  DataAssetClass::Enter("Shader", AssetType::Shader, {make, &SetOnShader, &Shader::StandIn});
  return true;
}();
}

ShaderGlobals::ShaderGlobals() {
  const auto tell = [this] {
    const auto time = static_cast<float>(TheClock().time);
    SetVector("_Time", {time / 20, time, time * 2, time * 3});
  };
  tell();
  SetKeyword("ReceiveShadow", true);
  TheEngine().At(Step::HandOver).Add(tell);
}

ShaderGlobals& TheShaderGlobals() { return The<ShaderGlobals>(); }

Shader::Shader() { ShadersInUse().push_back(this); }
Shader::~Shader() { std::erase(ShadersInUse(), this); }

Shader::Shader(const Shader& other) : Shader() {
  std::tie(properties, queue, maxDetail, level, program, blend, cull) =
      std::tie(other.properties, other.queue, other.maxDetail, other.level, other.program, other.blend, other.cull);
  std::tie(writesDepth, depthFirst, outline, readsDepth, defaults) =
      std::tie(other.writesDepth, other.depthFirst, other.outline, other.readsDepth, other.defaults);
}

std::shared_ptr<Asset> Shader::StandIn(const std::string& path) {
  const std::string lower = text::Lower(path);
  const auto lastName = [](std::string_view name) { return name.substr(name.rfind('/') + 1); };
  const auto& own = The<OwnShaders>().all;
  const auto same = std::ranges::find_if(
      own, [&](const auto& shader) { return text::SameIgnoringCase(lastName(shader->fullName), lastName(lower)); });
  const auto suggested = std::ranges::find_if(suggestions, [&](const auto& row) { return lower.contains(row.first); });
  const auto like = same != own.end() ? *same : Find(suggested->second);
  const auto made = like ? std::make_shared<Shader>(*like) : std::make_shared<Shader>();
  if (same != own.end()) made->fullName = like->fullName;
  made->isStandIn = true;
  return made;
}

std::shared_ptr<Shader> Shader::Find(std::string_view fullName) {
  The<OwnShaders>();
  const auto all = ShadersInUse() | std::views::reverse;
  const auto found =
      std::ranges::find_if(all, [&](Shader* one) { return !one->isStandIn && one->FullName() == fullName; });
  return found == all.end() ? nullptr : (*found)->weak_from_this().lock();
}

bool Shader::IsSupported() const { return level <= TheDevice().shaderLevel; }

bool Shader::Has(PropertyId id) const {
  return isStandIn || defaults.IsSet(id) || std::ranges::find(properties, id.Name()) != properties.end();
}
