/*
 * Registers the picture components by name and fills the formation icon. Grids count from 0:
 * positions {0, 4} show the first and fifth and hide the rest.
 */
#include "features/collections/catalogue/QXDexPictures.h"

#include "engine/templates/Class.h"

static Class<QXDexGenericTextureKit> qxDexGenericTextureKitEntry{"QXDexGenericTextureKit"};
static Class<QXDexGenericGroupSpriteKit> qxDexGenericGroupSpriteKitEntry{"QXDexGenericGroupSpriteKit"};
static Class<QXDexFormationIcon> qxDexFormationIconEntry{"QXDexFormationIcon"};

void QXDexFormationIcon::Init(const std::vector<int>& positions) {
  for (int i = 0; i < m_Grids.Count(); ++i) m_Grids[i].SetActive(std::ranges::count(positions, i) > 0);
}
