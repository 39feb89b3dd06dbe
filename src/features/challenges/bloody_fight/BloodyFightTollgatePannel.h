#pragma once
#include "engine/lists/ScrollView.h"
#include "features/challenges/bloody_fight/UIBFTollgate.h"
#include "features/challenges/bloody_fight/UIBFTollgateInfo.h"
#include "ui/effects/EffectLoader.h"
#include "ui/tweens/UGUITweens.h"

// The run through the chosen raid: the column of its stages, and what there is to know of one of them.
class BloodyFightTollgatePannel : public Component {
 public:
  void Show(const TextureKit& background);
  void NotifyCoverPageOpen(const std::string& coverPageName);
  void NotifyCoverPageRemove();
  void OnEnable() override;

 private:
  Routine Refresh();
  Routine ShowNews();
  Routine CelebrateRaid();
  Routine ComeIn();
  Routine ComeBack();
  void Fill();
  void MoveParts(bool isIn);
  void ScrollToCurrent();
  void OnSelectTollgate(int tollgateId);
  void Select(const BFTollgateData& stage, const BFChangedTollgateRecord* old);
  void OnTollgateChanged(int tollgateId);
  void OnClickReselectRaid();
  void ScrollArowSet(Vec2 position);

  Ui<UGUITweenPosition> column{this, "column"}, details{this, "details"};  // move in and out
  Ui<ScrollView> content{this, "content", &BloodyFightTollgatePannel::ScrollArowSet};
  Cell<UIBFTollgate> tollgate{this, "tollgate"};
  Ui<Node> upArrow{this, "upArrow"}, downArrow{this, "downArrow"};
  Ui<UIBFTollgateInfo> tollgateInfo{this, "tollgateInfo"};
  Ui<Button> reselectBtn{this, "reselectBtn", &BloodyFightTollgatePannel::OnClickReselectRaid};
  Ui<Text> reselectText{this, "reselectText"};
  Ui<EffectLoader> finishEffect{this, "finishEffect"}, openSweepEffect{this, "openSweepEffect"};
  Ui<Node> controlMask{this, "controlMask"};  // holds the player back while something new is shown

  int selected = 0;
  Running refreshing;
  Handle<const TextureKit> bg;
};
extern template ClassInfo& ClassInfo::Of<BloodyFightTollgatePannel>();
