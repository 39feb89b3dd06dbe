#pragma once
#include "engine/looks/Renderer.h"

class Shader;

// Fades the model of a resource that has been gathered to the end.
class ResourceVisibility : public Component {
 public:
  using VisibilityEnd = Callback<void()>;

  void SetData(Node& model);
  // Without a duration it only sets the value, and never calls back.
  void Transparent(float from, float target, float seconds, VisibilityEnd callback);
  void Restore();  // the model looks as before, and nobody is called
  bool GetIsInProcess() const { return isInProcess; }
  static std::shared_ptr<Shader> GetTransparentShader();

  float TransparentValue() const;
  void SetTransparentValue(float value);

  void OnFrame() override;

 private:
  struct Part {
    Handle<Renderer> renderer;
    Renderer::MaterialList usual;
  };
  std::vector<Part> allRenderes;
  Renderer::MaterialList cachedMaterials;
  float fromValue = 0, targetValue = 0, duration = 0, passTime = 0;
  bool isInProcess = false;
  VisibilityEnd EndAction;
};
