#include "ui/sorting/RenderQueueSetter.h"

#include "engine/templates/Class.h"

static Class<RenderQueueSetter> renderQueueSetterEntry{"RenderQueueSetter"};

void RenderQueueSetter::OnStart() {
  auto* renderer = node.Get<Renderer>();
  if (!renderer) return;
  if (const auto material = renderer->SharedMaterial()) material->SetQueue(num);
  if (orderInSortingLayer > 0) renderer->SetOrder(orderInSortingLayer);
}

template ClassInfo& ClassInfo::Of<RenderQueueSetter>();
