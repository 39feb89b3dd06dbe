#pragma once
#include "engine/looks/Material.h"
#include "engine/templates/Ui.h"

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

  // Whether a camera sees it: while it is active, unless it was set. Its node hears OnVisible and OnHidden when the
  // frame is drawn.
  bool IsVisible() const { return IsActive() && seen; }
  void SetVisible(bool value);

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
  bool seen = true, wasVisible = false;
};
