#pragma once
#include "base/Any.h"
#include "base/TypeName.h"
#include "engine/nodes/Calls.h"

class Node;
struct Field;

// What the engine knows of a component's class: one for each, read from the type itself and from its first object.
struct ClassInfo {
  std::string name;
  const std::type_info* type = nullptr;
  Component* (*make)() = nullptr;
  int order = 0;
  uint64_t overrides = 0;  // a bit for each Call
  bool sleeps = false;     // and hears nothing of it (engine/nodes/Sleep.h)
  void (*blank)(Node&) = nullptr;

  // Declared members in the order of the class, and operations that templates and scripts call by name.
  std::vector<std::unique_ptr<Field>> fields;
  bool fieldsKnown = false;
  std::map<std::string, std::function<Any(Component&, std::span<const Any>)>, std::less<>> operations;

  ClassInfo();
  ~ClassInfo();
  bool Overrides(Call call) const { return overrides >> static_cast<int>(call) & 1; }

  template <class T>
  static ClassInfo& Of();
  static ClassInfo* Find(std::string_view name);  // by any name that the class was entered under
  static void Enter(std::string name, ClassInfo& info);
  static std::vector<std::string> Names();
};
