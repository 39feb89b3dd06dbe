#include "engine/art/models/Figure.h"

#include "engine/art/ArtLibrary.h"
#include "engine/art/models/MeshBuilder.h"
#include "engine/art/models/Skeleton.h"
#include "engine/looks/SkinnedRenderer.h"

static Class<ArtModel> artModelEntry{"ArtModel"};

void ArtModel::OnCreate() {
  if (const auto found = model->empty() ? nullptr : TheArt().FindModel(*model)) {
    node.GetOrAdd<MeshRenderer>().SetMesh(art::MeshOf(found, {static_cast<uint32_t>(*seed), {}}));
  }
}

namespace art {
std::shared_ptr<Mesh> MeshOf(std::shared_ptr<const Piece> model, Look look, const Mat4& pose) {
  const Box bounds = Moved(model->Bounds(), pose);
  return std::make_shared<Mesh>(bounds, [model = std::move(model), look = std::move(look), pose](Mesh& mesh) {
    MeshBuilder builder;
    builder.Add(*model, look, pose);
    std::move(builder).Fill(mesh);
  });
}

static std::shared_ptr<Mesh> SkinnedMeshOf(std::shared_ptr<const Piece> model, Look look, float scale) {
  const Mat4 pose = Mat4::Scale(Vec3::one * scale);
  const Box bounds = Moved(model->Bounds(), pose);
  return std::make_shared<Mesh>(bounds, [=, model = std::move(model), look = std::move(look)](Mesh& mesh) {
    const Skeleton skeleton(*model);
    MeshBuilder builder;
    builder.Add(*model, look, pose, &skeleton);
    std::move(builder).Fill(mesh);
    std::vector<Mesh::Bone> bones;
    for (const auto& bone : skeleton.Bones()) {
      bones.push_back({bone.name, Mat4::Pose(bone.inModel * -scale, {}, Vec3::one)});
    }
    mesh.SetBones(std::move(bones));
  });
}

void Embody(Node& node, std::shared_ptr<const Piece> model, Look look, float height) {
  const float scale = height > 0 && model->height > 0 ? height / model->height : 1;
  const Skeleton skeleton(*model);
  std::vector<Node*> bones;
  for (const auto& bone : skeleton.Bones()) {
    bones.push_back(&MakeNode(bone.name, bone.parent < 0 ? &node : bones[bone.parent]));
    bones.back()->SetLocalPosition(bone.place * scale);
  }
  auto& body = MakeNode("body", &node).Add<SkinnedRenderer>();
  body.SetSharedMaterial(
      std::make_shared<Material>(Shader::Find(model->smooth ? body.PlainShader() : "halvoran/Diffuse")));
  const Mat4 pose = Mat4::Scale(Vec3::one * scale);
  body.SetMesh(bones.empty() ? MeshOf(model, std::move(look), pose) : SkinnedMeshOf(model, std::move(look), scale));
}
}
