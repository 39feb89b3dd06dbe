#include "engine/device/ScriptState.h"

#include "base/Log.h"
#include "base/Random.h"
#include "engine/nodes/Component.h"

namespace {
constexpr const char* gameObject = "game object";

// Errors leave a Lua function by a jump, which frees nothing. So the body's own objects must be gone before that.
template <class F>
int Guard(lua_State* lua, F&& body) {
  try {
    return body();
  } catch (const std::exception& error) {
    lua_pushstring(lua, error.what());
  }
  return lua_error(lua);
}

const Any& Given(lua_State* lua, int place) {
  const void* value = luaL_testudata(lua, place, gameObject);
  if (!value) throw BadArgument("call it as object:Operation(...)");
  return *static_cast<const Any*>(value);
}

struct OnStack {
  OnStack(ScriptState& state, lua_State* lua) : state(state), before(std::exchange(state.lua, lua)) {}
  ~OnStack() { state.lua = before; }
  ScriptState& state;
  lua_State* const before;
};

int CallOperation(lua_State* lua) {
  return Guard(lua, [lua] {
    const char* name = lua_tostring(lua, lua_upvalueindex(1));
    if (!name) throw BadArgument("operations are called by their names");
    const Any self = Given(lua, 1);
    const Handle<Component> component = self.Is<Component>() ? self.Get<Component>() : nullptr;
    const auto& operations = component->Class().operations;
    const auto found = operations.find(name);
    if (found == operations.end()) {
      throw KeyNotFound(fmt::format("{} has no operation \"{}\"", component->Class().name, name));
    }
    ScriptState& state = ScriptState::Of(lua);
    const OnStack use(state, lua);
    std::vector<Any> arguments;
    for (int i = 2, last = lua_gettop(lua); i <= last; ++i) arguments.push_back(state.At(i));
    state.Push(found->second(*component, arguments));
    return 1;
  });
}

int GetOperation(lua_State* lua) {
  lua_pushvalue(lua, 2);
  lua_pushcclosure(lua, CallOperation, 1);
  return 1;
}

int AreEqual(lua_State* lua) {
  return Guard(lua, [lua] {
    const Any &one = Given(lua, 1), &other = Given(lua, 2);
    lua_pushboolean(lua, one.Is<Object>() && other.Is<Object>() && one.Get<Object>() == other.Get<Object>());
    return 1;
  });
}

int Forget(lua_State* lua) {
  static_cast<Any*>(lua_touserdata(lua, 1))->~Any();
  return 0;
}

int Print(lua_State* lua) {
  const int count = lua_gettop(lua);
  for (int i = 1; i <= count; ++i) {
    if (i > 1) lua_pushliteral(lua, "\t");
    luaL_tolstring(lua, i, nullptr);
  }
  if (count > 0) lua_concat(lua, 2 * count - 1);
  return Guard(lua, [=] {
    Log::Info("{}", count > 0 ? lua_tostring(lua, -1) : "");
    return 0;
  });
}

int GetField(lua_State* lua) {
  lua_gettable(lua, 1);
  return 1;
}

template <class... Number>
bool PushNumber(lua_State* lua, const Any& value) {
  const auto push = [&]<class T>(std::type_identity<T>) {
    if (!value.Is<T>()) return false;
    if constexpr (std::floating_point<T>) {
      lua_pushnumber(lua, value.Get<T>());
    } else {
      lua_pushinteger(lua, static_cast<lua_Integer>(value.Get<T>()));
    }
    return true;
  };
  return (push(std::type_identity<Number>()) || ...);
}
}

// What could reach out of the game (files, programs, other modules, machine code) is left out.
ScriptState::ScriptState() : main(luaL_newstate()) {
  if (!main) throw std::bad_alloc();
  *static_cast<ScriptState**>(lua_getextraspace(lua)) = this;
  for (const auto& [name, open] : std::initializer_list<luaL_Reg>{{"_G", luaopen_base},
                                                                  {"table", luaopen_table},
                                                                  {"string", luaopen_string},
                                                                  {"math", luaopen_math},
                                                                  {"utf8", luaopen_utf8},
                                                                  {"coroutine", luaopen_coroutine}}) {
    luaL_requiref(lua, name, open, 1);
    lua_pop(lua, 1);
  }
  for (const char* name : {"dofile", "loadfile", "load"}) {
    lua_pushnil(lua);
    lua_setglobal(lua, name);
  }
  lua_register(lua, "print", Print);

  luaL_newmetatable(lua, gameObject);
  for (const auto& [name, function] :
       std::initializer_list<luaL_Reg>{{"__index", GetOperation}, {"__eq", AreEqual}, {"__gc", Forget}}) {
    lua_pushcfunction(lua, function);
    lua_setfield(lua, -2, name);
  }
  lua_pushboolean(lua, false);
  lua_setfield(lua, -2, "__metatable");  // out of the script's reach
  lua_pop(lua, 1);

  lua_getglobal(lua, "math");
  lua_getfield(lua, -1, "randomseed");
  lua_pushinteger(lua, static_cast<lua_Integer>(Random::Bits()));
  lua_call(lua, 1, 0);
  lua_pop(lua, 1);
}

ScriptState& ScriptState::Of(lua_State* lua) { return **static_cast<ScriptState**>(lua_getextraspace(lua)); }

void ScriptState::Push(const Any& value) {
  if (!lua_checkstack(lua, 4)) throw InvalidOperation("too many values for a script");
  if (value.IsNone()) return lua_pushnil(lua);
  if (value.Is<bool>()) return lua_pushboolean(lua, value.Get<bool>());
  if (PushNumber<int, int64_t, float, double, uint32_t, uint64_t>(lua, value)) return;
  if (value.Is<std::string>()) {
    const std::string& text = value.Get<std::string>();
    lua_pushlstring(lua, text.data(), text.size());
    return;
  }
  if (value.Is<ScriptObject>()) return Push(value.Get<ScriptObject>());
  if (value.Is<Object>() && !value.Get<Object>()) return lua_pushnil(lua);
  new (lua_newuserdatauv(lua, sizeof(Any), 0)) Any(value);
  luaL_setmetatable(lua, gameObject);
}

void ScriptState::Push(const ScriptObject& object) {
  if (!object.held) return lua_pushnil(lua);
  if (object.held->state.get() != this) throw BadArgument("an object of another script module");
  lua_rawgeti(lua, LUA_REGISTRYINDEX, object.held->place);
}

Any ScriptState::At(int place) {
  switch (lua_type(lua, place)) {
    case LUA_TBOOLEAN: return static_cast<bool>(lua_toboolean(lua, place));
    case LUA_TNUMBER: {
      if (!lua_isinteger(lua, place)) return static_cast<float>(lua_tonumber(lua, place));
      const lua_Integer number = lua_tointeger(lua, place);
      if (std::in_range<int>(number)) return static_cast<int>(number);
      return static_cast<int64_t>(number);
    }
    case LUA_TSTRING: {
      size_t size = 0;
      const char* text = lua_tolstring(lua, place, &size);
      return std::string(text, size);
    }
    case LUA_TTABLE:
    case LUA_TFUNCTION: lua_pushvalue(lua, place); return TakeTop();
    case LUA_TUSERDATA: return Given(lua, place);
    default: return {};
  }
}

ScriptObject ScriptState::TakeTop() {
  ScriptObject object;
  object.held = std::make_shared<ScriptReference>(shared_from_this(), luaL_ref(lua, LUA_REGISTRYINDEX));
  return object;
}

void ScriptState::Call(int count) {
  if (lua_pcall(lua, count, 1, 0) == LUA_OK) return;
  const char* why = lua_tostring(lua, -1);
  const std::string text = why ? why : "an error without a text";
  lua_pop(lua, 1);
  throw InvalidOperation(text);
}

void ScriptState::PushField(const ScriptObject& object, std::string_view name) {
  lua_pushcfunction(lua, GetField);
  Push(object);
  lua_pushlstring(lua, name.data(), name.size());
  Call(2);
}
