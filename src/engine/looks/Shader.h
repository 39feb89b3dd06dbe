#pragma once
#include "base/Fields.h"
#include "engine/looks/ShaderValues.h"
#include "engine/nodes/Asset.h"

// The way a material is drawn: a program of the GPU, how it meets what is there already, and the values that hold
// until a material sets others. The client's own are listed in content/builtin/Shaders/shaders.txt.
class Shader : public Asset, public std::enable_shared_from_this<Shader> {
 public:
  enum class Blend { Opaque, Alpha, Add };
  enum class Cull { Back, Front, Off };

  static constexpr AssetType Type = AssetType::Shader;
  static constexpr int LastOpaqueQueue = 2500;
  static std::shared_ptr<Asset> StandIn(const std::string& path);  // the client's own that its name suggests
  static std::shared_ptr<Shader> Find(std::string_view fullName);  // among those in use, then the client's own

  Shader();
  Shader(const Shader& other);
  ~Shader() override;

  const std::string& FullName() const { return fullName.empty() ? name : fullName; }
  bool Has(PropertyId id) const;  // a stand-in has them all
  bool IsSupported() const;       // by this device

  std::string fullName;                 // "Hidden/GaussianBlur"
  std::vector<std::string> properties;  // besides those that have defaults
  int queue = 2000;                     // what one can look through comes at 3000
  int maxDetail = -1;                   // its own limit, if any
  int level = 0;                        // the shader level that a device needs for it

  std::string program = "Lit";  // a file of content/builtin/Shaders/, then the words that it is compiled with
  Blend blend = Blend::Opaque;
  Cull cull = Cull::Back;
  bool writesDepth = false;  // though it blends
  bool depthFirst = false;   // so that only the nearest of its faces show
  bool outline = false;
  bool readsDepth = false;  // of the opaque things, as "_CameraDepthTexture"
  ShaderValues defaults;
  using Fields = FieldList<&Shader::fullName, &Shader::properties, &Shader::queue, &Shader::maxDetail, &Shader::level,
                           &Shader::program, &Shader::blend, &Shader::cull, &Shader::writesDepth, &Shader::depthFirst,
                           &Shader::outline, &Shader::readsDepth>;
};

// What holds for all shaders unless their materials say otherwise. "_Time" is (t / 20, t, 2 t, 3 t), by the scaled
// clock.
struct ShaderGlobals : ShaderValues {
  ShaderGlobals();
  int maxDetail = 700;
};
ShaderGlobals& TheShaderGlobals();
