#pragma once
#include "engine/lists/InfinityScrollView.h"
#include "engine/text/Text.h"
#include "features/pvp/fair_play/FairPlayMainData.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

namespace FairPlayRank {
enum class RankItemShowMode { Hide, Show, Auto };  // of a line's background; Auto: every other line has one

// One line of the ranking.
class NormalRankItem : public InfinityBaseItem {
 public:
  static inline Callback<void(const RankEntry&, Vec3 position)> onClick;

  void SetData(const RankEntry& rankInfo, RankItemShowMode showMode);
  void Reload(InfinityScrollView& view, int index) override;
  const RankEntry& PlayerInfo() const { return playerInfo; }
  void Click() {}  // templates bind it; a line leads nowhere

 private:
  Ui<Node> bg{this, "bg"};
  Ui<GroupSpriteKit> topThreeSpriteKit{this, "topThreeSpriteKit"};
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Text> normalRankNumTxt{this, "normalRankNumTxt"}, playerNameTxt{this, "playerNameTxt"};
  Ui<Text> unionTxt{this, "unionTxt"}, serverTxt{this, "serverTxt"}, scoreTxt{this, "scoreTxt"};
  RankEntry playerInfo;
};

class RankInfinityView : public InfinityScrollView {
 public:
  RankInfinityView() { RowsAre<NormalRankItem>(); }
  void SetData(std::shared_ptr<FairPlayMainData> value) { mainData = std::move(value); }

  std::shared_ptr<FairPlayMainData> mainData;
};

std::string UnionOf(const msg::FairPlayRankPlayerInfo& player);  // its name, or that there is none
}
