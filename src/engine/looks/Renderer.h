#pragma once
#include "engine/looks/Material.h"
#include "engine/templates/Ui.h"

struct Sheet;

// Shows something in the world with its materials.
class Renderer : public Component {
 public:
  enum class Shadows { Off, On, TwoSided, Only };
  using MaterialList = std::vector<std::shared_ptr<::Material>>;

  // Used by others too: what is changed on them changes everywhere.
  const MaterialList& SharedMaterials() const { return materials; }
  void SetSharedMaterials(MaterialList value);
  std::shared_ptr<::Material> SharedMaterial() const { return materials->empty() ? nullptr : materials->front(); }
  void SetSharedMaterial(std::shared_ptr<::Material> value) { SetSharedMaterials({std::move(value)}); }

  // This renderer's own, copied from the shared ones at first use.
  const MaterialList& Materials();
  void SetMaterials(MaterialList value);
  std::shared_ptr<::Material> Material() { return Materials().empty() ? nullptr : materials->front(); }
  void SetMaterial(std::shared_ptr<::Material> value) { SetMaterials({std::move(value)}); }

  ShaderValues overrides;  // come before those of the materials

  int Order() const { return order; }  // within its sorting layer
  void SetOrder(int value) { order = value; }
  const std::string& SortingLayer() const { return sortingLayer; }
  void SetSortingLayer(std::string value) { sortingLayer = std::move(value); }
  Shadows CastsShadows() const { return castsShadows; }
  void SetCastsShadows(Shadows value) { castsShadows = value; }
  bool TakesShadows() const { return takesShadows; }
  void SetTakesShadows(bool value) { takesShadows = value; }

  Box Bounds() const;  // in the world
  virtual Box LocalBounds() const { return {}; }
  virtual Box Reach() const { return Bounds(); }  // all that it may cover as it moves

  virtual void Fill(Sheet&) const {}  // of those that have no mesh and are shaped anew for each view
  virtual std::string_view PlainShader() const { return "Sprites/Default"; }  // for want of a material

  // Whether a camera sees it. Where no frames are drawn, all that are active count as seen. Its node hears OnVisible
  // and OnHidden at the end of the frame.
  bool IsVisible() const { return IsShown() && inView; }
  bool IsShown() const { return IsActive() && seen; }
  void SetVisible(bool value);  // false: not seen, wherever it is
  void SetInView(bool value);   // the cameras say so

  int lightMap = -1;
  Vec4 lightMapPlace{1, 1, 0, 0};  // scale and offset

  void OnEnable() override;
  void OnDisable() override;

  static const std::vector<Renderer*>& All();  // the active ones
  void TellVisible();                          // what changed since it was last told

 private:
  Setting<MaterialList> materials{this, "materials"};
  std::vector<bool> isOwn;  // by material
  Setting<int> order{this, "order"};
  Setting<std::string> sortingLayer{this, "sortingLayer", "Default"};
  Setting<Shadows> castsShadows{this, "castsShadows", Shadows::On};
  Setting<bool> takesShadows{this, "takesShadows", true};
  bool seen = true, inView = true, wasVisible = false;
};
