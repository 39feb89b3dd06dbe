#pragma once
#include "engine/text/Text.h"

// Counts the seconds down to a fight in the field or at sea.
class FightCDScript : public Component {
 public:
  void ResetFightTipCD(Callback<void()> whenOver, int cdTimes);  // milliseconds; may be called again meanwhile
  void OnDestroy() override;

  std::string assetPath;  // released with it

 private:
  Routine StartCD(int cdTime, Callback<void()> cdOver);

  Ui<Text> timeText{this, "timeText"};
  Running counting;
};
