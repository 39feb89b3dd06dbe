/*
 * Swaps the material of a list of widgets and puts the first ones back; ON and OFF are also
 * registered by name.
 */
#include "features/heroes/MaterialSwitch.h"

#include "engine/looks/Material.h"

static Class<MaterialSwitch> materialSwitchEntry{"MaterialSwitch",
                                                 {{"ON", &MaterialSwitch::ON}, {"OFF", &MaterialSwitch::OFF}}};

void MaterialSwitch::SetChange(bool change) {
  // Noted once, before anything is replaced; a later switch would otherwise take the replacement
  // for the original. The list must not grow afterwards, as at(i) would throw.
  if (!oriMaterials) {
    oriMaterials.emplace();
    for (const Graphic* graphic : targetGraphics) oriMaterials->push_back(graphic->Material());
  }
  for (size_t i = 0; i < targetGraphics.size(); ++i) targetGraphics[i].SetMaterial(change ? *mat : oriMaterials->at(i));
}
