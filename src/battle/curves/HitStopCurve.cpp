/*
 * Registers HitStopCurve under its name during static initialisation.
 */
#include "battle/curves/HitStopCurve.h"

static Class<HitStopCurve> hitStopCurveEntry{"HitStopCurve"};
