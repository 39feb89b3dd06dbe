#pragma once
#include "engine/templates/Ui.h"
#include "protocol/Ref.h"
#include "render/fog/FogGridItem.h"

namespace msg {
struct MSeaVisualGrid;
}

// The fog over the mysterious sea: a window of tiles that moves with the ship, which reveals the points where four
// tiles meet. A point is named by the tile to its left top. It stands at the world's origin.
class FogGridManager : public Component {
 public:
  using Points = std::vector<msg::Ref<msg::MSeaVisualGrid>>;
  static FogGridManager* Instance() { return instance; }  // none where the scene has none

  void SetPlayer(Node* playerRoot, float pointerLength, Callback<void(int x, int y)> revealed);
  void ParseIdsIntoCmdList(const Points& points, bool forceExcuteAll);  // revealed by others, or by anybody
  void ParseIdsIntoOpenList(const Points& tiles);                       // in place of all that is known
  void OpenGridAndUpdateAddValue(int x, int y);
  void RefreshAllGridImages();
  void CleanUpData();

  FogGridItem* GetGrid(int x, int y) const;  // none outside the window
  FogGridItem* GetGridByWorldPos(Vec3 worldPos) const;
  FogGridItem* GetLeftTopCornerGridByWorldPos(Vec3 worldPos) const;
  std::optional<std::array<FogGridItem*, 8>> GetSurrondingGrids(int x, int y) const;
  const FogGridItemData* GetInOpenList(int x, int y) const;

  void OnCreate() override { instance = this; }
  void OnFrame() override;

 private:
  using Place = std::pair<int, int>;
  Place GetXYIndex(Vec3 worldPos, float shift = 0.5f) const;
  FogGridItem* GridOrLog(Place place, Vec3 worldPos) const;
  std::vector<Place> WindowAround(Place center) const;
  void GenGrids(Place center);
  void RecycleGrids(Place center);
  void Put(FogGridItem& tile, Place place) const;
  void Reveal(int x, int y);

  static inline Handle<FogGridManager> instance;
  Maybe<Node> tileTemplate{this, "tileTemplate"};
  Setting<int> SideCount{this, "SideCount", 9}, LengthOfSide{this, "LengthOfSide", 10};
  Setting<float> m_ShowFogInterval{this, "m_ShowFogInterval", 0.6f};
  float PointerLength = 4, m_Showtimer = 0;  // how far ahead of the ship fog clears
  Handle<Node> followedShip;
  Callback<void(int, int)> OnOpenedNewGridCallBack;
  std::vector<Handle<FogGridItem>> GridItemList;
  std::map<Place, FogGridItemData> OpenedList;  // also of tiles outside the window
};
