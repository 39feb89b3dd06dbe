/*
 * Draws one renderer at a time for the view that the constructor hands to the GPU. Painting starts
 * by posing the renderer, which fills `pose` and `poseMirrors`; the choice of program and the draw
 * state read both, so they have to come after it. Renderers without a mesh take another way: they
 * fill the shared `sheet` with quads. `pose`, `sheet` and `words` are kept between calls and
 * overwritten by the next one.
 */
#include "engine/drawing/RendererPainter.h"

#include "base/The.h"
#include "engine/looks/SkinnedRenderer.h"

namespace {
struct NamedShaders {
  std::map<std::string, std::shared_ptr<Shader>, std::less<>> all;
};
}

const Shader& RendererPainter::Named(std::string_view name) {
  auto& all = The<NamedShaders>().all;
  auto found = all.find(name);
  // A name that is not found gets an empty shader, which is stored too, so each name is looked up
  // once. The map keeps its shaders, so the returned reference outlives the call.
  if (found == all.end()) {
    const auto shader = Shader::Find(name);
    found = all.emplace(name, shader ? shader : std::make_shared<Shader>()).first;
  }
  return *found->second;
}

const Shader& RendererPainter::ShaderOf(const Renderer& renderer, const Material* material) {
  const Shader* shader = material ? material->Shader().get() : nullptr;
  const bool saysNothing =
      !shader || (shader->isStandIn && shader->program == "Lit" && shader->blend == Shader::Blend::Opaque);
  return saysNothing ? Named(renderer.PlainShader()) : *shader;
}

// A camera's view mirrors z, which is what makes front faces run clockwise; a reflection turns that again.
RendererPainter::RendererPainter(Gpu& gpu, ViewValues values, const Mat4& view, const Mat4& projection)
    : gpu(gpu), viewMirrors(view.Determinant() > 0) {
  values.Look(view, projection);
  gpu.SetView(values);
  // The first two rows of a view are the camera's right and up in the world, so sheets can turn
  // their quads towards it.
  sheet.right = Normalize(view.Row(0).XYZ());
  sheet.up = Normalize(view.Row(1).XYZ());
}

void RendererPainter::Paint(const Renderer& renderer, const Material* material, const Shader& shader, int part) {
  // The first place stays free for the values that `PaintSheet` makes itself.
  const Values values{nullptr, &renderer.overrides, material, &TheShaderGlobals(), &shader.defaults};
  const Mesh* mesh = Posed(renderer);
  if (!mesh) return PaintSheet(renderer, shader, values);
  const std::span<const int> triangles = mesh->Part(part);
  if (triangles.empty()) return;
  const GpuMesh& resident = gpu.Resident(*mesh, shader.outline);
  const auto draw = [&](std::string_view name, DrawState state, bool depthFirst) {
    const GpuProgram* program = ProgramFor(name, state.blend);
    if (!program) return;
    program->Use(gpu, values);
    program->SetPose(pose, renderer.TakesShadows());
    // `Part` has to return a piece of the list that `Triangles` returns, since the distance
    // between the two pointers is the index to start from.
    const size_t first = triangles.data() - mesh->Triangles().data();
    DrawState onlyDepth = state;
    onlyDepth.writesDepth = true, onlyDepth.writesColor = false;
    // Laying down the depth alone first keeps a see-through mesh from showing its own far sides
    // through the near ones.
    if (depthFirst) gpu.Draw(onlyDepth, resident, first, triangles.size());
    gpu.Draw(state, resident, first, triangles.size());
  };
  DrawState state = StateFor(shader);
  draw(shader.program, state, shader.depthFirst);
  // With the front faces culled, only the back of the outline's mesh is drawn. `state` was copied
  // into the first draw, so this change does not touch it.
  state.cull = Shader::Cull::Front;
  if (shader.outline) draw("Outline", state, false);
}

void RendererPainter::PaintSheet(const Renderer& renderer, const Shader& shader, Values values) {
  static const PropertyId mainTexture = "_MainTex";
  sheet.corners.clear();
  sheet.picture = nullptr;
  sheet.glow = 0;
  renderer.Fill(sheet);
  // The corners are drawn where `Fill` put them, so the pose is the identity. It also replaces
  // what the last mesh left, which would otherwise choose a skinned program.
  pose.assign(1, Mat4::identity);
  poseMirrors = false;
  const GpuProgram* program = sheet.corners.empty() ? nullptr : ProgramFor(shader.program, shader.blend);
  if (!program) return;
  const auto hasPicture = [](const ShaderValues* some) {
    return some && IsRealPicture(some->Texture(mainTexture).get());
  };
  ShaderValues own;
  // The sheet's own picture steps in only where none of the other values holds a real one.
  if (std::ranges::none_of(values, hasPicture)) own.SetTexture(mainTexture, sheet.picture);
  values[0] = &own;
  program->Use(gpu, values);
  program->SetPose(pose, false);
  DrawState state = StateFor(shader);
  state.cull = Shader::Cull::Off;
  // Four corners make a quad and six indices draw it: 8 corners give 12 indices.
  gpu.Draw(state, gpu.Resident(sheet), 0, sheet.corners.size() / 4 * 6);
}

void RendererPainter::PaintShadow(const Renderer& renderer) {
  const Mesh* mesh = Posed(renderer);
  const GpuProgram* program = mesh && !mesh->Triangles().empty() ? ProgramFor("Depth SHADOW") : nullptr;
  if (!program) return;
  program->Use(gpu, {});
  program->SetPose(pose, false);
  const bool twoSided = renderer.CastsShadows() == Renderer::Shadows::TwoSided;
  gpu.Draw({.cull = twoSided ? Shader::Cull::Off : Shader::Cull::Back,
            .testsDepth = true,
            .writesDepth = true,
            .mirrored = poseMirrors},
           gpu.Resident(*mesh, false), 0, mesh->Triangles().size());
}

const Mesh* RendererPainter::Posed(const Renderer& renderer) {
  const auto* shaped = dynamic_cast<const MeshRenderer*>(&renderer);
  if (!shaped || !shaped->Mesh()) return nullptr;
  if (const auto* skinned = dynamic_cast<const SkinnedRenderer*>(shaped)) {
    skinned->Pose(pose);
  } else {
    pose.assign(1, renderer.node.ToWorldMatrix());
  }
  const auto& axes = pose[0].columns;
  // The triple product has the sign of the determinant: a scale of -1, 1, 1 makes it negative. Of
  // a skinned pose only the first matrix is asked.
  poseMirrors = Dot(Cross(axes[0].XYZ(), axes[1].XYZ()), axes[2].XYZ()) < 0;
  return shaped->Mesh().get();
}

const GpuProgram* RendererPainter::ProgramFor(std::string_view name, Shader::Blend blend) {
  // A pose of one matrix, even from a skinned renderer, runs through the plain program. A skinned,
  // blended "Lit" becomes "Lit CLEAR SKINNED".
  const bool skinned = pose.size() > 1;
  words.assign(name).append(blend == Shader::Blend::Opaque ? "" : " CLEAR").append(skinned ? " SKINNED" : "");
  return gpu.Program(words, skinned ? "Lit SKINNED" : "Lit");
}

DrawState RendererPainter::StateFor(const Shader& shader) const {
  // Two mirrorings cancel each other, so only a difference between view and pose turns the
  // winding. Blended shaders write depth only if they ask for it.
  return {.blend = shader.blend,
          .cull = shader.cull,
          .testsDepth = true,
          .writesDepth = shader.blend == Shader::Blend::Opaque || shader.writesDepth,
          .mirrored = viewMirrors != poseMirrors};
}
