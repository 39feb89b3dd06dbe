#pragma once
#include "engine/layout/Rect.h"

class Camera;

// A surface that widgets are drawn on. Inside another canvas it only sorts its part.
class Canvas : public Component {
 public:
  enum class Mode { Overlay, Camera, World };
  static constexpr int Order = -100;

  Canvas();
  ~Canvas() override;

  int SortOrder() const { return order; }  // later is in front
  void SetSortOrder(int value) { order = value; }
  bool OwnOrder() const { return ownOrder; }  // of a canvas inside another
  void SetOwnOrder(bool value) { ownOrder = value; }
  const std::string& SortingLayer() const { return sortingLayer; }
  void SetSortingLayer(std::string value) { sortingLayer = std::move(value); }

  // Overlay: a world unit is a pixel, the origin bottom left. Camera: the canvas fills what that camera sees at
  // `distance`. World: it stands where its node is.
  Mode GetMode() const { return mode; }
  void SetMode(Mode value);
  ::Camera* Camera() const { return camera; }
  void SetCamera(::Camera* value);
  float Distance() const { return distance; }
  float Scale() const { return scale; }  // pixels for a unit

  bool IsRoot() const;
  Canvas& Root();
  ::Camera* PointerCamera();  // what `ScreenToLocal` wants for widgets on this canvas
  void Place();               // on the screen, as it is now

  static void Blank(Node& node);

 private:
  void OnEnable() override;
  void OnDisable() override;
  void OnParentChanged() override { Place(); }

  Setting<int> order{this, "order"};
  Setting<bool> ownOrder{this, "ownOrder"};
  Setting<std::string> sortingLayer{this, "sortingLayer", "Default"};
  Setting<Mode> mode{this, "mode", Mode::Overlay};
  Maybe<::Camera> camera{this, "camera"};
  Setting<float> distance{this, "distance", 100.f};
  float scale = 1;
};
extern template ClassInfo& ClassInfo::Of<Canvas>();

// Keeps a design of `reference` units whole on every screen.
class CanvasScaler : public Component {
 public:
  const Vec2& Reference() const { return reference; }
  void SetReference(Vec2 value);

 private:
  Setting<Vec2> reference{this, "reference", {1280, 720}};
};
extern template ClassInfo& ClassInfo::Of<CanvasScaler>();

// Acts on all that is drawn and pressed below it.
class CanvasGroup : public Component {
 public:
  CanvasGroup();
  ~CanvasGroup() override;

  float Alpha() const { return alpha; }
  void SetAlpha(float value) { alpha = value; }
  bool Interactable() const { return interactable; }
  void SetInteractable(bool value) { interactable = value; }
  bool TakesPointer() const { return takesPointer; }
  void SetTakesPointer(bool value) { takesPointer = value; }

 private:
  Setting<float> alpha{this, "alpha", 1.f};
  Setting<bool> interactable{this, "interactable", true}, takesPointer{this, "takesPointer", true};
};
extern template ClassInfo& ClassInfo::Of<CanvasGroup>();

const std::vector<Canvas*>& ActiveCanvases();

// The canvas that a node is drawn on; none outside of the UI.
Canvas* CanvasOf(const Node& node);

// A point of the screen on the plane of a rectangle; none where the camera does not see that plane.
std::optional<Vec3> ScreenToWorld(const Rect& rect, Vec2 point, Camera* camera);
std::optional<Vec2> ScreenToLocal(const Rect& rect, Vec2 point, Camera* camera);
bool Contains(const Rect& rect, Vec2 point, Camera* camera);
