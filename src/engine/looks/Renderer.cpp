#include "engine/looks/Renderer.h"

#include "base/Log.h"
#include "base/The.h"
#include "engine/nodes/Engine.h"

namespace {
struct ActiveRenderers {
  ActiveRenderers() {
    TheEngine().At(Step::EndOfFrame).Add([this] {
      for (const auto& renderer : std::exchange(changed, {})) {
        if (renderer) renderer->TellVisible();
      }
    });
  }
  std::vector<Renderer*> all;
  std::vector<Handle<Renderer>> changed;  // perhaps seen now, or no longer
};
}

const std::vector<Renderer*>& Renderer::All() { return The<ActiveRenderers>().all; }

void Renderer::SetSharedMaterials(MaterialList value) {
  isOwn.clear();
  materials = std::move(value);
}

void Renderer::SetMaterials(MaterialList value) {
  isOwn.assign(value.size(), true);
  materials = std::move(value);
}

const Renderer::MaterialList& Renderer::Materials() {
  isOwn.resize(materials->size());
  for (size_t i = 0; i < isOwn.size(); ++i) {
    auto& material = materials.Change()[i];
    if (!isOwn[i] && material) material = std::make_shared<::Material>(*material);
    isOwn[i] = true;
  }
  return materials;
}

Box Renderer::Bounds() const {
  const Box local = LocalBounds();
  const Mat4& world = node.ToWorldMatrix();
  const auto spread = [&](int axis, float size) {
    const Vec3 way = world.columns[axis].XYZ() * size;
    return Max(way, -way);
  };
  const Vec3 size = local.Size();
  return Box::Around(world.Point(local.Center()), spread(0, size.x) + spread(1, size.y) + spread(2, size.z));
}

void Renderer::SetVisible(bool value) {
  seen = value;
  The<ActiveRenderers>().changed.emplace_back(*this);
}

void Renderer::SetInView(bool value) {
  if (std::exchange(inView, value) != value) The<ActiveRenderers>().changed.emplace_back(*this);
}

void Renderer::OnEnable() {
  The<ActiveRenderers>().all.push_back(this);
  The<ActiveRenderers>().changed.emplace_back(*this);
}

void Renderer::OnDisable() {
  std::erase(The<ActiveRenderers>().all, this);
  The<ActiveRenderers>().changed.emplace_back(*this);
}

void Renderer::TellVisible() {
  if (std::exchange(wasVisible, IsVisible()) == IsVisible()) return;
  const Call call = wasVisible ? Call::OnVisible : Call::OnHidden;
  const std::vector<Handle<Component>> hearers(node.Components().begin(), node.Components().end());
  for (const auto& hearer : hearers) {
    if (!hearer || !hearer->Class().Overrides(call)) continue;
    Guarded(hearer->Class().name, [&] {
      if (call == Call::OnVisible) return hearer->OnVisible();
      hearer->OnHidden();
    });
  }
}
