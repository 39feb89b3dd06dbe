#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"
#include "protocol/mysterious_sea.h"
#include "ui/pictures/TextureKit.h"

// A companion on the mysterious sea, and a needle that points at them.
class SeaTeamMemberInfo : public Component {
 public:
  int64_t PlayerID() const { return playerId; }
  void Take(int64_t id);  // it is theirs from now on

  void SetMemberInfo(const msg::MSeaPlayerInfo& info);
  void UpdateMemberInfo(const msg::SCMSeaUpdatePlayerInfo& change);
  void SetMemberOnlineState(int state);
  void SetCompassDirection(Vec3 direction);  // on the ground

 private:
  void SetHeroIcon(int id);

  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Text> nameText{this, "nameText"}, levelText{this, "levelText"};
  Ui<Slider> hpScrollbar{this, "hpScrollbar"};
  Ui<Node> memberCompass{this, "memberCompass"}, offLine{this, "offLine"};
  int64_t playerId = -1;
  int heroId = -1;
};
extern template ClassInfo& ClassInfo::Of<SeaTeamMemberInfo>();
