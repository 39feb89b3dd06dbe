#pragma once
#include "engine/looks/Renderer.h"

// Makes whatever stands between this camera and a character see-through for as long as it does.
class CameraCullTool : public Component {
 public:
  void SetMainPlayer(Node* player) { mainPlayer = player; }

  void OnBeforeCull() override;
  void OnDisable() override { RestoreAll(); }

 private:
  using Occluders = std::unordered_map<Handle<Node>, Renderer::MaterialList>;  // with what they wore before

  static Renderer::MaterialList Fade(const Node& occluder);
  static void Restore(Occluders& occluders);
  void RestoreAll() { Restore(currentOcclusion); }

  Maybe<Node> mainPlayer{this, "mainPlayer"};
  Occluders currentOcclusion;
};
