/*
 * Makes one chosen call on the kit's parts, in the order of the list.
 */
#include "render/models/ModelRenderKit0.h"

#include "engine/templates/Class.h"

static Class<ModelRenderKit0> bareKitEntry{"ModelRenderKit0"};

void ModelRenderKit0::Each(void (IModelRenderKitFunction::*call)()) {
  // `std::invoke` dereferences the owning pointer itself, so the list must hold no null entry.
  for (const auto& function : functions) std::invoke(call, function);
}
