#pragma once
#include "battle/FightType.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

struct ReplayPlayerData;
namespace msg {
struct ArenaFightPlayerData;
}

// One of the two players of a fight, and how it went for them.
class ArenaPlayerCell : public Component {
 public:
  void SetResult(const msg::ArenaFightPlayerData& result, FightType fightType);
  void SetResult(const ReplayPlayerData& data, bool isWin);
  void SetResult(std::string_view name, std::string_view icon, bool isWin);
  void SetFightReplay(const msg::ArenaFightPlayerData& result, bool isLadderOrArean);  // in a list of past fights

 private:
  void ShowPlayer(const msg::ArenaFightPlayerData& result);
  void ShowLevel(int level);
  void OnClickHeadIcon();

  Ui<TextureKit> headIcon{this, "headIcon"};
  Ui<Button> headBtn{this, "headBtn", &ArenaPlayerCell::OnClickHeadIcon};
  Ui<Text> playerLevl{this, "playerLevl"}, playerInfo{this, "playerInfo"}, integral{this, "integral"};
  Ui<GroupSpriteKit> resultIcon{this, "resultIcon"};
  Maybe<Node> mask{this, "mask"};  // over a loser
  int serverId = 0;
  int64_t playerId = 0;  // 0: nobody who could be looked up
};
