/*
 * Defines a static Class entry for seven component types, each under the type's own name; they are
 * built during static initialization, and nothing else here refers to them.
 */
#include "features/equipment/refine/InactiveTabs.h"

#include "features/equipment/refine/OverHaulAddPanel.h"
#include "features/equipment/refine/ResonanceTabItem.h"

static Class<ResonanceTab> resonanceTabEntry{"ResonanceTab"};
static Class<EquipPromoteTab> equipPromoteTabEntry{"EquipPromoteTab"};
static Class<GemRefineTab> gemRefineTabEntry{"GemRefineTab"};
static Class<GemCrushTab> gemCrushTabEntry{"GemCrushTab"};
static Class<GemGrindTab> gemGrindTabEntry{"GemGrindTab"};
static Class<ResonanceTabItem> resonanceTabItemEntry{"ResonanceTabItem"};
static Class<OverHaulAddPanel> overHaulAddPanelEntry{"OverHaulAddPanel"};
