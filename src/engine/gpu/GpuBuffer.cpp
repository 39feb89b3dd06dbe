/*
 * Owns a vertex array with one buffer for corners and one for indices. The constructor fixes the
 * layout, the setters replace the contents, and Draw needs only the vertex array bound.
 */
#include "engine/gpu/GpuBuffer.h"

#include <GLES3/gl3.h>

GpuBuffer::GpuBuffer(std::span<const Attribute> attributes, size_t cornerSize) {
  glGenVertexArrays(1, &layout);
  glGenBuffers(1, &corners);
  glGenBuffers(1, &triangles);
  // Bound first, because the vertex array remembers the index buffer and, for each attribute, the
  // corner buffer bound at that moment.
  glBindVertexArray(layout);
  glBindBuffer(GL_ARRAY_BUFFER, corners);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, triangles);
  for (GLuint number = 0; const auto& [kind, count, offset] : attributes) {
    glEnableVertexAttribArray(number);
    glVertexAttribPointer(number++, count, kind == Attribute::Kind::Floats ? GL_FLOAT : GL_UNSIGNED_BYTE,
                          kind == Attribute::Kind::Fractions, static_cast<GLsizei>(cornerSize),
                          reinterpret_cast<const void*>(offset));
  }
}

GpuBuffer::~GpuBuffer() {
  glDeleteVertexArrays(1, &layout);
  glDeleteBuffers(1, &corners);
  glDeleteBuffers(1, &triangles);
}

void GpuBuffer::SetCorners(std::span<const std::byte> bytes, bool lasting) {
  glBindBuffer(GL_ARRAY_BUFFER, corners);
  glBufferData(GL_ARRAY_BUFFER, std::ssize(bytes), bytes.data(), lasting ? GL_STATIC_DRAW : GL_STREAM_DRAW);
}

void GpuBuffer::SetTriangles(std::span<const int> all) {
  // The index buffer is bound through the layout; without this the data would go to another
  // buffer's indices.
  glBindVertexArray(layout);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(all.size_bytes()), all.data(), GL_STATIC_DRAW);
}

void GpuBuffer::SetQuads(size_t count) {
  if (count <= quads) return;
  // Room for twice as many, so growing is rare: 10 quads reserve 20, with 120 indices.
  quads = count * 2;
  std::vector<int> all;
  for (int first = 0; std::cmp_less(first, quads * 4); first += 4) {
    all.insert(all.end(), {first, first + 1, first + 2, first + 2, first + 3, first});
  }
  SetTriangles(all);
}

void GpuBuffer::Draw(size_t first, size_t count) const {
  glBindVertexArray(layout);
  // An offset in bytes: index 6 starts at 24.
  glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(count), GL_UNSIGNED_INT,
                 reinterpret_cast<const void*>(first * sizeof(int)));
}
