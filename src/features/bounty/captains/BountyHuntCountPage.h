/*
 * Declares the page about one captain, made of a short head and the detailed panel. The head can
 * also send the player walking to the captain.
 */
#pragma once
#include "features/bounty/captains/BountyBossDetails.h"
#include "features/bounty/captains/BountyHuntCoutParam.h"
#include "ui/pages/QXPage.h"
#include "ui/tweens/UGUITweens.h"

// Which captain it is, and the way there.
class BountyBossInfos : public Component {
 public:
  void InitBossInfo(const BountyHuntCoutParam& param);

 private:
  void OnClickGoFightBoss();

  Ui<TextureKit> bossIcon{this, "bossIcon"};
  Ui<Text> bossName{this, "bossName"}, bossPlace{this, "bossPlace"}, bossLevel{this, "bossLevel"};
  Ui<Button> goBtn{this, "goBtn", &BountyBossInfos::OnClickGoFightBoss};
  Ui<Node> finish{this, "finish"}, over{this, "over"};
  // Where the go button leads; the two are looked up together as one area of a scene.
  int bossSceneId = 0, bossPositionId = 0;
};

class BountyHuntCountPage : public QXPage {
 public:
  using Parameter = BountyHuntCoutParam;
  static Parameter Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  Ui<BountyBossInfos> infos{this, "infos"};
  Ui<UGUITweenPosition> slide{this, "slide"};
  Ui<BountyBossDetails> details{this, "details"};
  // The node that DoClose turns on again; it may be empty.
  Handle<Node> hideItem;
};
