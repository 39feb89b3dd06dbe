#pragma once
#include "engine/space/Shape.h"
#include "engine/templates/Ui.h"

// Something solid, for rays, or an area that hears who comes in (a trigger). Its node's pose and scale apply.
//
// A trigger and whatever carries a `Body` meet in each physics step: the components of both nodes get OnTriggerEnter,
// OnTriggerStay in the steps after, and OnTriggerLeave. Switching one off raises no leave; switched on again, it
// enters.
class Collider : public Component {
 public:
  bool Trigger() const { return trigger; }
  void SetTrigger(bool value) { trigger = value; }
  const Vec3& Center() const { return *center; }
  void SetCenter(const Vec3& value) { Change(center, value); }

  virtual ::Shape Shape() const = 0;  // in the world
  Box Bounds() const { return Shape().Bounds(); }
  virtual std::optional<ShapeHit> Hit(const Ray& ray, float length) const;

  void OnEnable() override;
  void OnDisable() override;
  void OnParentChanged() override;

 protected:
  template <class T>
  void Change(Setting<T>& setting, const T& value) {
    setting = value;
    Changed();
  }
  void Changed();

 private:
  friend class Space;
  Setting<bool> trigger{this, "trigger"};
  Setting<Vec3> center{this, "center"};
  int place = -1;  // in Space
};

class BoxCollider : public Collider {
 public:
  const Vec3& Size() const { return *size; }
  void SetSize(const Vec3& value) { Change(size, value); }
  ::Shape Shape() const override;

 private:
  Setting<Vec3> size{this, "size", Vec3::one};
};
extern template ClassInfo& ClassInfo::Of<BoxCollider>();

class SphereCollider : public Collider {
 public:
  float Radius() const { return radius; }
  void SetRadius(float value) { Change(radius, value); }
  ::Shape Shape() const override;

 private:
  Setting<float> radius{this, "radius", 0.5f};
};
extern template ClassInfo& ClassInfo::Of<SphereCollider>();

// Upright in its node, round at both ends.
class CapsuleCollider : public Collider {
 public:
  float Radius() const { return radius; }
  void SetRadius(float value) { Change(radius, value); }
  float Height() const { return height; }  // with both ends
  void SetHeight(float value) { Change(height, value); }
  ::Shape Shape() const override;

 private:
  Setting<float> radius{this, "radius", 0.5f};
  Setting<float> height{this, "height", 2.f};
};
extern template ClassInfo& ClassInfo::Of<CapsuleCollider>();

// Marks what moves: the colliders of this node and below it are noticed by triggers.
class Body : public Component {
 public:
  void OnEnable() override;
  void OnDisable() override;
};
extern template ClassInfo& ClassInfo::Of<Body>();
