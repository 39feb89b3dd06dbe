/*
 * Ties a cell to the renderer that shows it, one at a time: connecting lets go of the old renderer
 * first, and refreshing does nothing while there is none.
 */
#include "features/auto_chess/field/GridUnit.h"

#include "base/EnumText.h"
#include "base/Log.h"
#include "features/auto_chess/views/GridUnitRenderer.h"

void GridUnit::ConnectRenderer(GridUnitRenderer* renderer) {
  if (!renderer) return Log::Error("Grid Unit connect renderer failed . Renderer nail !");
  DisconnectRenderer();
  gridUnitRender = renderer;
  renderer->OnConnect(this);
}

void GridUnit::DisconnectRenderer() {
  // The link is cleared before the renderer is told, so a call back from it finds nothing left to
  // disconnect.
  if (const auto renderer = std::exchange(gridUnitRender, nullptr)) renderer->OnDisconnect();
}

void GridUnit::RefreshRenderer() const {
  if (gridUnitRender) gridUnitRender->RefreshRenderer();
}

std::string GridUnit::ToString() const { return fmt::format("[{}-{},{}]", text::NameOf(gridType), Row, Column); }
