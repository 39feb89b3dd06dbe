#pragma once
#include "engine/art/stages/StagePlan.h"

struct Surface;

namespace art {
// A map of a plot of the stage, north up. It needs neither the GPU nor the scene to be loaded.
void PaintFromAbove(const std::shared_ptr<const StagePlan>& plan, const Plot& plot, Surface& picture);
// The same as an old chart: inked shores, lines of one depth or height, and edges that run out into the paper.
void PaintChart(const std::shared_ptr<const StagePlan>& plan, const Plot& plot, Surface& picture);
}
