#pragma once
#include "engine/animation/Curve.h"

// What a cloud of particles draws a value from: always the same one, a curve over its life, or anything between two.
using MinMaxCurve = std::variant<float, Curve, std::pair<Curve, Curve>, std::pair<float, float>>;
