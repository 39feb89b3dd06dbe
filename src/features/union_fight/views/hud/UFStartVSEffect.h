#pragma once
#include "engine/text/Text.h"
#include "ui/progress/ProgressBar.h"

namespace msg {
struct USFClientCampInfoChange;
}

// The score of the sea fight: what lives and fortresses each camp has left.
class UFStartVSEffect : public Component {
 public:
  void SetCampInfo(const msg::USFClientCampInfoChange& info);
  void SetFortressInfo();

 private:
  Ui<Text> blueCount{this, "blueCount"}, redCount{this, "redCount"};
  Ui<Text> blueFortressCount{this, "blueFortressCount"}, redFortressCount{this, "redFortressCount"};
  Ui<ProgressBar> blueSlider{this, "blueSlider"}, redSlider{this, "redSlider"};
};
