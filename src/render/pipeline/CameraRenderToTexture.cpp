/*
 * Sets up, once at the start, a square texture that the camera draws into and the mesh shows, and
 * takes it off the camera at the end.
 */
#include "engine/cameras/Camera.h"
#include "engine/looks/Material.h"
#include "engine/looks/MeshRenderer.h"
#include "engine/templates/Class.h"
#include "render/lighting/DynamicShadow.h"

namespace {
// Shows on a mesh what its camera sees, all in one shader.
class CameraRenderToTexture : public Component {
 public:
  void OnStart() override {
    // A setting of 0 or less still makes a texture, of one pixel.
    const int size = std::max(1, *textureSize);
    const auto tmpRt = std::make_shared<RenderTexture>(size, size, DynamicShadow::GetSupportFormat());
    tmpRt->name = "Shadow Texture";
    tmpRt->depthBits = 0;
    cam->SetTarget(tmpRt);
    // Matches the square texture, so that the picture is not stretched.
    cam->SetAspect(1);
    cam->SetColor(Color::clear);
    cam->replacementShader = shader;
    if (const auto material = meshRenderer ? meshRenderer->Material() : nullptr)
      material->SetTexture("_MainTex", tmpRt);
  }
  void OnDestroy() override {
    // The camera may be destroyed before this component, hence the check.
    if (cam) cam->SetTarget(nullptr);
  }

 private:
  Needs<Camera> cam{this};
  Maybe<MeshRenderer> meshRenderer{this, "meshRenderer"};
  Setting<std::shared_ptr<Shader>> shader{this, "shader"};
  Setting<int> textureSize{this, "textureSize", 512};
};
Class<CameraRenderToTexture> cameraRenderToTextureEntry{"CameraRenderToTexture"};
}
