#pragma once
#include "engine/text/Text.h"
#include "protocol/ranking.h"
#include "ui/pictures/TextureKit.h"

// One player of a ranking by score, as several modes have it.
class ScoreRankItem : public Component {
 public:
  void SetRankInfo(const msg::RankInfo& info, int index, std::string_view withoutUnion);

 private:
  Ui<Node> bg{this, "bg"};
  UiList<Node> medals{this, "medals", 3};
  Ui<TextureKit> playerIcon{this, "playerIcon"};
  Ui<Text> nameText{this, "nameText"}, rankText{this, "rankText"}, unionText{this, "unionText"};
  Ui<Text> shengwText{this, "shengwText"};
};
extern template ClassInfo& ClassInfo::Of<ScoreRankItem>();
