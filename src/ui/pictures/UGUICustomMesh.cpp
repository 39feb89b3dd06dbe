#include "ui/pictures/UGUICustomMesh.h"

static Class<UGUICustomMesh> uGUICustomMeshEntry{"UGUICustomMesh"};

bool UGUIPrimitive::VerifyPrimitive() const {
  if (vertextBuffer.empty() || colorBuffer.empty() || indicesBuffer.empty()) return false;
  if (vertextBuffer.size() != colorBuffer.size()) {
    Log::Error("颜色缓存和定点缓存数量不一样");
    return false;
  }
  const bool fits = std::ranges::all_of(indicesBuffer, [&](int i) { return i >= 0 && i < std::ssize(vertextBuffer); });
  if (!fits) Log::Error("a triangle names a vertex that the mesh does not have");
  return fits;
}

void UGUICustomMesh::Fill(Quads& quads) {
  const UGUIPrimitive& mesh = RenderedPritimitive;
  if (!mesh.VerifyPrimitive()) return;
  const auto corner = [&](size_t place) {
    const int index = mesh.indicesBuffer[place];
    return Vertex{mesh.vertextBuffer[index].XY(), {}, Color32(mesh.colorBuffer[index])};
  };
  for (size_t i = 0; i + 2 < mesh.indicesBuffer.size(); i += 3) {
    quads.Add({{corner(i), corner(i + 1), corner(i + 2), corner(i + 2)}, {}});  // its second half has no area
  }
}

template ClassInfo& ClassInfo::Of<UGUICustomMesh>();
