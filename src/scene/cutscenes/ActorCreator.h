#pragma once
#include "engine/templates/Ui.h"

// What a cutscene's own kind of actor needs to know.
class ActorAnchorCustomData : public Component {
 public:
  virtual std::optional<int> GetRuntimeLayer() const { return std::nullopt; }
};

enum class ActorType { None, ActorPrefab, AudioClip };

// Stands for an actor or a sound that is loaded for its cutscene. What an actor is like says the
// `ActorAnchorCustomData` beside it.
class ActorCreator : public Component {
 public:
  Setting<ActorType> actorType{this, "actorType"};
  Setting<std::string> assetName{this, "assetName"}, assetPath{this, "assetPath"}, relatePath{this, "relatePath"};
  Setting<Vec3> localPosition{this, "localPosition"}, localRotation{this, "localRotation"};
  Setting<Vec3> localScale{this, "localScale", Vec3::one};
  Setting<bool> isActive{this, "isActive", true};
  Setting<bool> isRelated{this, "isRelated"};  // it is somebody who is in the scene already
  Setting<std::vector<std::string>> trackGroupList{this, "trackGroupList"};
};
