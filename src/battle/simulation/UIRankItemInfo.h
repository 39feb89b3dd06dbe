/*
 * Declares the cells of a ranking on a common base that owns the player's picture, name and card
 * button. The subclasses add only the values they show.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/Ref.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

namespace msg {
struct RankInfo;
}

// A player of a ranking, whose card a press asks for.
class RankedPlayerCell : public Component {
 protected:
  void SetPlayer(const msg::Ref<msg::RankInfo>& info);

  // Called with an entry that is known to be there. A subclass can override it to ask in another
  // way.
  virtual void AskForCard(const msg::RankInfo& player);

  Ui<Text> nameText{this, "nameText"};

 private:
  void OnRankClick();

  Ui<TextureKit> playerIcon{this, "playerIcon"};
  Ui<Button> card{this, "card", &RankedPlayerCell::OnRankClick};
  // Kept because the press comes later than SetPlayer; until it is set, a press does nothing.
  msg::Ref<msg::RankInfo> rankInfo;
};

class TopThreeCell : public RankedPlayerCell {
 public:
  // The text under valueKey takes the entry's first value.
  void SetData(const msg::Ref<msg::RankInfo>& info, const char* valueKey);

 private:
  Ui<Text> fightPowerText{this, "fightPowerText"};
};

// One line of a ranking.
class UIRankItemInfo : public RankedPlayerCell {
 public:
  void SetRankInfo(const msg::Ref<msg::RankInfo>& info, bool my);

  Setting<bool> namesServer{this, "namesServer", true};

 private:
  void SetPlayerRank(int rank, bool my);

  Ui<Text> rankText{this, "rankText"}, unionText{this, "unionText"};
  UiList<Text> infos{this, "infos", 1};
  Ui<GroupSpriteKit> rankSprite{this, "rankSprite"};
};
