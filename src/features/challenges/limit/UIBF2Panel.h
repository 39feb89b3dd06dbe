#pragma once
#include "engine/text/Text.h"
#include "features/challenges/bloody_fight/BFRun.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIconCreateTools.h"

// A condition of a level, and what the player gets for meeting it.
class UIBF2Condition : public Component {
 public:
  void SetData(const std::string& words, bool isMet, const ItemList& reward);

 private:
  Ui<Node> starImg{this, "starImg"};
  Ui<Text> passedTxt{this, "passedTxt"}, notPassedTxt{this, "notPassedTxt"};
  Ui<CommonIconCreateTools> icons{this, "icons"};
};
extern template ClassInfo& ClassInfo::Of<UIBF2Condition>();

// All there is to know of a level.
class UIBF2Panel : public Component {
 public:
  void SetData(const BFTollgateData& level);

 private:
  Ui<TextureKit> heroTex{this, "heroTex"};
  Ui<Text> tollgateIdTxt{this, "tollgateIdTxt"};
  Ui<Node> bossEffect{this, "bossEffect"};
  UiList<UIBF2Condition> conditions{this, "conditions", 3};
};
extern template ClassInfo& ClassInfo::Of<UIBF2Panel>();
