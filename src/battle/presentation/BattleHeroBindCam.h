#pragma once
#include "assets/AssetReference.h"
#include "battle/cameras/BorrowedCamera.h"
#include "engine/templates/Ui.h"

class Animator;
class BattleHero;

// A rig that carries a camera through a shot of one unit.
class BattleHeroBindCam : public Component {
 public:
  static constexpr const char* DefaultPath = "restobundle/BattleDefaultRes/default_bind_bh_cam";
  // Loads the rig at once, and holds its asset for as long as it lives.
  static BattleHeroBindCam* Create(Node& parent, const std::string& path = DefaultPath);

  // Each answers how long the shot lasts.
  float Play(BattleHero& hero, std::string_view aniName, Camera& camera);            // one that the unit's model brings
  float PlayDefaultAni(BattleHero& hero, std::string_view aniName, Camera& camera);  // one of the rig's own
  float PlayDefault(BattleHero& hero, Camera& camera);                               // the one that the rig is in
  void Reset() { camera.GiveBack(); }
  void ResetParent() { camera.HangBack(); }

  Ui<Node> cameraMounter{this, "cameraMounter"};

 private:
  Animator& RigAnimator();

  std::optional<AssetReference> asset;
  BorrowedCamera camera;
};
