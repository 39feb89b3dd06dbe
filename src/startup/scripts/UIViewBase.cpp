#include "startup/scripts/UIViewBase.h"

#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "startup/scripts/ScriptCallback.h"

namespace HotFixPage {
Any UIViewBase::Get(std::string_view key) const {
  const auto found = properties.find(key);
  return found == properties.end() ? Any() : found->second;
}

std::shared_ptr<LambdaObject<>> UIViewBase::AddEvent(const std::string& key, Callback<void()>* forWidget) {
  return Holder<LambdaObject<>>(key, [&](auto& holder) { *forWidget = {&holder, &LambdaObject<>::Execute}; });
}

void UIViewBase::AddEvent(const std::string& key, Callback<void()> listener) {
  if (const auto holder = Holder<LambdaObject<>>(key, [](auto&) {})) holder->action = std::move(listener);
}

void UIViewBase::AddScriptEvent(const std::string& key, Component& widget, const ScriptObject& function) {
  if (auto* toggle = dynamic_cast<Toggle*>(&widget)) {
    using Switch = LambdaObject<bool>;
    const auto holder =
        Holder<Switch>(key, [&](Switch& made) { toggle->MainEvent().Add({&made, &Switch::ExecuteWithAll}); });
    if (holder) holder->action = ScriptCallback<void, bool>(function);
    return;
  }
  Callback<void()> press;
  AddEvent(key, &press);
  AddEvent(key, ScriptCallback<void>(function));
  if (!press) return;
  if (auto* button = dynamic_cast<Button*>(&widget)) return button->MainEvent().Add(press);
  UIEventListener::Get(widget.node).onPointerClick = [press] { press(); };
}
}
