#pragma once
#include "engine/templates/Field.h"

// Finds the parts of a widget that its page fills before it was ever shown. The first showing binds everything again,
// so an operation tied to a part would be called twice: the widget has none, and the parts of derived classes wait.
template <class Widget>
void BindEarly(Widget& widget) {
  for (const auto& field : widget.Class().fields) {
    if (field->offset < static_cast<std::ptrdiff_t>(sizeof(Widget))) field->Bind(widget);
  }
}
