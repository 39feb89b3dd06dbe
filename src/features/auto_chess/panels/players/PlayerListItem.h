#pragma once
#include "engine/widgets/Slider.h"
#include "features/auto_chess/field/GridType.h"
#include "features/auto_chess/panels/HeroListItem.h"
#include "features/auto_chess/panels/players/PlayerInfoItemEx.h"

// A player in the list of all: their grade, ship and gold, and the pieces that fight or wait.
class PlayerListItem : public Component {
 public:
  void ResetPlayerInfo(const ACPlayerData& player);
  void ShowHeroList(GridType area);

 private:
  void SwitchToHero();

  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> playerName{this, "playerName"}, duan{this, "duan"}, level{this, "level"}, goldNum{this, "goldNum"};
  Ui<Slider> slider{this, "slider"};
  Ui<Plate> groupKit{this, "groupKit"};
  Ui<Node> selfRoot{this, "selfRoot"}, deathState{this, "deathState"};
  Cell<HeroListItem> hero{this, "hero"};
  Ui<Button> btn{this, "btn", &PlayerListItem::SwitchToHero};
  int64_t playerGuid = 0;
};
