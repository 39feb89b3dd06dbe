#pragma once
#include "base/Object.h"

class LoadEventManager;
class LoadTools;

enum class LoadEventType : int32_t {
  GAMEOBJECT,
  MODEL,
  PARTICLE,
  AUDIO,
  MATERIAL,
  ANIMATORCONTROLLER,
  GAMEOBJECT_INFO
};

// What a view needs loaded: a model with its animations, an effect, a sound. Loads with its first reference and lets go
// with its last one.
class LoadEventBase : public Object {
 public:
  enum class LoadEventState : int32_t { None, Loading, Loaded, Error };

  explicit LoadEventBase(LoadEventManager& manager);
  virtual LoadEventType GetEventType() const = 0;

  void Load();
  void Unload();
  int RefCount() const { return refCount; }

  LoadEventState GetLoadEventState() const { return loadResult; }
  bool IsLoadComplete() const { return loadResult == LoadEventState::Loaded; }
  bool IsLoadFailed() const { return loadResult == LoadEventState::Error; }
  const std::vector<std::string>& GetLoadPath() const { return loadPathCache; }  // all that it ever began to load
  int GetInstanceID() const { return instanceID; }

 protected:
  virtual void Load0() = 0;
  virtual void Unload0() = 0;  // also of a load that is still under way
  LoadTools& LoadTool() const;

  LoadEventManager& manager;
  LoadEventState loadResult = LoadEventState::None;
  std::vector<std::string> loadPathCache;

 private:
  const int instanceID;
  int refCount = 0;
};

// Each class of events says in one line what it is and what tells its events apart, and with `IsValid` whether that
// names anything:
//   class AudioLoadEvent : public LoadEventOf<LoadEventType::AUDIO, LoadEventBase, std::string> { ... };
template <LoadEventType T, class Base, class... A>
class LoadEventOf : public Base {
 public:
  static constexpr LoadEventType Type = T;
  explicit LoadEventOf(LoadEventManager& manager, A... arguments) : Base(manager), arguments(std::move(arguments)...) {}
  LoadEventType GetEventType() const final { return T; }
  const std::tuple<A...> arguments;
};

template <LoadEventType T, class Base>
class PathLoadEvent : public LoadEventOf<T, Base, std::string> {
 public:
  using LoadEventOf<T, Base, std::string>::LoadEventOf;
  static bool IsValid(std::string_view path) { return !path.empty(); }

 protected:
  const std::string& Path() const { return std::get<0>(this->arguments); }
};
