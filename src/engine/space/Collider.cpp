#include "engine/space/Collider.h"

#include "base/The.h"
#include "engine/space/Space.h"
#include "engine/templates/Class.h"

static Class<BoxCollider> boxEntry{"BoxCollider"};
static Class<SphereCollider> sphereEntry{"SphereCollider"};
static Class<CapsuleCollider> capsuleEntry{"CapsuleCollider"};
static Class<Body> bodyEntry{"Body"};

static Vec3 WorldSize(const Node& node) {
  const Vec3 scale = node.WorldScale();
  return {std::abs(scale.x), std::abs(scale.y), std::abs(scale.z)};
}

std::optional<ShapeHit> Collider::Hit(const Ray& ray, float length) const {
  const auto hit = ::Hit(Shape(), ray);
  return hit && hit->distance <= length ? hit : std::nullopt;
}

void Collider::OnEnable() { The<Space>().Add(*this); }
void Collider::OnDisable() { The<Space>().Remove(*this); }
void Collider::OnParentChanged() { The<Space>().BodiesChanged(); }
void Collider::Changed() {
  if (place >= 0) The<Space>().Changed(*this);
}

void Body::OnEnable() { The<Space>().BodiesChanged(); }
void Body::OnDisable() { The<Space>().BodiesChanged(); }

Shape BoxCollider::Shape() const { return {node.ToWorld(Center()), node.Rotation(), *size * WorldSize(node) / 2}; }

Shape SphereCollider::Shape() const {
  const Vec3 scale = WorldSize(node);
  return {node.ToWorld(Center()), {}, {}, radius * std::max({scale.x, scale.y, scale.z})};
}

Shape CapsuleCollider::Shape() const {
  const Vec3 scale = WorldSize(node);
  const float round = radius * std::max(scale.x, scale.z);
  return {node.ToWorld(Center()), node.Rotation(), {0, std::max(0.f, height * scale.y / 2 - round), 0}, round};
}

template ClassInfo& ClassInfo::Of<Body>();
template ClassInfo& ClassInfo::Of<BoxCollider>();
template ClassInfo& ClassInfo::Of<CapsuleCollider>();
template ClassInfo& ClassInfo::Of<SphereCollider>();
