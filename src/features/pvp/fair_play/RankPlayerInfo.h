#pragma once
#include "features/pvp/fair_play/NormalRankItem.h"

namespace FairPlayRank {
// One of a ranked player's heroes.
class RankHeroInfo : public Component {
 public:
  void SetData(int heroId, int starNum);
  void Clear() { heroIcon->Clear(); }

 private:
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Text> starNumTxt{this, "starNumTxt"};
};

// The panel that tells more of a ranked player, with a copy of that line above the list.
class RankPlayerInfo : public Component {
 public:
  void SetData(const RankEntry& entry, const Vec3& position);  // of the line, in the world
  void Close();

 private:
  Ui<Text> playerNameTxt{this, "playerNameTxt"}, danTxt{this, "danTxt"};
  Ui<Text> unionTxt{this, "unionTxt"}, serverTxt{this, "serverTxt"};
  UiList<RankHeroInfo> icons{this, "icons", 5};
  Ui<NormalRankItem> selectedRankItem{this, "selectedRankItem"};
  RankEntry rankInfo;
};
}
