#include "engine/widgets/Event.h"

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

void NamedCallsField::Copy(Component& to, const Component& from, const Twins& twins) const {
  auto& calls = In<NamedCalls>(to).calls;
  calls = In<NamedCalls>(from).calls;
  for (NamedCall& call : calls) {
    call.target = twins.Of(call.target);
    if (call.argument.Is<Handle<Object>>()) call.argument = twins.Of(call.argument.Get<Handle<Object>>());
  }
}
