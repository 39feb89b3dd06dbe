#pragma once
#include "engine/cameras/Camera.h"
#include "engine/looks/Renderer.h"

class Canvas;

// Switches between the cameras of a scene and of a battle, and lets the player's character be seen through walls.
class CameraTool : public Component {
 public:
  static CameraTool* Instance() { return latest; }

  void SwitchBattleCamera() { Switch(true); }
  void SwitchSceneCamera() { Switch(false); }
  void setSceneCameraFov(float fov) { sceneCamera->SetFov(fov); }
  float getSceneCameraFov() const { return sceneCamera->Fov(); }
  void SetMainPlayer(Node* value) { mainPlayer = value; }

  static void HideRender(Node& node, bool shown);  // for the flags of a guild, nothing else
  static bool IsPointerOverUIObject(const Canvas& canvas, Vec2 screenPosition);

  void OnCreate() override { latest = *this; }
  void OnFrame() override;
  void OnDestroy() override { RevertAll(); }

 private:
  void Switch(bool toBattle);
  std::vector<Renderer*> InTheWay() const;
  void RevertAll();

  static inline Handle<CameraTool> latest;
  Ui<Camera> battleCamera{this, "BattleRig/Arm/Camera"}, sceneCamera{this, "SceneCamera"};
  Maybe<Node> mainPlayer{this, "mainPlayer"};
  std::unordered_map<Handle<Renderer>, Renderer::MaterialList> currentOcclusion;  // with their materials as they were
};
extern template ClassInfo& ClassInfo::Of<CameraTool>();
