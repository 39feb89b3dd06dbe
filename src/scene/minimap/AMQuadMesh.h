#pragma once
#include "engine/widgets/Image.h"

// One picture between four corners, each with its own point of the texture. All lists run clockwise from the top left.
class AMQuadMesh : public Graphic {
 public:
  using Corners = std::array<Vec2, 4>;

  void SetVertices(const Corners& value);
  void SetUVs(const Corners& value);
  void SetOutline(const Corners& value) { outline = value; }  // beyond which nothing is drawn
  void SetColors(const ::Color& all) { SetColors({all, all, all, all}); }
  void SetColors(const std::array<::Color, 4>& value);
  const std::shared_ptr<const Surface>& GetTexture() const { return quad.surface; }
  void SetTexture(std::shared_ptr<const Surface> value) { quad.surface = std::move(value); }
  void ApplyChanges() { MarkVertices(); }

  void Fill(Quads& quads) override;

 private:
  Quad quad = Quads().Add({}, {}, Color32(::Color::white));
  std::optional<Corners> outline;
};

// The window of a map. Its meshes are widgets, which any mask clips.
class AMRectMask : public Mask {};
