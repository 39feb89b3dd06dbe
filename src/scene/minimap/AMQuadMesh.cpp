/*
 * Holds one coloured, textured quad and adds it to the draw list in `Fill`. The setters only store
 * values, so a caller changes what it needs and then calls `ApplyChanges` once.
 */
#include "scene/minimap/AMQuadMesh.h"

#include "engine/drawing/CutQuads.h"
#include "engine/templates/Class.h"

static Class<AMQuadMesh> quadMeshEntry{"AMQuadMesh"};
static Class<AMRectMask> rectMaskEntry{"AMRectMask"};

void AMQuadMesh::SetVertices(const Corners& value) {
  for (size_t i = 0; i < value.size(); ++i) quad.corners[i].position = value[i];
}

void AMQuadMesh::SetUVs(const Corners& value) {
  for (size_t i = 0; i < value.size(); ++i) quad.corners[i].uv = value[i];
}

void AMQuadMesh::SetColors(const std::array<::Color, 4>& value) {
  for (size_t i = 0; i < value.size(); ++i) quad.corners[i].color = Color32(value[i]);
}

void AMQuadMesh::Fill(Quads& quads) {
  quads.Add(quad);
  // The cut replaces the whole list, including quads that were in it before this one.
  if (outline) quads = CutQuads(quads, *outline);
}
