#pragma once
#include "base/Any.h"
#include "base/Result.h"
#include "engine/routines/Routine.h"

#include <memory>
#include <span>

struct ScriptReference;
struct ScriptState;

// A class, an object or a function of a script module. Keeps the module alive.
class ScriptObject {
 public:
  ScriptObject() = default;
  explicit operator bool() const { return held != nullptr; }

  // Of a function. What the script throws arrives as an `InvalidOperation`.
  Any operator()(std::span<const Any> arguments = {}) const;

 private:
  friend struct ScriptState;
  friend Routine RunSteps(ScriptObject function, std::vector<Any> arguments);

  std::shared_ptr<ScriptReference> held;
};

// Logic that arrives with the downloaded resources: Lua source whose classes are global tables, "Pages.Shop" being
// the table `Shop` in the table `Pages`. It reaches the game only through the objects that it is given, and of those
// only the operations that their classes enter by name: `page:ClickYes(1)`.
// Who loads a module checks its signature first.
class ScriptModule {
 public:
  static Result<ScriptModule> Load(std::string_view source, const std::string& name);

  ScriptObject Find(std::string_view className) const;                           // none if there is no such class
  ScriptObject Method(const ScriptObject& object, std::string_view name) const;  // takes the object first; or none

  // Makes an object, then calls its `init` with the arguments, if it has one. Both throw `KeyNotFound` for a missing
  // class or operation, and `InvalidOperation` for what goes wrong in the script.
  ScriptObject Create(std::string_view className, std::span<const Any> arguments = {}) const;
  Any Call(const ScriptObject& object, std::string_view operation, std::span<const Any> arguments = {}) const;

 private:
  std::shared_ptr<ScriptState> state;
};

// Runs a function of a script over frames: after each `coroutine.yield()` it goes on in the next one.
Routine RunSteps(ScriptObject function, std::vector<Any> arguments = {});
