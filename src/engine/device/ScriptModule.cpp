#include "engine/device/ScriptModule.h"

#include "base/Errors.h"
#include "engine/device/ScriptState.h"

namespace {
Any Finish(ScriptState& state, std::span<const Any> arguments, int before = 0) {
  for (const Any& argument : arguments) state.Push(argument);
  state.Call(static_cast<int>(arguments.size()) + before);
  Any result = state.At(-1);
  lua_pop(state.lua, 1);
  return result;
}
}

Result<ScriptModule> ScriptModule::Load(std::string_view source, const std::string& name) {
  ScriptModule module;
  module.state = std::make_shared<ScriptState>();
  lua_State* lua = module.state->lua;
  const std::string chunk = "=" + name;
  if (luaL_loadbufferx(lua, source.data(), source.size(), chunk.c_str(), "t") != LUA_OK) {
    return Failure("{}", lua_tostring(lua, -1));
  }
  try {
    module.state->Call(0);
  } catch (const InvalidOperation& error) {
    return Failure("{}", error.what());
  }
  lua_pop(lua, 1);
  return module;
}

ScriptObject ScriptModule::Find(std::string_view className) const {
  if (!state) return {};
  lua_State* lua = state->lua;
  lua_pushglobaltable(lua);
  while (lua_istable(lua, -1)) {
    const size_t dot = std::min(className.find('.'), className.size());
    lua_pushlstring(lua, className.data(), dot);
    lua_rawget(lua, -2);
    lua_remove(lua, -2);
    if (dot == className.size()) break;
    className.remove_prefix(dot + 1);
  }
  if (lua_istable(lua, -1)) return state->TakeTop();
  lua_pop(lua, 1);
  return {};
}

ScriptObject ScriptModule::Method(const ScriptObject& object, std::string_view name) const {
  if (!state || !object) return {};
  state->PushField(object, name);
  if (lua_isfunction(state->lua, -1)) return state->TakeTop();
  lua_pop(state->lua, 1);
  return {};
}

ScriptObject ScriptModule::Create(std::string_view className, std::span<const Any> arguments) const {
  const ScriptObject found = Find(className);
  if (!found) throw KeyNotFound(fmt::format("no script class \"{}\"", className));
  lua_State* lua = state->lua;
  lua_newtable(lua);
  state->Push(found);
  lua_pushliteral(lua, "__index");  // the class serves as the metatable of its objects
  lua_pushvalue(lua, -2);
  lua_rawset(lua, -3);
  lua_setmetatable(lua, -2);
  const ScriptObject object = state->TakeTop();

  state->PushField(object, "init");
  if (lua_isnil(lua, -1)) {
    lua_pop(lua, 1);
  } else {
    state->Push(object);
    Finish(*state, arguments, 1);
  }
  return object;
}

Any ScriptModule::Call(const ScriptObject& object, std::string_view operation, std::span<const Any> arguments) const {
  if (!state || !object) throw KeyNotFound(fmt::format("no script object for \"{}\"", operation));
  state->PushField(object, operation);
  if (lua_isnil(state->lua, -1)) {
    lua_pop(state->lua, 1);
    throw KeyNotFound(fmt::format("the script has no operation \"{}\"", operation));
  }
  state->Push(object);
  return Finish(*state, arguments, 1);
}

Any ScriptObject::operator()(std::span<const Any> arguments) const {
  if (!held) return {};
  const auto state = held->state;
  state->Push(*this);
  return Finish(*state, arguments);
}

Routine RunSteps(ScriptObject function, std::vector<Any> arguments) {
  if (!function) co_return;
  const auto state = function.held->state;
  lua_State* steps = lua_newthread(state->lua);
  const ScriptReference kept(state, luaL_ref(state->lua, LUA_REGISTRYINDEX));
  state->Push(function);
  for (const Any& argument : arguments) state->Push(argument);
  int given = static_cast<int>(arguments.size()), results = 0;
  if (!lua_checkstack(steps, given + 1)) throw InvalidOperation("too many values for a script");
  lua_xmove(state->lua, steps, given + 1);
  while (true) {
    const int end = lua_resume(steps, state->lua, std::exchange(given, 0), &results);
    if (end == LUA_OK) co_return;
    if (end != LUA_YIELD) throw InvalidOperation(lua_isstring(steps, -1) ? lua_tostring(steps, -1) : "script error");
    lua_pop(steps, results);
    co_await NextFrame();
  }
}
