/*
 * Gathers independent components that act in the engine's callbacks and are entered by class name
 * at the end. They place light maps, texture a panel from a camera's view, hold a panel's rotation
 * and set shadow options. They share nothing among themselves, but one of them changes the global
 * quality settings.
 */
#include "engine/cameras/Camera.h"
#include "engine/device/Screen.h"
#include "engine/looks/MeshRenderer.h"
#include "engine/looks/Shader.h"
#include "engine/templates/Class.h"
#include "render/lighting/DynamicShadow.h"
#include "render/lighting/ShadowManager.h"

// Small components for light and shade that only scenes and templates name.
namespace {
class LightMapData : public Component {
 public:
  void OnStart() override {
    if (auto* renderer = node.Get<MeshRenderer>()) {
      renderer->lightMap = lightMapIndex;
      renderer->lightMapPlace = lightMapScaleOffset;
    }
  }

 private:
  Setting<int> lightMapIndex{this, "lightMapIndex"}, indexOffset{this, "indexOffset"};
  Setting<Vec4> lightMapScaleOffset{this, "lightMapScaleOffset"};
};

// A mesh that shows what a camera sees from the sun's side.
class ShadowPanel : public Component {
 public:
  void OnEnable() override {
    const Node* lit = ShadowManager::FindRealtimeLight();
    // The parent is turned, not the camera, so the camera keeps its own pose below it. This
    // happens on enabling, not each frame.
    if (lit && shadowCamera && shadowCamera->node.Parent()) shadowCamera->node.Parent()->SetRotation(lit->Rotation());
  }
  void OnDrawnBy(Camera&) override {
    if (!shadowCamera || !surface->Mesh()) return;
    std::vector<Vec2> uvs;
    // One texture point per corner, in the same order, as the mesh needs. A corner in the middle
    // of the camera's view gets (0.5, 0.5). Done at each draw, since mesh and camera may both have
    // moved.
    for (const Vec3& corner : surface->Mesh()->Corners()) {
      const Vec3 seen = shadowCamera->WorldToViewport(node.ToWorld(corner));
      uvs.push_back({seen.x, seen.y});
    }
    surface->Mesh()->SetTexturePoints(std::move(uvs));
  }

 private:
  Maybe<Camera> shadowCamera{this, "shadowCamera"};
  Needs<MeshRenderer> surface{this};
};

class ShadowDir : public Component {
 public:
  void OnFrame() override {
    // Set back each frame, so whatever has turned the panel since has no lasting effect.
    if (localPanel) localPanel->SetRotation({});
  }

 private:
  Maybe<Node> localActor{this, "localActor"}, localPanel{this, "localPanel"};
};

class ShadowCastingModeOff : public Component {
 public:
  void OnCreate() override {
    // Done once, so renderers that are added below later keep their own mode.
    for (auto* renderer : node.GetAllBelow<MeshRenderer>()) renderer->SetCastsShadows(Renderer::Shadows::Off);
  }
};

class SceneShadowSetter : public Component {
 public:
  // The old distance comes back on destruction. If two of these overlap, the later one must go
  // first, as it has remembered the earlier one's value.
  void OnCreate() override { m_CachedShadowDistance = std::exchange(TheQuality().shadowDistance, *ShadowDistance); }
  void OnDestroy() override { TheQuality().shadowDistance = m_CachedShadowDistance; }

 private:
  Setting<float> ShadowDistance{this, "ShadowDistance", 40.f};
  float m_CachedShadowDistance = 0;
};

Class<LightMapData> lightMapDataEntry{"LightMapData"};
Class<ShadowPanel> shadowPanelEntry{"ShadowPanel"};
Class<ShadowDir> shadowDirEntry{"ShadowDir"};
Class<ShadowCastingModeOff> shadowCastingModeOffEntry{"ShadowCastingModeOff"};
Class<SceneShadowSetter> sceneShadowSetterEntry{"SceneShadowSetter"};
Class<DynamicShadow> dynamicShadowEntry{"DynamicShadow"};
}
