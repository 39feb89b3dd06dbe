/*
 * Gathers the widgets that features enter as static objects; each slot, when created, spawns those
 * entered for its place.
 */
#include "features/town/TownWidget.h"

#include "engine/templates/Class.h"
#include "ui/widgets/Spawn.h"

static Class<TownSlot> townSlotEntry{"TownSlot"};

static auto& AllTownWidgets() {
  // Static within the function, so it exists for whichever widget is constructed first.
  static std::vector<const TownWidget*> widgets;
  return widgets;
}

TownWidget::TownWidget(TownWidgetPlace place, const char* path) : place(place), path(path) {
  AllTownWidgets().push_back(this);
}

void TownSlot::OnCreate() {
  for (const TownWidget* widget : AllTownWidgets()) {
    if (widget->place != place) continue;
    Spawn(widget->path, node);
    usual.SetActive(false);
  }
}

template ClassInfo& ClassInfo::Of<TownSlot>();
