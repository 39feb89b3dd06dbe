#pragma once
#include "engine/nodes/Component.h"

namespace form {
struct Value;
struct Place;
}

// Where each object of a copied tree went.
class Twins {
 public:
  void Add(const Object& source, Object& twin) { twins[&source] = &twin; }
  template <class T>
  Handle<T> Of(const Handle<T>& source) const {  // what lies outside of the copy stays as it is
    const auto found = twins.find(source.Get());
    return found == twins.end() ? source : Handle<T>(static_cast<T*>(found->second));
  }

 private:
  std::unordered_map<const Object*, Object*> twins;
};

// A declared member of a component class, known once for the class: how it is found, copied and read from a template.
struct Field {
  std::string name;
  std::ptrdiff_t offset = 0;  // from the component

  // The part that it stands for: what an outline makes for it.
  struct Holding {
    enum class Kind { Nothing, One, Optional, Several, Cell };
    Kind kind = Kind::Nothing;
    ClassInfo* type = nullptr;  // none: a plain node
    int count = 1;

    template <class T>
    static Holding Of(Kind kind, int count = 1) {
      if constexpr (std::same_as<T, Node>) {
        return {kind, nullptr, count};
      } else {
        return {kind, &ClassInfo::Of<T>(), count};
      }
    }
  };

  virtual ~Field() = default;
  virtual Holding Held() const { return {}; }
  virtual void Bind(Component&) const {}
  virtual void Copy(Component& to, const Component& from, const Twins& twins) const = 0;
  virtual void Read(Component& owner, const form::Value& value, const form::Place& place) const;  // from a template

  template <class T>
  T& In(Component& owner) const {
    return *reinterpret_cast<T*>(reinterpret_cast<char*>(&owner) + offset);
  }
  template <class T>
  const T& In(const Component& owner) const {
    return *reinterpret_cast<const T*>(reinterpret_cast<const char*>(&owner) + offset);
  }
};

// Called by each declared member's constructor: the first object of a class tells what the class has.
void DeclareField(Component* owner, void* place, const char* name, std::unique_ptr<Field> (*make)(const void*),
                  const void* details = nullptr);
// Lets the declared members find their parts, once: at the first use of one of them, and before OnCreate at the latest.
void BindFields(Component& component);

// The node that a declared member means: below `from` by path, else at any depth; none if there is no such one.
Node* FindPart(const Node& from, std::string_view name);
Node& MakePart(Node& from, std::string_view name);  // blank, with the nodes of its path
