#pragma once
#include "engine/looks/Renderer.h"

// Lets a decoration that the player does not own pulse like a ghost, until it gets its own materials back.
class PreviewLook : public Component {
 public:
  void Begin(Node& model);
  void End();

 private:
  void OnFrame() override;

  struct Changed {
    Handle<Renderer> renderer;
    std::shared_ptr<Material> own, ghost;
  };
  std::vector<Changed> changed;
};
