#include "engine/widgets/Event.h"

#include "engine/templates/Assign.h"

void NamedCall::Make(std::span<const Any> arguments) const {
  if (!target) return;
  const auto& operations = target->Class().operations;
  const auto found = operations.find(operation);
  if (found == operations.end()) {
    Log::Error("{} has no operation \"{}\"", target->Class().name, operation);
    return;
  }
  Guarded(operation, [&] { found->second(*target, !argument.IsNone() ? std::span(&argument, 1) : arguments); });
}

void NamedCalls::Make(std::span<const Any> arguments) const {
  for (const NamedCall& call : std::vector(calls)) call.Make(arguments);  // a call may destroy the widget
}

void NamedCallsField::Copy(Component& to, const Component& from, const Twins& twins) const {
  auto& calls = In<NamedCalls>(to).calls;
  calls = In<NamedCalls>(from).calls;
  for (NamedCall& call : calls) {
    call.target = twins.Of(call.target);
    if (call.argument.Is<Handle<Object>>()) call.argument = twins.Of(call.argument.Get<Handle<Object>>());
  }
}

void NamedCallsField::Read(Component& owner, const form::Value& value, const form::Place& place) const {
  if (const auto* list = value.As<form::List>()) {
    for (const form::Value& item : list->items) Read(owner, item, place);
    return;
  }
  const auto& written = form::As<form::Reference>(value, "an operation like @/.Page.Click");
  if (written.operation.empty()) throw form::Misfit(form::Write(value) + " names no operation");
  if (written.arguments.size() > 1) throw form::Misfit(form::Write(value) + " has more than one argument");
  NamedCall call;
  call.target = place.ComponentAt(written, [](Component&) { return true; });
  if (!call.target->Class().operations.contains(written.operation)) {
    throw form::Misfit(fmt::format("{} has no operation \"{}\"", call.target->Class().name, written.operation));
  }
  call.operation = written.operation;
  if (!written.arguments.empty()) form::Assign(call.argument, written.arguments[0], place);
  In<NamedCalls>(owner).calls.push_back(std::move(call));
}
