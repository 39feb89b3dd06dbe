#pragma once
#include "engine/widgets/Graphic.h"

struct UGUIPrimitive {
  std::vector<Vec3> vertextBuffer;
  std::vector<Color> colorBuffer;  // one for each vertex
  std::vector<int> indicesBuffer;  // three for each triangle

  bool VerifyPrimitive() const;
};

// Coloured triangles, such as the chart of a hero's properties.
class UGUICustomMesh : public Graphic {
 public:
  UGUIPrimitive RenderedPritimitive;  // may be changed at any time

  void OnFrame() override { MarkVertices(); }
  void Fill(Quads& quads) override;
};
extern template ClassInfo& ClassInfo::Of<UGUICustomMesh>();
