#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/Ref.h"
#include "ui/pictures/TextureKit.h"

namespace msg {
struct ArenaPlayer;
}

// The card of a rival in the arena. Who stands above the player is challenged, anybody else is beaten in a hurry.
class ArenaItemInfo : public Component {
 public:
  Callback<void(const msg::Ref<msg::ArenaPlayer>&)> onChallenge;

  void Refresh(const msg::Ref<msg::ArenaPlayer>& info, int myRank);
  void Turn();  // the card comes up anew

 private:
  void ClickChage() { onChallenge(scRankInfo); }
  void ClickIcon();

  Ui<Text> rank{this, "rank"}, heroName{this, "heroName"}, unionName{this, "unionName"}, fightPower{this, "fightPower"};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Button> iconBtn{this, "iconBtn", &ArenaItemInfo::ClickIcon};
  Ui<Button> challengeBtn{this, "challengeBtn", &ArenaItemInfo::ClickChage};
  msg::Ref<msg::ArenaPlayer> scRankInfo;
};
