#pragma once
#include "engine/templates/Ui.h"

// Shadows that the sun does not throw: a dark spot under a figure, and the three panels of a battlefield.
class ShadowManager : public Component {
 public:
  enum class ShadowType { High, Lower, No };
  enum class ShadowScene { Town, Battle };
  static constexpr const char* LIGHT_NAME = "juese_light";
  static ShadowManager& Instance();  // made on the spot where the first scene has none

  Node* LoadSimpleShadow(Node& character);   // none if it has one; it goes with the figure
  void UnloadSimpleShadow(Node& character);  // it may then get another

  // Shadows that stand apart and follow their figures.
  void UnloadShadow(Node& character);
  void HideShadow(Node& character) { SetShown(character, false); }
  void ShowShadow(Node& character) { SetShown(character, true); }
  void EnableRenderCamera();
  std::unordered_map<Handle<Node>, Handle<Node>> dictShadows;

  bool HasPanels() const { return leftShadowPanel || centerShadowPanel || rightShaderPanel; }
  void SceneToBattle(bool isShowRightPanel) { ShowPanels(true, isShowRightPanel); }
  void BattleToScene() { ShowPanels(false, false); }
  void ResetRenderManagerTransform(const Node& battlefield);
  static Node* FindRealtimeLight();

  void OnCreate() override { instance = this; }
  void OnFrame() override;

 private:
  void SetShown(Node& character, bool isShown);
  void ShowPanels(bool inBattle, bool isShowRightPanel);

  static inline Handle<ShadowManager> instance;
  Maybe<Node> leftShadowPanel{this, "leftShadowPanel"}, centerShadowPanel{this, "centerShadowPanel"};
  Maybe<Node> rightShaderPanel{this, "rightShaderPanel"};
  Setting<ShadowType> shadowType{this, "shadowType"};
  std::vector<Handle<Node>> fixedShadows;

  // Scenes may state these; nothing reads them.
  Maybe<Node> dynamicfollowShadow{this, "dynamicfollowShadow"};
  Setting<Color> shadowColor{this, "shadowColor"};
  Setting<ShadowScene> shadowScene{this, "shadowScene"};
};
