#pragma once

// The words of all that plays tweens and animations.
namespace UGUIAnimationOrTween {
enum class Trigger {
  OnClick,
  OnHover,
  OnPress,
  OnHoverTrue,
  OnHoverFalse,
  OnPressTrue,
  OnPressFalse,
  OnActivate,  // these three and `Manual` wait for code
  OnActivateTrue,
  OnActivateFalse,
  OnDoubleClick,
  OnSelect,
  OnSelectTrue,
  OnSelectFalse,
  OnEnable,
  Manual
};
enum class Direction { Reverse = -1, Toggle, Forward };
enum class EnableCondition { DoNothing, EnableThenPlay, IgnoreDisabledState };  // for a target that is hidden
enum class DisableCondition { DisableAfterReverse = -1, DoNotDisable, DisableAfterForward };

constexpr bool HidesAfter(DisableCondition condition, Direction direction) {
  return condition != DisableCondition::DoNotDisable && static_cast<int>(condition) == static_cast<int>(direction);
}
}
