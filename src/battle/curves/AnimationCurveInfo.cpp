/*
 * Registers AnimationCurveInfo under its name during static initialisation.
 */
#include "battle/curves/AnimationCurveInfo.h"

static Class<AnimationCurveInfo> animationCurveInfoEntry{"AnimationCurveInfo"};
