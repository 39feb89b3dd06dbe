#pragma once
#include "engine/cameras/Camera.h"
#include "engine/looks/Renderer.h"

// Points of a camera's work where command buffers can run, in their order.
enum class CameraEvent {
  BeforeDepth,
  AfterDepth,
  BeforeOpaque,
  AfterOpaque,
  BeforeSky,
  AfterSky,
  BeforeTransparent,
  AfterTransparent,
  BeforeImageEffects,
  AfterImageEffects,
  AfterEverything
};

// Drawing that is recorded once and runs each time its camera draws. Afterwards the camera has its own target and
// view again.
class CommandBuffer : public Object {
 public:
  // A texture, a temporary one by its name, or `{}`: what the camera draws into.
  struct Target {
    Target() = default;
    Target(std::nullptr_t) {}
    Target(std::shared_ptr<RenderTexture> texture) : texture(std::move(texture)) {}
    Target(PropertyId temporary) : temporary(temporary) {}
    Target(const char* temporary) : temporary(temporary) {}

    std::shared_ptr<RenderTexture> texture;
    std::optional<PropertyId> temporary;
  };

  // clang-format off
  struct Aim { Target target; };
  struct Wipe { bool depth, color; Color to; };
  struct Look { Mat4 view, projection; };
  struct Global { PropertyId id; std::variant<float, Vec4, Target> value; };
  struct Borrow { PropertyId id; int width, height; };
  struct GiveBack { PropertyId id; };
  struct Show { Handle<Renderer> renderer; std::shared_ptr<Material> material; int part, pass; };
  struct Transfer { Target from, to; std::shared_ptr<Material> material; int pass; };
  // clang-format on
  using Command = std::variant<Aim, Wipe, Look, Global, Borrow, GiveBack, Show, Transfer>;

  explicit CommandBuffer(std::string name = "") : name(std::move(name)) {}

  void SetTarget(Target target) { Add(Aim{std::move(target)}); }
  void ClearTarget(bool depth, bool color, const Color& to) { Add(Wipe{depth, color, to}); }
  void SetView(const Mat4& view, const Mat4& projection) { Add(Look{view, projection}); }
  void SetGlobal(PropertyId id, Target value) { Add(Global{id, std::move(value)}); }
  void SetGlobal(PropertyId id, float value) { Add(Global{id, value}); }
  void SetGlobal(PropertyId id, const Color& value) { SetGlobal(id, Vec4{value.r, value.g, value.b, value.a}); }
  void SetGlobal(PropertyId id, const Vec4& value) { Add(Global{id, value}); }
  void GetTemporary(PropertyId id, int width, int height) { Add(Borrow{id, width, height}); }
  void ReleaseTemporary(PropertyId id) { Add(GiveBack{id}); }
  void Draw(const Renderer& renderer, std::shared_ptr<Material> material, int part = 0, int pass = 0) {
    Add(Show{const_cast<Renderer&>(renderer), std::move(material), part, pass});
  }
  void Blit(Target from, Target to, std::shared_ptr<Material> material = nullptr, int pass = 0) {
    Add(Transfer{std::move(from), std::move(to), std::move(material), pass});
  }
  void Clear() { commands.clear(); }

  const std::vector<Command>& Recorded() const { return commands; }
  std::vector<std::string> Commands() const;  // in words

  std::string name;

 private:
  void Add(Command command) { commands.push_back(std::move(command)); }

  std::vector<Command> commands;
};

// Taking off one that is not there does nothing.
void Attach(Camera& camera, CameraEvent event, std::shared_ptr<CommandBuffer> buffer);
void Detach(Camera& camera, CameraEvent event, const std::shared_ptr<CommandBuffer>& buffer);
std::vector<std::shared_ptr<CommandBuffer>> Attached(const Camera& camera, CameraEvent event);
