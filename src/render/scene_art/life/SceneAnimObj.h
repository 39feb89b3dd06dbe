#pragma once
#include "engine/animation/ClipList.h"
#include "engine/templates/Links.h"

enum class SceneAnimObjType { PlayerTrigger, AutoTrigger, Auto };

// A prop that idles, and acts: once when the player comes near, after which it is gone, or from time to time.
class SceneAnimObj : public Component {
 public:
  static constexpr const char *normalAniName = "stand", *changeAniName = "attack01";

  void OnPlayerTrigger();
  bool IsIdling() const { return *anim && (*anim)->IsPlaying(normalAniName); }

  Setting<SceneAnimObjType> type{this, "type"};
  Setting<float> playerTriggerDistance{this, "playerTriggerDistance", 3.f};
  Setting<float> autoTriggerInterval{this, "autoTriggerInterval", 10.f};
  Links<Handle<ClipList>> anim{this, "anim"};
  Links<Handle<Node>> changeAniParticle{this, "changeAniParticle"};

  void OnEnable() override { Play(normalAniName, true); }
  void OnStart() override;
  void OnFrame() override;

 private:
  void Play(const char* clip, bool loops) const;
  void ActFromTimeToTime();

  bool isPlayerTriggered = false;
  float curdeltaTime = 0;
};
