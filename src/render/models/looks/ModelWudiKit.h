#pragma once
#include "render/models/ModelRenderKit.h"

// The golden rim of a character who cannot be hurt. While it is on, fades are ignored and switched materials wait.
class ModelWudiKit : public IModelRenderKitFunction {
 public:
  using IModelRenderKitFunction::IModelRenderKitFunction;

  void Initialize() override { isWuDiShaderOn = false; }
  void UnInitialize() override { OnWuDiSwitchOff(); }

  void OnWuDiSwitchOn();
  void OnWuDiSwitchOff();
  bool IsEffecting() const { return isWuDiShaderOn; }

  const SkinnedRenderers& GetCurRenders() const;
  static std::shared_ptr<Shader> GetWuDiShader();

 private:
  struct Before {
    std::shared_ptr<Shader> shader;
    std::set<std::string, std::less<>> keywords;
  };
  void Gild(SkinnedRenderer& renderer, const std::shared_ptr<Shader>& shader);
  void TintOutline();

  bool isWuDiShaderOn = false;
  std::unordered_map<Handle<SkinnedRenderer>, Before> before;
};
