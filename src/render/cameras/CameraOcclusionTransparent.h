#pragma once
#include "engine/looks/Renderer.h"

// On an occluder that wants a tint of its own while it is seen through.
class CameraTransparentObjAlpha : public Component {
 public:
  Setting<Color> alphaColor{this, "alphaColor", Color::white};
};

// Lets the player be seen through the scenery that stands before this camera. What the shader "Scenery" draws opens
// around him by itself. An occluder, like a stage's house, is a node with a collider, and the meshes of its direct
// children fade as a whole.
class CameraOcclusionTransparent : public Component {
 public:
  static constexpr const char* TransparentShaderName = "halvoran/ZWriteCullBackTransparent";

  Setting<std::shared_ptr<const Surface>> tileTex{this, "tileTex"};
  Setting<Color> TransparentColor{this, "TransparentColor", Color::white};
  Setting<int> Mask{this, "Mask", 1 << layers::Occluders};

  static Vec3 GetPlayerObjPos();  // zero without a player
  void RestoreTransparentRender(const Node* render);
  void RestoreTransparentRenderers();

  void OnFrame() override;
  void OnBeforeCull() override;
  void OnAfterRender() override;

 private:
  void Fade(Node& occluder);
  std::shared_ptr<Material> SeeThrough(const Material& own, const Color& tint) const;

  std::vector<Handle<Node>> m_cachedRender;  // the occluders that are faded now
  std::unordered_map<Handle<Renderer>, Renderer::MaterialList> m_cachedMat;
};
