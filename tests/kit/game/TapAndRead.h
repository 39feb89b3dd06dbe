#pragma once
#include "kit/FindShown.h"
#include "kit/Play.h"
#include "kit/TheTest.h"

// A press, and the time given.
void Tap(const auto& target, double seconds = 0.5) {
  TheTest().Press(target);
  TheTest().Advance(seconds);
}
void TapText(std::string_view words, double seconds = 0.5);  // the first thing on the current page that says so
void TapThe(int index, std::string_view name);               // of several buttons of a name on the current page

inline bool IsShown(std::string_view path) { return FindShown(path) != nullptr; }
std::string TextOf(std::string_view path);                           // what can be read there, or "(not shown)"
std::string TextOf(const Component& widget, std::string_view part);  // at any depth below it
