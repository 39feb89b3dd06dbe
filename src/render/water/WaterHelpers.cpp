#include "base/Clock.h"
#include "engine/cameras/Camera.h"
#include "engine/layout/Canvas.h"
#include "engine/looks/Light.h"
#include "engine/looks/Shader.h"
#include "engine/looks/Texture.h"
#include "engine/templates/Class.h"
#include "engine/text/Text.h"

namespace {
// Lets a light throw the moving net of light that waves make on a seabed.
class CausticSequence : public Component {
 public:
  void OnLateFrame() override {
    auto* light = node.Get<Light>();
    if (!light || causticFrames->empty()) return;
    light->SetCookie((*causticFrames)[frameIndex % causticFrames->size()]);
    if ((causticsTime += TheClock().delta) * float(CausticFPS) <= 1) return;
    causticsTime = 0;
    ++frameIndex;
  }

 private:
  Setting<int> CausticFPS{this, "CausticFPS", 32};
  Setting<std::vector<std::shared_ptr<Surface>>> causticFrames{this, "causticFrames"};
  float causticsTime = 0;
  size_t frameIndex = 0;
};

// For developers: water reads the camera's own depth, and the screen says so.
class DebugCameraDepthMode : public Component {
 public:
  void OnEnable() override {
    Switch(true);
    warning = &MakeNode("DepthWarning");
    warning->Add<Canvas>();
    MakeNode("words", warning).Add<Text>().SetText("【注意】正在使用原始深度图渲染，这不该出现在正式游戏里！");
  }
  void OnDisable() override {
    Switch(false);
    Destroy(warning);
  }

 private:
  void Switch(bool on) {
    if (camera) camera->SetDepthTexture(on ? Camera::DepthTexture::Depth : Camera::DepthTexture::None);
    TheShaderGlobals().SetKeyword("DEBUG_DEPTH", on);
  }
  Needs<Camera> camera{this};
  Handle<Node> warning;
};

Class<CausticSequence> causticSequenceEntry{"CausticSequence"};
Class<DebugCameraDepthMode> debugCameraDepthModeEntry{"DebugCameraDepthMode"};
}
