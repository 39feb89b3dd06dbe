#pragma once
#include "engine/drawing/PixelArea.h"
#include "engine/gpu/GpuMesh.h"
#include "engine/gpu/GpuProgram.h"
#include "engine/gpu/GpuTexture.h"
#include "engine/gpu/ViewValues.h"
#include "engine/looks/Shader.h"

// The pixel that stands in for a missing picture is none.
inline bool IsRealPicture(const Surface* surface) { return surface && (surface->width > 1 || surface->height > 1); }

// How a draw meets what is there already.
struct DrawState {
  Shader::Blend blend = Shader::Blend::Opaque;
  Shader::Cull cull = Shader::Cull::Off;
  bool testsDepth = false, writesDepth = false, writesColor = true;
  bool mirrored = false;  // front faces run against the clock
};

// A context of OpenGL ES 3.0 with all that it keeps. No other folder calls GL. Main thread only.
class Gpu {
 public:
  static constexpr int QuadUnits = 8;  // the first texture units belong to the painter of quads

  // That of the window; else one without a screen, which is made at the first call and kept for the process.
  static Result<Gpu*> Current();
  static Gpu* OfWindow();
  static std::unexpected<std::string> CannotBeHad(std::string_view reason);  // in one line, with what to install

  explicit Gpu(bool ofWindow);  // of the context that is current, as it must be when this ends
  Gpu(const Gpu&) = delete;
  ~Gpu();

  // Areas count from the bottom left here.
  void Aim(RenderTexture& target);
  void Aim(RenderTexture& target, const PixelArea& viewport);
  void Clear(bool depth, std::optional<Color> color);  // the viewport
  void SetView(ViewValues values);
  void SetShadowMap(const RenderTexture* map);

  // A broken program is an error once; then `standIn` takes its place. None if that is broken too.
  const GpuProgram* Program(std::string_view words, std::string_view standIn = {});
  void Bind(int unit, const std::shared_ptr<const Surface>& picture);  // none: white
  const std::shared_ptr<const Surface>& Noise();                       // smooth, endless, another in each colour
  GpuMesh& Resident(const Mesh& mesh, bool outlined);
  GpuMesh& Resident(const Sheet& sheet);  // until the next
  GpuBuffer& QuadBuffer(std::span<const GpuBuffer::Attribute> attributes, size_t cornerSize);

  void Draw(const DrawState& state, const GpuBuffer& buffer, size_t first, size_t count);
  void Cover(const DrawState& state);  // the viewport, at the far plane
  void CopyDepth(const RenderTexture& from, const RenderTexture& to);
  void CopyToWindow(const RenderTexture& frame);
  Surface Read(const RenderTexture& texture);

  // Paints some of the surfaces that were to be shown and had no picture yet; false if there were none.
  bool PaintOwed(size_t most = std::numeric_limits<size_t>::max());
  void Tidy();  // frees what belonged to surfaces and meshes that are gone

  int Draws() const { return draws; }
  bool IsSoftware() const { return isSoftware; }

 private:
  template <class T>
  struct Kept {
    std::weak_ptr<char> owner;
    std::unique_ptr<T> thing;
  };

  GpuTexture& Resident(const Surface& surface);
  void Set(const DrawState& state);

  std::unordered_map<const char*, Kept<GpuTexture>> textures;
  std::unordered_map<const char*, Kept<GpuMesh>> meshes;
  std::map<std::string, std::unique_ptr<GpuProgram>, std::less<>> programs;
  std::vector<std::weak_ptr<const Surface>> owed;
  const Surface white{1, 1, {255, 255, 255}}, nothing{1, 1};
  const RenderTexture noShadows{1, 1, RenderTexture::Format::Depth};
  std::shared_ptr<const Surface> noise;
  GpuMesh sheetMesh;
  GpuBuffer cover{{}, 0};
  std::optional<GpuBuffer> quadBuffer;
  unsigned viewBuffer = 0, shadowSampler = 0;
  const RenderTexture* target = nullptr;
  PixelArea viewport;
  int draws = 0;
  bool isSoftware;
};
