/*
 * Keeps the GL objects that belong to surfaces, meshes and programs, and draws with them. The
 * Resident methods make or refresh an object when it is asked for, and Tidy drops those whose
 * owner has expired. Aim chooses the texture and viewport that Clear, SetView and the draws then
 * work on, so it comes before them. Bind shows a blank for a picture that is not painted yet and
 * notes it as owed, for PaintOwed to paint later.
 */
#include "engine/gpu/Gpu.h"

#include <GLES3/gl3.h>

#include "base/Log.h"

namespace {
Gpu* windowGpu = nullptr;

// Sums of waves that fit a whole number of times, so that the edges meet.
Surface SmoothNoise() {
  constexpr int size = 128, waves = 9;
  std::minstd_rand dice(7);
  std::array<Vec2, 3 * waves> ways;
  // Whole numbers from -8 to 8, as turns over 128 pixels: a wave with 3 turns is back at its start
  // at pixel 128, which is pixel 0 of the next tile.
  for (Vec2& way : ways) way = Vec2{dice() % 17 - 8.f, dice() % 17 - 8.f} * ToRadians(360.f / size);
  Surface surface(size, size);
  for (int y = 0; y < size; ++y) {
    for (int x = 0; x < size; ++x) {
      float sums[3] = {0.5f, 0.5f, 0.5f};
      // i % 3 deals the waves out to red, green and blue, nine each, and i * i shifts their starts
      // against each other.
      for (int i = 0; const Vec2& way : ways) sums[i % 3] += 0.075f * std::sin(way.x * x + way.y * y + i * i), ++i;
      surface.At(x, y) = Color32(Color{sums[0], sums[1], sums[2]});
    }
  }
  return surface;
}

void Switch(GLenum what, bool on) {
  if (on) return glEnable(what);
  glDisable(what);
}
}

Gpu* Gpu::OfWindow() { return windowGpu; }

std::unexpected<std::string> Gpu::CannotBeHad(std::string_view reason) {
  return Failure(
      "OpenGL ES 3.0 cannot be had ({}): install your graphics card's driver, or libegl-mesa0 and libgl1-mesa-dri",
      reason);
}

Gpu::Gpu(bool ofWindow) {
  if (ofWindow) windowGpu = this;
  // Mesa's software renderers are called llvmpipe and softpipe.
  isSoftware = std::string_view(reinterpret_cast<const char*>(glGetString(GL_RENDERER))).contains("pipe");
  glGenBuffers(1, &viewBuffer);
  glGenSamplers(1, &shadowSampler);
  constexpr std::pair<GLenum, GLint> comparing[] = {{GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE},
                                                    {GL_TEXTURE_MIN_FILTER, GL_LINEAR},
                                                    {GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE},
                                                    {GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE}};
  for (const auto& [name, value] : comparing) glSamplerParameteri(shadowSampler, name, value);
  // A sampler overrides the settings of whatever texture is bound to its unit, so shadow maps are
  // compared there without being changed themselves.
  glBindSampler(GpuProgram::ShadowUnit, shadowSampler);
  // Equal depth must pass, or a cover at the far plane would fail against a depth cleared to 1.
  glDepthFunc(GL_LEQUAL);
  glDisable(GL_DITHER);
  // This buffer has no attributes, so a program that covers the viewport has only the number of
  // the corner to place it by.
  cover.SetTriangles(std::array{0, 1, 2});
  SetShadowMap(nullptr);
  SetView({});
}

Gpu::~Gpu() {
  glDeleteBuffers(1, &viewBuffer);
  glDeleteSamplers(1, &shadowSampler);
  if (windowGpu == this) windowGpu = nullptr;
}

void Gpu::Aim(RenderTexture& texture) { Aim(texture, {0, 0, texture.width, texture.height}); }

void Gpu::Aim(RenderTexture& texture, const PixelArea& area) {
  if (texture.IsReleased()) texture.Make(texture.width, texture.height);
  // What is drawn now replaces the picture that was still to be painted.
  texture.paintLater = nullptr;
  glBindFramebuffer(GL_FRAMEBUFFER, Resident(texture).FrameBuffer());
  glViewport(area.left, area.top, std::max(area.Width(), 0), std::max(area.Height(), 0));
  target = &texture;
  viewport = area;
}

void Gpu::Clear(bool depth, std::optional<Color> color) {
  // glClear obeys the write masks, so an earlier draw that turned them off would keep the depth or
  // colour from being cleared. It ignores the viewport, hence the scissor.
  Set({.writesDepth = true});
  if (color) glClearColor(color->r * color->a, color->g * color->a, color->b * color->a, color->a);
  glEnable(GL_SCISSOR_TEST);
  glScissor(viewport.left, viewport.top, std::max(viewport.Width(), 0), std::max(viewport.Height(), 0));
  glClear((depth ? GL_DEPTH_BUFFER_BIT : 0) | (color ? GL_COLOR_BUFFER_BIT : 0));
  glDisable(GL_SCISSOR_TEST);
}

void Gpu::SetView(ViewValues values) {
  // Whatever the caller put here is replaced, so the view has to be set again after an Aim at
  // another area.
  values.viewport = {1.f * viewport.left, 1.f * viewport.top, 1.f * viewport.Width(), 1.f * viewport.Height()};
  glBindBufferBase(GL_UNIFORM_BUFFER, 0, viewBuffer);
  glBufferData(GL_UNIFORM_BUFFER, sizeof values, &values, GL_STREAM_DRAW);
}

void Gpu::SetShadowMap(const RenderTexture* map) {
  const GLuint name = Resident(map ? *map : noShadows).Name();
  glActiveTexture(GL_TEXTURE0 + GpuProgram::ShadowUnit);
  glBindTexture(GL_TEXTURE_2D, name);
}

const GpuProgram* Gpu::Program(std::string_view words, std::string_view standIn) {
  auto found = programs.find(words);
  if (found == programs.end()) {
    auto compiled = GpuProgram::Compile(words);
    if (!compiled) Log::Error("the shader program \"{}\" cannot be used: {}", words, compiled.error());
    found = programs.emplace(words, compiled ? std::move(*compiled) : nullptr).first;
  }
  return found->second || standIn.empty() ? found->second.get() : Program(standIn);
}

void Gpu::Bind(int unit, const std::shared_ptr<const Surface>& picture) {
  const Surface* shown = picture ? picture.get() : &white;
  const auto isIt = [&](const auto& known) { return known.lock() == picture; };
  if (shown->paintLater && std::ranges::none_of(owed, isIt)) owed.push_back(picture);
  const bool isEmpty = shown->OnGpu() ? shown->OnGpu()->IsReleased() : shown->pixels.empty();
  // Sampling the texture that is being drawn to is undefined in GL, so the target too is replaced
  // by the blank.
  if (shown->paintLater || isEmpty || shown == target) shown = &nothing;
  const GLuint name = Resident(*shown).Name();
  glActiveTexture(GL_TEXTURE0 + unit);
  glBindTexture(GL_TEXTURE_2D, name);
}

const std::shared_ptr<const Surface>& Gpu::Noise() {
  return noise ? noise : noise = std::make_shared<Surface>(SmoothNoise());
}

GpuTexture& Gpu::Resident(const Surface& surface) {
  auto& [owner, texture] = textures[surface.id.Token().get()];
  if (!texture || !texture->Fits(surface)) {
    owner = surface.id.Token();
    if (surface.OnGpu()) Set({});
    texture = std::make_unique<GpuTexture>(surface);
  }
  texture->Update(surface);
  return *texture;
}

GpuMesh& Gpu::Resident(const Mesh& mesh, bool outlined) {
  auto& [owner, kept] = meshes[mesh.Id().Token().get()];
  if (!kept) owner = mesh.Id().Token(), kept = std::make_unique<GpuMesh>();
  kept->Update(mesh, outlined);
  return *kept;
}

GpuMesh& Gpu::Resident(const Sheet& sheet) {
  sheetMesh.Update(sheet);
  return sheetMesh;
}

GpuBuffer& Gpu::QuadBuffer(std::span<const GpuBuffer::Attribute> attributes, size_t cornerSize) {
  // Only the first call decides the layout; later arguments are ignored.
  return quadBuffer ? *quadBuffer : quadBuffer.emplace(attributes, cornerSize);
}

// All programs answer with colours that are multiplied by their alpha.
void Gpu::Set(const DrawState& state) {
  // Sets the whole state for each draw, so nothing carries over from the one before.
  Switch(GL_BLEND, state.blend != Shader::Blend::Opaque);
  // Colour comes multiplied already: 0.25 at alpha 0.5 over 0.8 gives 0.25 + 0.8 * 0.5 = 0.65. Add
  // leaves the alpha of the target as it was.
  if (state.blend == Shader::Blend::Alpha) glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  if (state.blend == Shader::Blend::Add) glBlendFuncSeparate(GL_ONE, GL_ONE, GL_ZERO, GL_ONE);
  Switch(GL_CULL_FACE, state.cull != Shader::Cull::Off);
  glCullFace(state.cull == Shader::Cull::Front ? GL_FRONT : GL_BACK);
  glFrontFace(state.mirrored ? GL_CCW : GL_CW);
  Switch(GL_DEPTH_TEST, state.testsDepth);
  glDepthMask(state.writesDepth);
  glColorMask(state.writesColor, state.writesColor, state.writesColor, state.writesColor);
}

void Gpu::Draw(const DrawState& state, const GpuBuffer& buffer, size_t first, size_t count) {
  Set(state);
  buffer.Draw(first, count);
  ++draws;
}

void Gpu::Cover(const DrawState& state) { Draw(state, cover, 0, 3); }

void Gpu::CopyDepth(const RenderTexture& from, const RenderTexture& to) {
  const GLuint source = Resident(from).FrameBuffer(), goal = Resident(to).FrameBuffer();
  glBindFramebuffer(GL_READ_FRAMEBUFFER, source);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, goal);
  // GL allows only GL_NEAREST for depth. Afterwards the source is bound again, so drawing goes on
  // there.
  glBlitFramebuffer(0, 0, from.width, from.height, 0, 0, to.width, to.height, GL_DEPTH_BUFFER_BIT, GL_NEAREST);
  glBindFramebuffer(GL_FRAMEBUFFER, source);
}

void Gpu::CopyToWindow(const RenderTexture& frame) {
  glBindFramebuffer(GL_READ_FRAMEBUFFER, Resident(frame).FrameBuffer());
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
  glBlitFramebuffer(0, 0, frame.width, frame.height, 0, 0, frame.width, frame.height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

Surface Gpu::Read(const RenderTexture& texture) {
  Surface read(std::max(texture.width, 0), std::max(texture.height, 0));
  if (read.pixels.empty() || texture.format == RenderTexture::Format::Depth) return read;
  glBindFramebuffer(GL_READ_FRAMEBUFFER, Resident(texture).FrameBuffer());
  std::vector<Color32> turned(read.pixels.size());
  glReadPixels(0, 0, read.width, read.height, GL_RGBA, GL_UNSIGNED_BYTE, turned.data());
  const auto row = static_cast<size_t>(read.width);
  // GL gives the bottom row first: of three rows, row 0 goes to row 2.
  for (int y = 0; y < read.height; ++y) std::copy_n(&turned[y * row], row, &read.At(0, read.height - 1 - y));
  return read;
}

bool Gpu::PaintOwed(size_t most) {
  // Takes the list away first, so that pictures bound while painting gather in a new one. Those
  // beyond the limit are dropped here but come back with their next Bind, as their paintLater is
  // still set.
  const auto all = std::exchange(owed, {});
  for (const auto& weak : std::span(all).first(std::min(most, all.size()))) {
    const auto surface = std::const_pointer_cast<Surface>(weak.lock());
    if (!surface || !surface->paintLater) continue;
    // The painter is taken out before it runs, so one that fails is not tried again.
    Guarded("painting a picture", [&] { std::exchange(surface->paintLater, nullptr)(*surface); });
  }
  return !all.empty();
}

void Gpu::Tidy() {
  const auto isOrphan = [](const auto& entry) { return entry.second.owner.expired(); };
  std::erase_if(textures, isOrphan);
  std::erase_if(meshes, isOrphan);
  // The texture may be gone before the next Aim, and Bind must not compare with its old address.
  target = nullptr;
}
