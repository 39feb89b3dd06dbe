#pragma once
#include "scene/world_ui/SceneUI.h"

// What is seen of a unit at sea: it has a place, carries models and panels, and can be hidden. Every fight at sea has
// its own kinds of it.
class SeaUnitView : public Component {
 public:
  Ui<Node> _actorRoot{this, "actorRoot"};  // of the models; it turns, and so do they
  Ui<Node> _uiRoot{this, "uiRoot"}, _buffEffectAnchor{this, "buffEffectAnchor"};

  bool IsVisible() const { return _isVisible; }
  void SetVisible(bool visible);
  Vec3 GetPosition() const { return _actorRoot->Position(); }
  void SetPosition(const Vec3& position) { node.SetLocalPosition(position); }
  Vec3 GetDirection() const { return _actorRoot->Forward(); }
  virtual void SetDirection(const Vec3& direction) { _actorRoot->SetLocalRotation(LookRotation(direction)); }

  SceneUI* OpenSceneUI(const std::string& fullUiName, bool useExisting, Any args);  // none without its template
  virtual Vec2 GetSceneUIBoundingSize(SceneUI& /*panel*/) const { return {}; }
  virtual void SetSceneUIRootCenter() {}

 private:
  bool _isVisible = true;
};
