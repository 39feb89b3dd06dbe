#pragma once
#include "base/Text.h"
#include "engine/input/Presses.h"
#include "kit/Play.h"
#include "kit/TheTest.h"
#include "ui/kit/OutlineMarks.h"

// A control that is marked or named as one that leads back.
inline bool LeadsOut(const Node& control) {
  constexpr std::string_view words[] = {"close", "back", "cancel", "cancle", "exit", "leave", "quit", "return"};
  const std::string name = text::Lower(control.Name());
  return control.Get<CloseMark>() ||
         (!name.contains("playback") && std::ranges::any_of(words, [&](auto word) { return name.contains(word); }));
}

// Presses the foremost thing whose name begins so, if a finger reaches one.
inline bool PressWhatIsReached(std::string_view name) {
  for (const Pressable& each : std::views::reverse(PressablesShown())) {
    if (each.node->Name().starts_with(name)) return TheTest().Press(each.point), true;
  }
  return false;
}
