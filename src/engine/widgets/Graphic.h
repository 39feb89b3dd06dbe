#pragma once
#include "engine/drawing/Quads.h"
#include "engine/layout/Rect.h"

class Material;

// Something that is drawn in its node's rectangle and can be hit by a pointer, also where it shows nothing.
class Graphic : public Component {
 public:
  Graphic();
  ~Graphic() override;

  const ::Color& Color() const { return color; }
  void SetColor(const ::Color& value);
  bool TakesPointer() const { return takesPointer; }
  void SetTakesPointer(bool value) { takesPointer = value; }
  const std::shared_ptr<::Material>& Material() const { return material; }
  void SetMaterial(std::shared_ptr<::Material> value);
  float Shade() const { return shade; }  // darkens what is drawn, as a pressed button asks for
  void SetShade(float value) { shade = value; }
  ::Rect& Rect() const { return rect; }

  virtual void SetNativeSize() {}
  void MarkVertices() { stale = true; }
  void MarkMaterial() { materialStale = true; }
  const Quads& Shown(float pixelsPerUnit = 1);  // after the mesh effects of the node

  virtual void Fill(Quads&) {}
  void OnRectChanged() override { MarkVertices(); }
  void OnEnable() override { MarkVertices(); }

 private:
  ::Rect& rect;
  Setting<::Color> color{this, "color", ::Color::white};
  Setting<bool> takesPointer{this, "takesPointer", true};
  std::shared_ptr<::Material> material;
  float shade = 1;
  Quads quads;
  bool stale = true, materialStale = true;
};

// Changes what the graphics of its node show: outlines, gradients, bent texts.
class MeshEffect : public Component {
 public:
  virtual void Change(Quads& quads) = 0;
  void OnEnable() override { MarkVertices(); }
  void OnDisable() override { MarkVertices(); }
  void MarkVertices();
};
