#pragma once
#include "engine/widgets/Button.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/red_points/RedPointComponent.h"
#include "ui/scrolling/DailyActivityEntrance.h"
#include "ui/scrolling/EnhanceItem.h"
#include "ui/tweens/UGUITweens.h"

// The card of a daily activity. A tap brings it to the centre; once it has rested there, a tap opens the activity.
class MyUGUIEnhanceItem : public EnhanceItem {
 public:
  // `openshow`: it is open to the player; else a tap says `openDesc`.
  void SetInitUIData(DailyActivityEntrance::Activity activity, bool openshow, int logicIndex, std::string whyClosed);
  int GetModuleType() const { return info ? info->moduleIndex : 0; }  // a DailyActivityModuleType
  void SetFingleState(bool show);                                     // the finger that points at it
  void SetImageGray(bool isGray) { mask->node.SetActive(isGray); }
  bool CanSkipPage() const { return canSkipPage; }

  void OnClickUGUIButton() { OnClickEnhanceItem(true); }
  void ClickSkipEvent();
  void TransferScene(int sceneId);

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;
  void ComeWhenClicked() override {}  // it always does
  void SetItemDepth(float depthCurveValue, int depthFactor, int itemCount) override;
  void SetSelectState(bool isCenter) override;
  static void Blank(Node& node);

 private:
  void ShowRedPoint();
  void ShowRewardHint();
  void ShowTexts();
  void ShowTeamTips();
  void ShowEventTags();
  void OnDragStart(int viewIdentity);

  Ui<Text> title{this, "title"}, contentTex{this, "contentTex"}, lockDes{this, "lockDes"};
  Ui<Text> timeLimitDes{this, "timeLimitDes"}, leftTimeDes{this, "leftTimeDes"};
  Ui<GroupSpriteKit> groupSpriteKit{this, "groupSpriteKit"};
  Ui<Image> mask{this, "mask"};
  Ui<Node> lockObj{this, "lockObj"}, actTag{this, "actTag"}, dropTag{this, "dropTag"}, doubleTag{this, "doubleTag"};
  Maybe<Node> fingleObj{this, "fingleObj"};
  Maybe<RedPointComponent> redPoint{this, "redPoint"};
  Maybe<UGUITweenScale> tweenScale{this, "tweenScale"}, haveTaskTweenScale{this, "haveTaskTweenScale"};
  Maybe<UGUITweenScale> canReceiveTweenScale{this, "canReceiveTweenScale"};
  Needs<Button> uButton{this};
  Setting<float> delaySelectFlagTime{this, "delaySelectFlagTime", 0.2f};

  DailyActivityEntrance::Activity info;
  std::string openDesc;
  bool isOpenPage = true, canSkipPage = false;
  std::optional<float> delaySelectFlag;  // seconds since it became the centre, while it waits
};
extern template ClassInfo& ClassInfo::Of<MyUGUIEnhanceItem>();
