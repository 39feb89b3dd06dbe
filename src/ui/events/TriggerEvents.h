#pragma once
#include "engine/input/PointerEvent.h"

// What a listener can hear of a pointer, a selection or a key: the event, the engine's call, the callback's name.
#define TRIGGER_EVENTS(X)                                                  \
  X(OnPointerClick, OnClick, onPointerClick)                               \
  X(OnPointerDown, OnDown, onPointerDown)                                  \
  X(OnPointerEnter, OnEnter, onPointerEnter)                               \
  X(OnPointerExit, OnExit, onPointerExit)                                  \
  X(OnPointerUp, OnUp, onPointerUp)                                        \
  X(OnInitializePotentialDrag, OnPotentialDrag, onInitializePotentialDrag) \
  X(OnBeginDrag, OnBeginDrag, onBeginDrag)                                 \
  X(OnDrag, OnDrag, onDrag)                                                \
  X(OnEndDrag, OnEndDrag, onEndDrag)                                       \
  X(OnDrop, OnDrop, onDrop)                                                \
  X(OnMove, OnMove, onMove)                                                \
  X(OnScroll, OnScroll, onScroll)                                          \
  X(OnSelect, OnSelect, onSelect)                                          \
  X(OnDeselect, OnDeselect, onDeselect)                                    \
  X(OnUpdateSelected, OnUpdateSelected, onUpdateSelected)                  \
  X(OnSubmit, OnSubmit, onSubmit)                                          \
  X(OnCancel, OnCancel, onCancel)

namespace detail {
enum class TriggerPlace {
#define TRIGGER_PLACE(event, call, field) event,
  TRIGGER_EVENTS(TRIGGER_PLACE)
#undef TRIGGER_PLACE
};
}

enum UGUIEventType : int {  // flags
#define TRIGGER_FLAG(event, call, field) event = 1 << static_cast<int>(detail::TriggerPlace::event),
  TRIGGER_EVENTS(TRIGGER_FLAG)
#undef TRIGGER_FLAG
};

namespace UGUIEventTypeConst {
inline constexpr int NoneEvent = 0, AllEvents = -1, PointerEvents = 31, DragEvents = 992, SelectEvents = 28672,
                     SubmitEvents = 98304;
}
