/*
 * Fills the list of decoration plots and keeps the chosen one marked and in view. A click on a
 * cell runs Choose, which marks the cell and sends the event that moves the camera.
 */
#include "features/home_land/decorations/HomeDressGridTabPanel.h"

#include "features/home_land/Events.h"
#include "framework/events/EventManager.h"
#include "tables/TableHomeLandDressGrid.h"
#include "ui/pages/PageManager.h"

static Class<UIDressGridCell> dressGridCellEntry{"UIDressGridCell"};
static Class<HomeDressGridTabPanel> dressGridTabPanelEntry{"HomeDressGridTabPanel"};

void UIDressGridCell::SetItem(const TableHomeLandDressGrid& row, Callback<void(int)> onChosen) {
  gridId = row.dressGridId;
  icon = row.icon;
  gridName = std::string(row.name);
  onClick = std::move(onChosen);
}

void HomeDressGridTabPanel::Init() {
  pref.Show(tableHomeLandDressGridDao, [this](UIDressGridCell& cell, const TableHomeLandDressGrid* row) {
    cell.SetItem(*row, [this](int gridId) { Run(Choose(gridId)); });
  });
  // Starts with no cell marked.
  SelectTab(0);
}

Routine HomeDressGridTabPanel::Choose(int gridId) {
  co_await NextFrame{};
  SelectTab(gridId);
  // The handbook page sends a decoration's id in place of this -1.
  EventManager::TriggerEvent(CommonEvent::HOME_LAND_CAM_BEGIN_MOVE, gridId, -1);
}

void HomeDressGridTabPanel::SelectTab(int gridId) {
  const auto cells = pref.Shown();
  for (size_t i = 0; i < cells.size(); ++i) {
    const bool isChosen = cells[i]->gridId == gridId;
    cells[i]->Mark(isChosen);
    // Position 1 is the top and 0 the bottom: of five cells the first gives 1, the third 0.5, the
    // last 0. A single cell is left out, since it would divide by zero.
    if (isChosen && cells.size() > 1) scrollRect->SetPosition(Axis::Vertical, 1 - float(i) / float(cells.size() - 1));
  }
}

void HomeDressGridTabPanel::OpenHandBook() { OpenPage("HomeLandPokedexPage"); }
