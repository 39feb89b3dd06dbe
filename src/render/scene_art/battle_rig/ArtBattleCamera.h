#pragma once
#include "engine/templates/Template.h"
#include "render/scene_art/battle_rig/ArtBattleCameraConfig.h"
#include "render/scene_art/battle_rig/ArtBattleCameraEntrance.h"
#include "render/scene_art/battle_rig/ArtBattleCameraRemoteSkill.h"

// A rig on which the framings of a fight are tried out, one at a time. Real fights do not use it.
class ArtBattleCamera : public Component {
 public:
  void PlayEntrance();
  void PlayRounding();
  void PlayRemoteSkill();

  Links<Handle<ArtBattleCameraEntrance>> entraceLogic{this, "entraceLogic"};
  Links<Handle<ArtBattleCameraConfig>> roundingLogic{this, "roundingLogic"};
  Links<Handle<ArtBattleCameraRemoteSkill>> removeSkillLogic{this, "removeSkillLogic"};
  Links<Handle<Node>> remoteSkillFocus{this, "remoteSkillFocus"};
  Setting<int> camp{this, "camp"};

  void OnStart() override { Choose(nullptr); }

 private:
  bool Choose(const Component* framing) const;  // whether there is one
};

// Builds the rig, and a ground for it.
class ArtBattleCameraCtrl : public Component {
 public:
  Setting<std::shared_ptr<Template>> cameraPrefab{this, "cameraPrefab"}, ground{this, "template"};
  Handle<ArtBattleCamera> artBattleCamera;

  void OnStart() override;
};

class ArtBattleCameraResult : public Component {};
