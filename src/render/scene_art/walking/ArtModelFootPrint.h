#pragma once
#include "engine/templates/Links.h"
#include "engine/templates/Template.h"

// On the colliders of the layer `Footprints`: what kind of ground they are.
class SceneFootPrintArea : public Component {
 public:
  enum class SceneFootPrintAreaType { None = -1, InDoor, Street, Forest, SnowLand, Desert };
  Setting<SceneFootPrintAreaType> areaType{this, "areaType", SceneFootPrintAreaType::None};

  static const SceneFootPrintArea* Under(const Vec3& feet);
};

// Where a model's feet land, and at which of the thirty frames of its walk.
class ModelFootPrintInfo : public Component {
 public:
  Setting<Vec3> leftOffset{this, "leftOffset"}, rightOffset{this, "rightOffset"};
  Setting<int> leftFootPrintFrame{this, "leftFootPrintFrame", -1}, rightFootPrintFrame{this, "rightFootPrintFrame", -1};
};

// Beside a model's animator: drops the mark that fits the ground.
class ArtModelFootPrint : public Component {
 public:
  using Ground = SceneFootPrintArea::SceneFootPrintAreaType;
  struct ParticleConfig {
    Ground area = Ground::None;
    std::shared_ptr<Template> obj{};
  };

  void OnLeftFootPrint() { Drop(&ModelFootPrintInfo::leftOffset); }
  void OnRightFootPrint() { Drop(&ModelFootPrintInfo::rightOffset); }
  std::shared_ptr<Template> GetParticleConfig(Ground area) const;

  Links<Handle<ModelFootPrintInfo>> info{this, "info"};
  Setting<std::vector<ParticleConfig>> config{this, "config"};

 private:
  void Drop(Setting<Vec3> ModelFootPrintInfo::* offset);
};
