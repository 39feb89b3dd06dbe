#pragma once
#include <lua.hpp>

#include "engine/device/ScriptModule.h"

// The interpreter of one module, and how values pass between it and the game.
struct ScriptState : std::enable_shared_from_this<ScriptState> {
  ScriptState();
  ScriptState(const ScriptState&) = delete;
  ~ScriptState() { lua_close(main); }

  void Push(const Any& value);
  void Push(const ScriptObject& object);
  Any At(int place);
  ScriptObject TakeTop();

  // Calls the function that lies below its `count` arguments and leaves its one result. Throws what went wrong.
  void Call(int count);
  void PushField(const ScriptObject& object, std::string_view name);

  static ScriptState& Of(lua_State* lua);

  lua_State* const main;
  lua_State* lua = main;  // the stack in use: a coroutine's own while it calls into the game
};

struct ScriptReference {
  ScriptReference(std::shared_ptr<ScriptState> state, int place) : state(std::move(state)), place(place) {}
  ScriptReference(const ScriptReference&) = delete;
  ~ScriptReference() { luaL_unref(state->lua, LUA_REGISTRYINDEX, place); }

  const std::shared_ptr<ScriptState> state;
  const int place;  // in the registry
};
