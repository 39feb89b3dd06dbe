#pragma once

// Corners and the triangles between them, as the GPU keeps them.
class GpuBuffer {
 public:
  struct Attribute {                               // numbered by their order, as the programs do
    enum class Kind { Floats, Fractions, Bytes };  // a byte is a fraction of 255
    Kind kind;
    int count;
    size_t offset;
  };

  GpuBuffer(std::span<const Attribute> attributes, size_t cornerSize);
  GpuBuffer(const GpuBuffer&) = delete;
  ~GpuBuffer();

  void SetCorners(std::span<const std::byte> bytes, bool lasting);
  void SetTriangles(std::span<const int> corners);
  void SetQuads(size_t count);                  // each of four corners in a row
  void Draw(size_t first, size_t count) const;  // by the triangles' corners

 private:
  unsigned layout = 0, corners = 0, triangles = 0;
  size_t quads = 0;
};
