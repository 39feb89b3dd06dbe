#pragma once
#include "engine/gpu/GpuBuffer.h"
#include "engine/looks/Mesh.h"

struct Sheet;

// A mesh, or the sheet that is drawn next, in the one form that all programs of the world read.
class GpuMesh : public GpuBuffer {
 public:
  GpuMesh();

  void Update(const Mesh& mesh, bool outlined);  // if it has changed
  void Update(const Sheet& sheet);

 private:
  int64_t revision = -1;
  bool hasOutline = false;
};
