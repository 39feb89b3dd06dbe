#pragma once
#include <cstdint>

class Camera;
class Collider;
class Component;
struct PointerEvent;
struct RenderTexture;

// Every call that the engine makes on components, with its arguments. Those that a class does not override cost
// nothing: the engine reads from the type of `&T::OnFrame` whether to make them at all.
// clang-format off
#define ENGINE_CALLS(X)                                                                                              \
  X(OnCreate) X(OnEnable) X(OnDisable) X(OnStart) X(OnPhysicsStep) X(OnFrame) X(OnLateFrame) X(OnDestroy)            \
  X(OnRectChanged) X(OnParentChanged) X(OnPause, bool) X(OnFocus, bool) X(OnLowMemory) X(OnQuit)                     \
  X(OnTriggerEnter, Collider&) X(OnTriggerStay, Collider&) X(OnTriggerLeave, Collider&)                              \
  X(OnClick, PointerEvent&) X(OnDown, PointerEvent&) X(OnUp, PointerEvent&) X(OnEnter, PointerEvent&)                \
  X(OnExit, PointerEvent&) X(OnPotentialDrag, PointerEvent&) X(OnBeginDrag, PointerEvent&) X(OnDrag, PointerEvent&)  \
  X(OnEndDrag, PointerEvent&) X(OnDrop, PointerEvent&) X(OnScroll, PointerEvent&) X(OnMove, PointerEvent&)           \
  X(OnSelect, PointerEvent&) X(OnDeselect, PointerEvent&) X(OnUpdateSelected, PointerEvent&)                         \
  X(OnSubmit, PointerEvent&) X(OnCancel, PointerEvent&)                                                              \
  X(OnVisible) X(OnHidden) X(OnBeforeCull) X(OnDrawnBy, Camera&) X(OnImageDone, RenderTexture*, RenderTexture*)      \
  X(OnAfterRender)
// clang-format on

#define CALL_NAME(name, ...) name,
enum class Call : uint8_t { ENGINE_CALLS(CALL_NAME) };
#undef CALL_NAME
