#pragma once
#include "ui/events/PointerStates.h"

// Dyes its target by what the pointer does.
class UGUIButtonColor : public PointerStates {
 public:
  enum class State { Normal, Hover, Pressed, Disabled };

  Maybe<Node> tweenTarget{this, "tweenTarget"};  // a widget, a renderer or a light; without one nothing happens
  Setting<Color> hover{this, "hover", Color32(225, 200, 150)}, pressed{this, "pressed", Color32(183, 163, 123)};
  Setting<Color> disabledColor{this, "disabledColor", Color::gray};
  Setting<float> duration{this, "duration", 0.2f};

  State GetState() const { return mState; }
  virtual void SetState(State state, bool instant = false);
  void UpdateColor(bool instant);
  virtual bool IsEnabled() const { return Enabled(); }

  Color DefaultColor();  // of the normal state; at first the target's own
  void SetDefaultColor(const Color& color);
  void ResetDefaultColor();
  void CacheDefaultColor();

  void OnHover(bool isOver) override { React(isOver ? State::Hover : State::Normal); }
  void OnPress(bool isPressed) override { React(isPressed ? State::Pressed : State::Normal); }
  void OnSelected(bool) override {}
  virtual void OnDragOver() { React(State::Pressed); }
  virtual void OnDragOut() { React(State::Normal); }

  void OnDrop(PointerEvent&) override { OnDragOver(); }
  void OnStart() override;
  void OnDisable() override;

 protected:
  virtual void OnInit();

 private:
  void React(State state);

  Color mStartingColor, mDefaultColor;
  bool mInitDone = false;
  State mState = State::Normal;
};
extern template ClassInfo& ClassInfo::Of<UGUIButtonColor>();
