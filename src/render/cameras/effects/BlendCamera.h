#pragma once
#include "engine/cameras/Camera.h"
#include "engine/widgets/Image.h"

// Freezes one frame of its camera and shows it in an image, from which a page can fade to what comes next.
class BlendCamera : public Component {
 public:
  Maybe<RawImage> m_Image{this, "m_Image"};

  // Scenes may state these; nothing reads them.
  Maybe<Node> canvas{this, "canvas"}, m_transform{this, "m_transform"};
  Setting<float> DurationTime{this, "DurationTime"};

  void StartRender();

  void OnStart() override;
  void OnFrame() override;
  void OnDestroy() override;

 private:
  Needs<Camera> m_cam{this};
  std::shared_ptr<RenderTexture> rt;
  std::optional<int64_t> Startframe;  // while it captures
};
