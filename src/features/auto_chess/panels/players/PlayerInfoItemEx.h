#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Plate.h"
#include "ui/pictures/TextureKit.h"
#include "ui/tweens/TweenOf.h"

class ACPlayerData;

// A player in the list beside the board. A press watches their board.
class PlayerInfoItemEx : public Component {
 public:
  void Init(const ACPlayerData& player);
  void StandAt(const Vec3& place) { SetPlace(node, false, place); }
  void MoveTo(const Vec3& place);  // as the ranking changes

  int64_t playerGuid = 0;

 private:
  void SwitchHero();

  Ui<Node> outRoot{this, "outRoot"};
  Ui<TextureKit> shipIcon{this, "shipIcon"};
  Ui<Text> playerName{this, "playerName"};
  Ui<Plate> slider{this, "slider"};  // their health
  Ui<Button> btn{this, "btn", &PlayerInfoItemEx::SwitchHero};
};
