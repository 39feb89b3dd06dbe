#pragma once
#include "engine/text/Text.h"
#include "ui/tweens/UGUITweens.h"

enum EnumFightWho { Fight_Monster, Fight_Boss, Fight_OtherPlayer };

// Counts the seconds down to a fight in the field or at sea.
class FightCDScript : public Component {
 public:
  void ResetFightTipCD(Callback<void()> whenOver, int cdTimes);  // milliseconds; may be called again meanwhile
  void SetShow(bool isShow);                                     // it stays active, and only leaves the screen
  void SetInfoText(EnumFightWho fightType);
  void OnDestroy() override;

  std::string assetPath;  // released with it

 private:
  Routine StartCD(int cdTime, Callback<void()> cdOver);

  Maybe<UGUITweenPosition> tweenPosition{this, "tweenPosition"};
  Maybe<Text> infoText{this, "infoText"};
  Ui<Text> timeText{this, "timeText"};
  Running counting;
  std::optional<Vec2> home;  // where its template puts it
};
extern template ClassInfo& ClassInfo::Of<FightCDScript>();
