#include "features/town/minimap/MiniMapTopBar.h"

#include "engine/templates/Class.h"
#include "tables/TableTextBlo.h"
#include "ui/pages/PageManager.h"

static Class<MiniMapTopBar> miniMapTopBarEntry{"MiniMapTopBar"};

void MiniMapTopBar::SetPosLabel(Vec2 place) {
  const std::pair whole{ToInt<int>(place.x), ToInt<int>(place.y)};
  if (std::exchange(written, whole) != whole) posLabel = fmt::format("[{},{}]", whole.first, whole.second);
}

// The gap is there for words in Latin letters, since cells of a table end without one.
void MiniMapTopBar::SetFenXian(std::string_view name) {
  fenxianLabel = fmt::format("{} {}", T("text_map_fenxian"), name);
}

void MiniMapTopBar::OnFenXianButtonClick() {
  if (IsShowFenXian()) OpenPage("ChooseLinePage");
}
