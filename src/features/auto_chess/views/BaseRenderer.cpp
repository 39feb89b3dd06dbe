/*
 * Lets a renderer rest: it forgets its unit, then gives up its node.
 */
#include "features/auto_chess/views/BaseRenderer.h"

#include "features/auto_chess/AutoChessConfig.h"
#include "features/auto_chess/UtilityHelper.h"

void BaseRenderer::OnDisconnect() {
  ownerUnit = nullptr;
  UtilityHelper::SetUnused(node, false, GameConst::AC_UNUSED);
}
