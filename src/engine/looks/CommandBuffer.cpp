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

struct InWords {
  using Buffer = CommandBuffer;

  static std::string Of(float value) { return fmt::format("{}", value); }
  static std::string Of(const Vec4& value) {
    return fmt::format("({}, {}, {}, {})", value.x, value.y, value.z, value.w);
  }
  static std::string Of(const Buffer::Target& target) {
    return target.texture ? target.texture->name : target.temporary ? target.temporary->Name() : "camera";
  }

  static std::string Of(const Buffer::Aim& aim) { return "target " + Of(aim.target); }
  static std::string Of(const Buffer::Wipe& wipe) {
    return fmt::format("clear{}{} {}", wipe.depth ? " depth" : "", wipe.color ? " color" : "",
                       Of(Vec4{wipe.to.r, wipe.to.g, wipe.to.b, wipe.to.a}));
  }
  static std::string Of(const Buffer::Look&) { return "view"; }
  static std::string Of(const Buffer::Global& global) {
    return fmt::format("set {} {}", global.id.Name(),
                       std::visit([](const auto& value) { return Of(value); }, global.value));
  }
  static std::string Of(const Buffer::Borrow& borrow) {
    return fmt::format("get {} {} x {}", borrow.id.Name(), borrow.width, borrow.height);
  }
  static std::string Of(const Buffer::GiveBack& back) { return "release " + back.id.Name(); }
  static std::string Of(const Buffer::Show& show) {
    return fmt::format("draw {} with {} {} {}", show.renderer ? show.renderer->node.Name() : "nothing",
                       show.material ? show.material->name : "its own", show.part, show.pass);
  }
  static std::string Of(const Buffer::Transfer& copy) {
    return fmt::format("copy {} to {}{}", Of(copy.from), Of(copy.to),
                       copy.material ? " through " + copy.material->name : "");
  }
};
}

std::vector<std::string> CommandBuffer::Commands() const {
  std::vector<std::string> words;
  for (const Command& command : commands) {
    words.push_back(std::visit([](const auto& one) { return InWords::Of(one); }, command));
  }
  return words;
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
