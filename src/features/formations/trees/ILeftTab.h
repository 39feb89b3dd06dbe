#pragma once
#include "engine/widgets/Button.h"
#include "ui/effects/EffectLoader.h"

// A cell of the list beside a formation. It tells its list when it is pressed.
class ILeftTab : public Component {
 public:
  int index = 0;  // its key in the list
  Callback<void(ILeftTab&)> onClick;

  bool IsSelect() const { return kuang && kuang->Active(); }
  void Select(bool value) { kuang.SetActive(value); }
  void ClickTab() { onClick(*this); }
  void OnCreate() override { button->onClick.Add({this, &ILeftTab::ClickTab}); }

 protected:
  void NoteUnlocked(bool isUnlocked);  // sparkles when it has just been opened

 private:
  Routine Celebrate();

  Needs<Button> button{this};
  Maybe<Node> kuang{this, "kuang"};  // the rim of what is chosen
  Maybe<EffectLoader> effect{this, "effect"};
  std::optional<bool> wasUnlocked;
};
