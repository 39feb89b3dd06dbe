/*
 * Lays the chapters along a route, places the ship at the player's chapter and lets it sail
 * between them. The grids are made once; each full refresh fills them with data before it looks
 * for the ship's place, because a grid knows its id only from that data. A tap passed on by the
 * page starts the ship, whose callbacks move _curChapterId and send events. Scrolling and sailing
 * both update the mark for a ship out of view.
 */
#include "features/war_chess/chapters/WCChapterMapPanel.h"

#include "base/Log.h"
#include "engine/templates/Class.h"
#include "features/war_chess/chapters/WCChapterData.h"
#include "features/war_chess/Events.h"
#include "framework/events/EventManager.h"

static Class<WCChapterMapPanel> wcChapterMapPanelEntry{"WCChapterMapPanel"};

void WCChapterMapPanel::InitMapData() {
  // Fills the map on the first call only; later changes go through HardButtonRefreshMapData or
  // RefreshSubGrid.
  if (!std::exchange(_inited, true)) HardButtonRefreshMapData();
}

void WCChapterMapPanel::HardButtonRefreshMapData() {
  if (lineGrids.empty()) MakeGrids();
  RefreshGrid();
  RefreshUnit();
}

void WCChapterMapPanel::MakeGrids() {
  chart->SetRoute(*places);
  for (size_t i = 0; i < places->size(); ++i) {
    // Even places take main chapters, odd ones training: of five places, 0, 2 and 4 are main. Leg
    // i joins place i to i + 1, so the first grid has no prevCurve and the last no nextCurve.
    const bool isMain = i % 2 == 0;
    WCMapPanelGrid& grid = (isMain ? mainGrid : subGrid).Copy();
    grid.node.SetLocalPosition({(*places)[i].x, (*places)[i].y, 0});
    if (i + 1 < places->size()) grid.nextCurve = chart->Leg(i);
    if (i > 0) grid.prevCurve = chart->Leg(i - 1);
    (isMain ? mainGrids : subGrids).push_back(grid);
    lineGrids.push_back(grid);
  }
  _gridPath = GridPath(lineGrids);
  player->node.SetIndex(-1);  // before the chapters
  player->SetMoveCallBack({this, &WCChapterMapPanel::OnMoveFinish}, {this, &WCChapterMapPanel::OnMovePoint});
}

void WCChapterMapPanel::Fill(const std::vector<Handle<WCMapPanelGrid>>& grids,
                             const std::vector<msg::Ref<msg::WarChessInfo>>& chapters) {
  // Surplus chapters are logged and get no grid; surplus grids are hidden.
  if (chapters.size() > grids.size()) Log::Error("mainInfos.Count>mainGrids.Count:{}", chapters.size());
  for (size_t i = 0; i < grids.size(); ++i) {
    if (i < chapters.size()) {
      grids[i]->SetData(*chapters[i]);
    } else {
      grids[i]->node.SetActive(false);
    }
  }
}

void WCChapterMapPanel::RefreshGrid() {
  Fill(mainGrids, WCChapterData::Instance().GetMainChap());
  RefreshSubGrid();
}

void WCChapterMapPanel::RefreshSubGrid() { Fill(subGrids, WCChapterData::Instance().GetSubChap()); }

void WCChapterMapPanel::RefreshUnit() {
  _curChapterId = WCChapterData::Instance().GetCurChapterId();
  const auto here = std::ranges::find(lineGrids, _curChapterId, &WCMapPanelGrid::ChapterId);
  player.SetActive(here != lineGrids.end());
  if (here == lineGrids.end()) return UpdateShipMark();
  const Vec2 place = (*here)->node.LocalPosition().XY();
  player->Init(place);
  // The map moves opposite to the ship's place, which brings the ship to the middle as far as the
  // map's edges allow.
  SetMapPos(-place);
}

void WCChapterMapPanel::ChangeSelectIcon(int chapterId) {
  for (const auto& grid : lineGrids) grid->SetSelectObj(chapterId);
}

// The ship.

void WCChapterMapPanel::OnClickMapGrid(int chapterId) {
  if (!player->node.Active()) return;
  ChangeSelectIcon(chapterId);
  player->GoTo(_gridPath.GetPath(_curChapterId, chapterId));
}

void WCChapterMapPanel::OnMoveFinish(int chapterId) {
  // A negative id keeps the current chapter, and the event then reports that one.
  if (chapterId >= 0) _curChapterId = chapterId;
  ChangeSelectIcon(_curChapterId);
  EventManager::TriggerEvent(CommonEvent::ON_WC_UNIT_REACH_CHAPTER, _curChapterId);
}

void WCChapterMapPanel::OnMovePoint(int chapterId) {
  _curChapterId = chapterId;
  EventManager::TriggerEvent(CommonEvent::ON_WC_UNIT_REACH_Point, chapterId);
}

void WCChapterMapPanel::OnFrame() {
  if (player->IsRunning()) UpdateShipMark();
}

void WCChapterMapPanel::SetMapPos(Vec2 place) {
  // Half of what the map exceeds the canvas by: 3000 against 2000 gives 500, so a place of -700
  // becomes -500. An axis without excess stays at 0.
  const Vec2 room = (mapRect->Size() - canvasRect->Size()) / 2;
  const auto within = [](float value, float room) { return room > 0 ? std::clamp(value, -room, room) : 0; };
  mapRect->SetAnchored({within(place.x, room.x), within(place.y, room.y)});
  UpdateShipMark();
}

// While the ship is off the screen, a mark at its edge points there.
void WCChapterMapPanel::UpdateShipMark() {
  const Vec2 ship = player->Place() + mapRect->Anchored(), edge = canvasRect->Size() / 2;
  const bool isSeen = std::abs(ship.x) <= edge.x && std::abs(ship.y) <= edge.y;
  shipMark.SetActive(!isSeen && player->node.Active());
  if (isSeen) return;
  const Vec2 inner = edge - shipMark->Size() / 2 - Vec2{10, 10};
  // The smaller ratio keeps both axes inside: inner {900, 450} and ship {1800, 300} give 0.5 and
  // 1.5, so the mark goes to {900, 150}. The floor of 1 avoids a division by zero.
  const float part = std::min(inner.x / std::max(std::abs(ship.x), 1.f), inner.y / std::max(std::abs(ship.y), 1.f));
  shipMark->SetAnchored(ship * part);
  arrow->SetLocalEuler({0, 0, ToDegrees(std::atan2(ship.y, ship.x))});
}
