#pragma once
#include "base/Any.h"
#include "base/Handle.h"
#include "base/maths/Maths.h"

class Component;
struct ClassInfo;
class Rect;
class Scene;

enum class Keep { World, Local };

namespace layers {
enum Layer : int {
  Default = 0,
  UI = 5,
  Models = 8,
  SceneActor = 8,
  ModelsOutOfPlotLight = 9,
  Ground = 10,
  Ships = 11,
  SceneParticle = 12,
  Occluders = 13,
  UISceneActor = 14,
  RoleTrain = 15,
  Recruit = 16,
  FloatingGround = 22,
  FightBuffParticle = 23,
  FightBuffParticleHide = 25,
  Footprints = 26,
  SceneObj = 27
};
}

// A named place in the tree, with its pose and its components. The engine owns it: others hold a Handle<Node>.
class Node final : public Object {
 public:
  Node(std::string name, Node* parent, Scene* scene);  // use MakeNode
  ~Node() override;
  static int Count();  // all that exist

  const std::string& Name() const { return name; }
  void SetName(std::string value) { name = std::move(value); }
  const std::string& Tag() const { return tag; }
  void SetTag(std::string value) { tag = std::move(value); }
  int Layer() const { return layer; }
  void SetLayer(int value) { layer = value; }
  void SetLayerBelow(int value);  // this node and all below

  bool Active() const { return active; }
  void SetActive(bool value);
  bool ActiveInTree() const { return activeInTree; }

  Node* Parent() const { return parent; }
  void SetParent(Node* value, Keep keep = Keep::World);
  int Index() const;         // among its siblings; 0 is drawn first
  void SetIndex(int value);  // clamped; -1 is the last
  const std::vector<Node*>& Children() const { return children; }
  Node& Top();
  ::Scene* Scene() const;
  std::string Path() const;               // "/GameMain/Canvas/Page"
  bool IsBelow(const Node& other) const;  // or the node itself
  void Survive();                         // outlives scene loads, with all below; a top node

  // The pose relative to the parent, and in the world.
  const Vec3& LocalPosition() const { return localPosition; }
  const Quat& LocalRotation() const { return localRotation; }
  const Vec3& LocalScale() const { return localScale; }
  Vec3 LocalEuler() const { return localRotation.ToEuler(); }
  void SetLocalPosition(const Vec3& value);
  void SetLocalRotation(const Quat& value);
  void SetLocalScale(const Vec3& value);
  void SetLocalEuler(const Vec3& value) { SetLocalRotation(Quat::Euler(value)); }

  Vec3 Position() const { return World().matrix.columns[3].XYZ(); }
  const Quat& Rotation() const { return World().rotation; }
  Vec3 Euler() const { return Rotation().ToEuler(); }
  Vec3 Forward() const { return Rotation() * Vec3::forward; }
  Vec3 Right() const { return Rotation() * Vec3::right; }
  Vec3 Up() const { return Rotation() * Vec3::up; }
  Vec3 WorldScale() const;
  const Mat4& ToWorldMatrix() const { return World().matrix; }
  void SetPosition(const Vec3& value);
  void SetRotation(const Quat& value);
  void SetEuler(const Vec3& value) { SetRotation(Quat::Euler(value)); }
  void SetForward(const Vec3& value) { SetRotation(LookRotation(value, Vec3::up)); }

  void LookAt(const Vec3& point, const Vec3& up = Vec3::up);
  void Turn(const Vec3& point, const Vec3& axis, float degrees);
  Vec3 ToWorld(const Vec3& point) const { return World().matrix.Point(point); }
  Vec3 ToLocal(const Vec3& point) const;
  Vec3 DirectionToWorld(const Vec3& direction) const { return Rotation() * direction; }
  Vec3 DirectionToLocal(const Vec3& direction) const { return Rotation().Inverse() * direction; }

  Node* Find(std::string_view path) const;      // "A/B" below this node, inactive ones too
  Node* FindDeep(std::string_view name) const;  // depth first, inactive ones too

  template <class T>
  T& Add();
  Component& Add(ClassInfo& info);
  Component* Add(std::string_view className);  // none, and an error line, for a class that nobody entered
  template <class T>
  T* Get() const;
  template <class T>
  T* GetExact() const;
  template <class T>
  std::vector<T*> GetAll() const;
  template <class T>
  T& GetOrAdd();
  template <class T>
  T* GetBelow(bool inactiveToo = false) const;
  template <class T>
  std::vector<T*> GetAllBelow(bool inactiveToo = false) const;
  template <class T>
  T* GetAbove() const;
  const std::vector<Component*>& Components() const { return components; }

  // Calls an operation by name on all components that have it. Answers how many had it.
  int Send(std::string_view operation, const Any& argument = {});
  int SendBelow(std::string_view operation, const Any& argument = {});

  // Visits this node and all below; `visit` answers whether to go on below.
  template <class F>
  void Walk(F&& visit) const {
    if (!visit(const_cast<Node&>(*this))) return;
    for (size_t i = 0; i < children.size(); ++i) children[i]->Walk(visit);
  }

  // Set by a Rect on this node, which then places it.
  Rect* rect = nullptr;
  // A list that this node enters when its world pose changes, for those who follow many nodes.
  std::vector<Handle<Node>>* moves = nullptr;

 private:
  friend class Life;
  friend class Rect;
  friend void Detach(Node& node);

  struct Pose {
    Mat4 matrix;
    Quat rotation;
  };
  const Pose& World() const {
    if (stale) Refresh();
    return world;
  }
  void Refresh() const;
  void MarkMoved();
  void ParentChanged();

  std::string name, tag;
  int layer = 0;
  bool active = true, activeInTree = false, destroyed = false, ending = false;
  mutable bool stale = true;
  Node* parent = nullptr;
  ::Scene* scene = nullptr;  // of a top node
  std::vector<Node*> children;
  std::vector<Component*> components;
  Vec3 localPosition, localScale = Vec3::one;
  Quat localRotation;
  mutable Pose world;
};

// Under no parent: a top node of the active scene. Active, at zero, scale 1, layer 0 (or the parent's for UI).
Node& MakeNode(std::string name, Node* parent = nullptr);

// "/A/B": from the top; "A/B": starting at any depth. Both see only nodes active in the tree.
Node* Find(std::string_view path);
Node* FindTag(std::string_view tag);
std::vector<Node*> TopNodes();
int SendAll(std::string_view operation, const Any& argument = {});

// At the frame's end, with all below; until then the object works in every way.
void Destroy(Node* node);
void Destroy(Component* component);
void DestroyNow(Node* node);
void DestroyNow(Component* component);
void DestroyAfter(Node* node, float seconds);  // unscaled time

// A deep copy: references inside it point into the copy, declared members keep their values, others start afresh.
Node& Copy(const Node& source, Node* parent = nullptr, Keep keep = Keep::Local);
Component& CopyComponent(const Component& source, Node* parent, Keep keep);
template <class T>
  requires std::derived_from<T, Component>
T& Copy(const T& source, Node* parent = nullptr, Keep keep = Keep::Local) {
  return static_cast<T&>(CopyComponent(source, parent, keep));
}
