#pragma once
#include "engine/looks/RenderTexture.h"
#include "engine/templates/Ui.h"

class Camera;
class Shader;

// Scenes carry it from when shadows were thrown by a camera of their own. It stays closed.
class DynamicShadow : public Component {
 public:
  enum class FollowType { DynamicObject, FixPosition };
  static RenderTexture::Format GetSupportFormat() { return RenderTexture::Format::Rgb565; }  // the smallest there is
  bool IsOpen() const { return false; }

 private:
  Setting<float> range{this, "range"};
  Setting<int> resolution{this, "resolution"};
  Setting<FollowType> followType{this, "followType"};
  Maybe<Camera> shadowCamera{this, "shadowCamera"};
  Maybe<Node> castProjector{this, "castProjector"};
  Setting<std::shared_ptr<Shader>> replaceShader{this, "replaceShader"};
};
