#include "engine/looks/CommandBuffer.h"

#include "base/The.h"

namespace {
struct Attachment {
  Handle<Camera> camera;
  CameraEvent event;
  std::shared_ptr<CommandBuffer> buffer;
  bool operator==(const Attachment&) const = default;
};
struct Attachments {
  std::vector<Attachment> all;
};

std::string NameOf(const std::shared_ptr<Material>& material) { return material ? material->name : "its own"; }
}

void CommandBuffer::SetTarget(const std::shared_ptr<RenderTexture>& target) {
  commands.push_back("target " + (target ? target->name : "camera"));
}

void CommandBuffer::ClearTarget(bool depth, bool color, const Color& to) {
  commands.push_back(
      fmt::format("clear{}{} ({}, {}, {}, {})", depth ? " depth" : "", color ? " color" : "", to.r, to.g, to.b, to.a));
}

void CommandBuffer::SetView(const Mat4&, const Mat4&) { commands.push_back("view"); }

void CommandBuffer::SetGlobal(PropertyId id, const std::string& value) {
  commands.push_back(fmt::format("set {} {}", id.Name(), value));
}
void CommandBuffer::SetGlobal(PropertyId id, const Color& value) {
  SetGlobal(id, Vec4{value.r, value.g, value.b, value.a});
}
void CommandBuffer::SetGlobal(PropertyId id, const Vec4& value) {
  SetGlobal(id, fmt::format("({}, {}, {}, {})", value.x, value.y, value.z, value.w));
}

void CommandBuffer::GetTemporary(PropertyId id, int width, int height) {
  commands.push_back(fmt::format("get {} {} x {}", id.Name(), width, height));
}
void CommandBuffer::ReleaseTemporary(PropertyId id) { commands.push_back("release " + id.Name()); }

void CommandBuffer::Draw(const Renderer& renderer, const std::shared_ptr<Material>& material, int part, int pass) {
  commands.push_back(fmt::format("draw {} with {} {} {}", renderer.node.Name(), NameOf(material), part, pass));
}

void CommandBuffer::Blit(const std::string& from, const std::string& to, const std::shared_ptr<Material>& material) {
  commands.push_back(fmt::format("copy {} to {}{}", from, to, material ? " through " + material->name : ""));
}

void Attach(Camera& camera, CameraEvent event, std::shared_ptr<CommandBuffer> buffer) {
  auto& all = The<Attachments>().all;
  std::erase_if(all, [](const Attachment& one) { return !one.camera; });
  all.push_back({camera, event, std::move(buffer)});
}

void Detach(Camera& camera, CameraEvent event, const std::shared_ptr<CommandBuffer>& buffer) {
  std::erase(The<Attachments>().all, Attachment{camera, event, buffer});
}

std::vector<std::shared_ptr<CommandBuffer>> Attached(const Camera& camera, CameraEvent event) {
  std::vector<std::shared_ptr<CommandBuffer>> found;
  for (const Attachment& one : The<Attachments>().all) {
    if (one.camera == &camera && one.event == event) found.push_back(one.buffer);
  }
  return found;
}
