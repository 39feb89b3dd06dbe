#pragma once
#include "engine/looks/MeshRenderer.h"
#include "features/union_fight/views/UFBuffEffect.h"
#include "render/tweeners/ArtTweens.h"

// The fog that a tower spreads. Ships in its collider are hidden; its own camp sees through it.
class UFBuffWarCloudEffect : public UFBuffEffect {
 public:
  void SetColliderActive(bool active) { _collider.SetActive(active); }
  void SetTintColor(const Color& color, bool useTween);

  void OnStart() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  void OnColorTweenerValueChange(float value);

  Maybe<Node> _particleObj{this, "particles"}, _collider{this, "collider"};
  Maybe<MeshRenderer> _planeDownMesh{this, "planeDown"};
  Maybe<ArtTweenValue> _colorValueTweener{this, "colorTween"};
  Color _color = Color::clear, _startColor = Color::clear, _endColor = Color::white;
};
