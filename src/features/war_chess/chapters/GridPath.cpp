/*
 * Turns two chapter ids into the curves between them, going place by place through _grids and
 * stopping at an end grid.
 */
#include "features/war_chess/chapters/GridPath.h"

int GridPath::PlaceOf(int chapterId) const {
  const auto found = std::ranges::find(_grids, chapterId, &WCMapPanelGrid::ChapterId);
  // An unknown id counts as the first chapter.
  return found == _grids.end() ? 0 : static_cast<int>(found - _grids.begin());
}

GridPath::Way GridPath::GetPath(int curChapterId, int tarChapterId) const {
  const int from = PlaceOf(curChapterId), to = PlaceOf(tarChapterId);
  Way way{{}, to > from};
  if (from == to || (way.forward && _grids[from]->IsEndGrid())) return way;
  const int step = way.forward ? 1 : -1;
  for (int place = from; place != to;) {
    // Chosen before the place changes: 1 to 3 takes nextCurve of 1 and 2, 3 to 1 takes prevCurve
    // of 3 and 2.
    const auto& curve = way.forward ? _grids[place]->nextCurve : _grids[place]->prevCurve;
    place += step;
    way.paths.push_back({curve, _grids[place]->ChapterId()});
    if (_grids[place]->IsEndGrid()) break;
  }
  return way;
}
