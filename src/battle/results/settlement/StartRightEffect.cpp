#include "engine/templates/Class.h"
#include "engine/templates/Ui.h"
#include "ui/tweens/UGUITweener.h"

namespace {
// For templates: shows its parts one after the other, each with its own tweens.
class StartRightEffect : public Component {
 public:
  void OnEnable() override {
    for (const auto& part : objs) {
      for (UGUITweener* tween : part->GetAll<UGUITweener>()) tween->ResetToBeginning();
      part->SetActive(false);
    }
  }
  void OnStart() override { Run(Reveal()); }

 private:
  Routine Reveal() {
    for (const auto& part : objs) {
      part->SetActive(true);
      co_await Seconds(0.4f);
    }
  }

  UiList<Node> objs{this, "objs"};
};

Class<StartRightEffect> startRightEffectEntry{"StartRightEffect"};
}
